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

  void event_menter_button(int stone) const;
  void event_mleave_button(int stone) const;
  Script PressStone(int stone);
  Ending button_click(int stone);
  Script paint_click(Paint paint);
  void button_repaint_child(int stone, Paint paint, int depth) const;
  void paint_fx(int stone, Paint paint) const;

  bool skipped_ = false;
};

}  // namespace basementdoormgext
