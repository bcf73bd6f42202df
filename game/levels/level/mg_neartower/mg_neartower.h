#pragma once
// The lock on the bell tower's wheel: seven figures must each run into their place on a disc.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_neartower/tower_lock.h"

class mg_neartower : public MinigameModule {
 public:
  explicit mg_neartower(Level& l)
      : MinigameModule(l, "mg_neartower", "rm_poorquarter", "gfx_poorquarter_clk_towerwheel_zone") {}

  void PreOpen() override;
  void PreClose() override;

 protected:
  Puzzle& Board() override { return lock_; }

 private:
  neartower::TowerLock lock_{level, [this] { Win(); }};
};
