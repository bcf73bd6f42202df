#pragma once
// The dovecote's lock: four birds slide along rails, and some draw others the opposite way. It opens when each sits at
// the middle of its rail.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace roofcathedral {

// A layout: how far each bird sits from the middle, in points.
class PigeonSliders : public RoomPuzzle<vector<double>> {
 public:
  PigeonSliders(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<double> target) override;
  bool IsSolved() const override;
  Script Celebrate() override;

  Script FollowHandles();                   // while one is held or a bird still moves
  void Pull(int bird, double slack) const;  // towards its handle, and others the opposite way
  void Drop(int bird) const;
  void Slide(int bird, double steps) const;  // along its rail
  bool AnyBirdMoves() const;
  void LightRails() const;

  bool following_ = false;
};

}  // namespace roofcathedral
