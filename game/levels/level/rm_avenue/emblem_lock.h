#pragma once
// The lock of the circus gate: six emblems on a ring. Two of them change places when they stand one or two apart.
#include "game/levels/common/puzzles/room_puzzle.h"

class EmblemLock : public RoomPuzzle<vector<int>> {  // for each place, the emblem that stands there
 public:
  EmblemLock(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  void LetGo() override;
  Script Celebrate() override;

  void Hover(int emblem, bool over) const;
  Script Press(int emblem);
  Script Swap(int emblem, int other);
  Ending Select(int emblem, bool on);
  int PlaceOf(int emblem) const;

  int selected_ = 0;
};
