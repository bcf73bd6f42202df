#pragma once
// The lock of the poor quarter's gate: eight plates that, laid across each other, must leave no hole open.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/levelext/mg_gatemgext/plate_board.h"

class mg_gatemgext : public MinigameModule {
 public:
  explicit mg_gatemgext(Level& l)
      : MinigameModule(l, "mg_gatemgext", "rm_poorquarterext", "gfx_poorquarterext_clk_poorquarterextgate_zone") {}

 protected:
  Puzzle& Board() override { return board_; }
  string Ambience() const override { return "aud_gatemgext_env"; }

 private:
  gatemgext::PlateBoard board_{level, [this] { Win(); }};
};
