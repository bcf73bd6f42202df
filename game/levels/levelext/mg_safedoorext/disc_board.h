#pragma once
// The discs on the safe's door: dragged from place to place, and turned by the button.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/levelext/mg_safedoorext/disc_rules.h"

namespace safedoorext {

inline constexpr const char* HANDLE = "spr_safedoorext_handle";
inline constexpr const char* HANDLE_SHADOW = "spr_safedoorext_handle_sh";

class DiscBoard : public RoomPuzzle<Door> {
 public:
  DiscBoard(Level& l, Callback won) : RoomPuzzle(l, "safedoorext", Scrambled(), Door{}, std::move(won)) {}

  Script Reset() override;
  Script Skip() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Door target) override;
  bool IsSolved() const override { return state.discs == solution.discs; }
  void LetGo() override { scene.StopDrag(); }

  Script PressButton();               // turns all discs
  Script Drop(int disc);              // where it lies near another's place, the two change places
  Ending FlyToPlace(int disc) const;  // where the layout has it
  Point PlaceOf(int disc) const { return places_[state[disc].place - 1]; }

  vector<Point> places_;
};

}  // namespace safedoorext
