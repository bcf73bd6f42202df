#pragma once
// The squares of the stage door and the buttons that push them.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/levelext/mg_backstagemgext/slider_rules.h"

namespace backstagemgext {

class SliderBoard : public RoomPuzzle<Squares> {
 public:
  SliderBoard(Level& l, Callback won)
      : RoomPuzzle(l, "backstagemgext", StartSquares(), SolvedSquares(), std::move(won)) {}

  Script Reset() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Squares target) override;
  bool IsSolved() const override { return state.IsSolved(); }

  Script PushRow(int row, int way);  // 1 to the right, -1 to the left
  Script PushColumn(int column, bool up);
  vector<Ending> SlideColumn(int column, bool up) const;  // what the player sees of it
  void Pulse(const string& button, double scale) const;   // to this scale and back
  void ClickSound() const;
  Point PlaceOf(int column, int row) const;
};

}  // namespace backstagemgext
