#pragma once
// The lock of the workshop's cabinet: eight buttons push a cover, each by a step of its own, until it lies in the
// middle.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace poorquarterext {

class SlidingCover : public RoomPuzzle<vector<int>> {  // the cover's x and y
 public:
  SlidingCover(Level& level, Callback won);

  Script Reset() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;
  Script Celebrate() override;

  Script Push(int button);                       // the cover stays where its step would lead too far
  Ending Slide(vector<int> to, double seconds);  // the cover itself
};

}  // namespace poorquarterext
