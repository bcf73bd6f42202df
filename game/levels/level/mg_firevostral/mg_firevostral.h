#pragma once
// The creature of fire sleeps behind a lattice on the bridge; it wakes, and opens the gate to the avenue.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_firevostral/fire_board.h"

class mg_firevostral : public MinigameModule {
 public:
  explicit mg_firevostral(Level& l)
      : MinigameModule(l, "mg_firevostral", "rm_seafront", "gfx_seafront_clk_anmseafrontgate_zone") {}

  void Close() override;

 protected:
  Puzzle& Board() override { return board_; }
  Script Finale() override;

 private:
  firevostral::FireBoard board_{level, [this] { Win(); }};
};
