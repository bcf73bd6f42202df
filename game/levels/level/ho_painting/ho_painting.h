#pragma once
// The wall of arms in the museum hall: four medals open the board, four quarters of a coat of arms the painting.
#include "game/levels/common/frames/safe_scene.h"

class ho_painting : public SafeScene {
 public:
  explicit ho_painting(Level& level);

 protected:
  void Clicked(const string& task, const string& thing) override;
};
