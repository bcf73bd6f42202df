#pragma once
// The lock of the wardrobe door: three rings are turned with the pointer until the garland runs through all of them.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace circustrailer {

class WardrobeRings : public RoomPuzzle<vector<double>> {  // each ring's angle
 public:
  WardrobeRings(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<double> target) override;
  bool IsPossible(const vector<double>& saved) const override;
  bool IsSolved() const override;
  void LetGo() override;
  Script Celebrate() override;

  void Hover(int ring, bool over) const;
  void Grip(int ring);    // the pointer takes hold of it
  void Follow(int ring);  // it turns with the pointer
  double PointerAngle(int ring) const;
  Ending Swing(int ring, double seconds, int way) const;  // to its angle, the shorter way round

  double grip_ = 0;  // from the ring's angle to the pointer's
  Point followed_;   // the pointer's last place
};

}  // namespace circustrailer
