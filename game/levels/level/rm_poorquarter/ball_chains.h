#pragma once
// The slab of the flower bed. The player drags an unseen handle, and its ball comes after it from point to point.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/rm_poorquarter/ball_rules.h"

namespace poorquarter {

class BallChains : public RoomPuzzle<BallBoard> {
 public:
  BallChains(Level& level, Callback won);

  Script Reset() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(BallBoard target) override;
  bool IsSolved() const override { return state.IsSolved(); }
  void LetGo() override;
  Script Celebrate() override;

  void Hover(int ball, bool over) const;
  void Drop(int ball);
  Script FollowHand();           // step after step, as long as the hand is ahead
  vector<BallStep> NextSteps();  // of the ball in hand and of those that it draws
  void Roll(BallStep step);
  void PlaceHandle(int ball) const;  // back on its ball
  void StopDrag() const;

  struct Dropped {
    int ball;
    Point at;
  };
  std::optional<Dropped> dropped_;  // while a ball still rolls to where the hand let go
};

}  // namespace poorquarter
