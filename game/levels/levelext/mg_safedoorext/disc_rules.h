#pragma once
// The safe's six discs: the button turns them all, and two can change places. Discs and places count from 1.
#include <array>
#include <string>

namespace safedoorext {

constexpr int ROUNDS = 6;        // discs, and places
constexpr int ROTATIONS = 5;     // a disc's highest turn position
constexpr int HANDLE_STEPS = 3;  // in a whole turn

struct Door {
  struct Disc {
    int place = 0, rotate = 0;
    bool operator==(const Disc&) const = default;
  };
  std::array<Disc, ROUNDS> discs{{{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 0}}};  // all at home
  int handle = 0;                                                                    // only for the eye

  Disc& operator[](int disc) { return discs[disc - 1]; }
  const Disc& operator[](int disc) const { return discs[disc - 1]; }
  bool operator==(const Door&) const = default;

  void model_button_rotate(int way);  // the discs on odd places this way, the others against it
  void model_round_change(int disc, int other);
  double model_round_get_ang(int disc) const;
  double model_button_get_ang() const;
};

Door Scrambled(int handle = 0);

std::string LayoutText(const Door& door);
bool ReadLayout(const std::string& text, Door& door);
bool SamePieces(const Door& one, const Door& other);

}  // namespace safedoorext
