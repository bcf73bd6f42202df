#pragma once
// The garden of the rich quarter: twelve hiding places hold the rays of a brass sun, which opens the powder store.
#include "game/levels/common/frames/container_scene.h"

class ho_gardenho : public ContainerScene {
 public:
  explicit ho_gardenho(Level& level);

 protected:
  Script OpenBoard() override;
  void LeaveBoardOpen() override;

 private:
  void TakeLocksOff();
};
