#pragma once
// The stones that the player presses and raises, and the two sources that flood them.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/levelext/mg_basementdoormgext/flood_rules.h"

namespace basementdoormgext {

class FloodBoard : public RoomPuzzle<Stones> {
 public:
  FloodBoard(Level& l, Callback won) : RoomPuzzle(l, "basementdoormgext", Stones{}, SolvedStones(), std::move(won)) {}

  Script Reset() override;
  Script Skip() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Stones target) override;
  bool IsSolved() const override { return state.IsSolved(); }
  Script Celebrate() override;

  void PointerEnters(int stone) const;
  void PointerLeaves(int stone) const;
  Script PressStone(int stone);
  Ending Toggle(int stone);                                 // in or out; it loses its colour
  Script PressSource(Paint paint);                          // its colour flows
  void ShowPaint(int stone, Paint paint, int depth) const;  // so many steps after the source
  void Burst(int stone, Paint paint) const;                 // of sparks

  bool skipped_ = false;
};

}  // namespace basementdoormgext
