#pragma once
// The stones of the basement door: a colour flows from its source into every pressed stone that has none yet. Stones
// count from 1, and the two sources follow them.
#include <array>
#include <string>
#include <vector>

namespace basementdoormgext {

constexpr int STONES = 49;
enum Paint { NONE = 0, RED = 1, BLUE = 2 };
constexpr int SourceOf(Paint paint) { return STONES + paint; }
Paint TargetOf(int stone);  // its colour on the solved door

struct Stones {
  struct Stone {
    bool pushed = false;
    Paint paint = NONE;
    bool operator==(const Stone&) const = default;
  };
  struct Reached {
    int stone, depth;  // 1: next to the source
    bool operator==(const Reached&) const = default;
  };
  std::array<Stone, STONES> stones;

  Stone& operator[](int stone) { return stones[stone - 1]; }
  const Stone& operator[](int stone) const { return stones[stone - 1]; }
  bool operator==(const Stones&) const = default;

  void Toggle(int stone) { (*this)[stone] = {!(*this)[stone].pushed, NONE}; }
  std::vector<Reached> Flood(Paint paint);  // gives what it paints
  bool IsSolved() const;
};

Stones SolvedStones();

std::string LayoutText(const Stones& door);
bool ReadLayout(const std::string& text, Stones& door);
inline bool SamePieces(const Stones&, const Stones&) { return true; }  // no stone ever leaves its place

}  // namespace basementdoormgext
