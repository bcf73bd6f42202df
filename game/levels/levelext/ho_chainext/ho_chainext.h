#pragma once
// The smith's workshop: twelve hiding places hold the links and cuffs of the shackles that are drawn on his slate.
#include "game/levels/common/frames/container_scene.h"

class ho_chainext : public ContainerScene {
 public:
  explicit ho_chainext(Level& level);

 protected:
  Script OpenBoard() override;
};
