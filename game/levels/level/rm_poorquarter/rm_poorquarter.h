#pragma once
// The poor quarter: a flower bed, a cart yard, and the bell tower whose gate bars the way to the rich quarter.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_poorquarter/ball_chains.h"

class rm_poorquarter : public RoomModule {
 public:
  explicit rm_poorquarter(Level& level);

  void Open() override;

 protected:
  void Story() override;

 private:
  void Street();
  void FlowerBed();
  void Parking();
  void Tower();

  Script win_balls();
  bool IsWheelFree() const;
  string GateRemark() const;
  void ReopenTrailer();
  void OpenFlowerBed();
  void PlayBalls();

  poorquarter::BallChains balls_;
};
