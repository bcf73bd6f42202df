#pragma once
// Sixteen symbols on the parchment: six of them, pressed in the order that the two scraps show, light six figures.
#include "game/levels/common/puzzles/room_puzzle.h"

// A layout: for each slot, whether it is lit.
class ParchmentSymbols : public RoomPuzzle<vector<int>> {
 public:
  ParchmentSymbols(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;
  Script Celebrate() override;

  Script Press(int symbol);  // the next slot is lit if it is the right one
};
