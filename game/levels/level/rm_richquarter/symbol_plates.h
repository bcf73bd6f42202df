#pragma once
// The veranda's six plates: each is a sun under a cover that shows a moon. A press turns three covers at once.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace richquarter {

class SymbolPlates : public RoomPuzzle<vector<int>> {  // for each plate, 1 while it is covered
 public:
  SymbolPlates(Level& level, Callback won);

  Script Reset() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;
  Script Celebrate() override;

  Script Press(int plate);
};

}  // namespace richquarter
