#pragma once
// The suitcase's lock: two rows of coloured parts slide under a window, and parts hop from row to row. It opens when
// the window shows the three colours in order, twice.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace seafront {

// The way each row's key will push it next, then what stands in the five slots of each row.
using SuitcaseRows = vector<vector<int>>;

class SuitcaseLock : public RoomPuzzle<SuitcaseRows> {
 public:
  SuitcaseLock(Level& level, Callback won);

  Script Reset() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(SuitcaseRows target) override;
  bool IsPossible(const SuitcaseRows& saved) const override;
  bool IsSolved() const override;
  void LetGo() override;
  Script Celebrate() override;
  void LightPiece(const string& glow, bool lit, double brightness) const override;

  Script PushRow(int row);  // one slot on, by its key
  Script Hop(int part);     // into the other row
};

}  // namespace seafront
