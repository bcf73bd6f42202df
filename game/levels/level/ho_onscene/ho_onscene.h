#pragma once
// The stage on the circus square: four masks open the board, four dragons the conjurer's cabinet.
#include "game/levels/common/frames/safe_scene.h"

class ho_onscene : public SafeScene {
 public:
  explicit ho_onscene(Level& level);

 protected:
  void HoComplete() override;
};
