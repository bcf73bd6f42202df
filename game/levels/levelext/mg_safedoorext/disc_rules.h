#pragma once
// The safe's six discs: the button turns them all, and two can change places. Discs and places count from 1.
#include <array>
#include <string>

namespace safedoorext {

constexpr int DISCS = 6;                         // and as many places
constexpr int DISC_STEPS = 6, HANDLE_STEPS = 3;  // in a whole turn

struct Door {
  struct Disc {
    int place = 0, turn = 0;  // in steps
    bool operator==(const Disc&) const = default;
  };
  std::array<Disc, DISCS> discs{{{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 0}}};  // all at home
  int handle = 0;                                                                   // only for the eye

  Disc& operator[](int disc) { return discs[disc - 1]; }
  const Disc& operator[](int disc) const { return discs[disc - 1]; }
  bool operator==(const Door&) const = default;

  void Turn(int way);                  // the discs on odd places this way, the others against it
  void Exchange(int disc, int other);  // their places
  double AngleOf(int disc) const;
  double HandleAngle() const;
};

Door Scrambled(int handle = 0);  // as the puzzle begins, the handle where it stands

std::string LayoutText(const Door& door);
bool ReadLayout(const std::string& text, Door& door);
bool SamePieces(const Door& one, const Door& other);

}  // namespace safedoorext
