#pragma once
// The lock of the basement door: two colours flow through its stones, and must stay in four of them only.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/levelext/mg_basementdoormgext/flood_board.h"

class mg_basementdoormgext : public MinigameModule {
 public:
  explicit mg_basementdoormgext(Level& l) : MinigameModule(l, "mg_basementdoormgext", "rm_headquarterext") {}

  void PreOpen() override;

 protected:
  Puzzle& Board() override { return board_; }
  string Ambience() const override { return "auf_basementdoormgext_env"; }

 private:
  basementdoormgext::FloodBoard board_{level, [this] { Win(); }};
};
