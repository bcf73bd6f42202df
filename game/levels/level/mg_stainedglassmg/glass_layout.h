#pragma once
// Where the window's pieces are and how they lie. Pieces and controllers are counted from 1.
#include <array>
#include <optional>
#include <string>
#include <vector>

namespace stainedglassmg {

inline constexpr int PIECES = 25, CONTROLLERS = 4;
inline constexpr int EMPTY = 0;  // a controller without a piece

struct Orientation {
  int rotation = 0;  // quarter turns
  int scale_x = 1, scale_y = 1;

  bool LooksUpright() const;
  bool MirrorsX() const { return rotation % 2 == 0; }  // else the piece's own y runs across the screen
  void Mirror();
};

// Every piece is in the chain, in a controller or in the window. The fields are named as they are saved.
struct Layout {
  std::array<bool, PIECES> pieces_seted{};  // whether each is in the window
  std::array<Orientation, PIECES> pieces_state{};
  std::vector<int> pieces_chain;  // not yet offered, the next one first
  std::array<int, CONTROLLERS> controllers{};

  static Layout Start();
  static Layout Won();
  // Nothing when the text is damaged; a list that it lacks is that of the start.
  static std::optional<Layout> Read(const std::string& text);
  std::string Text() const;

  int ControllerOf(int piece) const;  // 0: none
  int Offer(int controller);          // the next piece of the chain goes into it
  bool IsSolved() const;
};

}  // namespace stainedglassmg
