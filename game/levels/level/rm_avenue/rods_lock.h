#pragma once
// Eight rods bar the lattice, each lying across the next. One comes out only when all before it are out.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace avenue {

class RodsLock : public RoomPuzzle<vector<int>> {  // for each rod, whether it is out
 public:
  RodsLock(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;

  Script Press(int rod);
  Script Slide(int rod, bool out);
  Script Refuse(int rod);  // it flashes red
  Point PlaceOf(int rod, bool out) const;

  vector<Point> homes_;  // of the rods that are in
};

}  // namespace avenue
