#pragma once
// Philip's map: three sheets of forest trails lead from the rich quarter into the forest.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_trails/trail_board.h"

class mg_trails : public MinigameModule {
 public:
  explicit mg_trails(Level& l) : MinigameModule(l, "mg_trails", "rm_richquarter") {}

  void Close() override;

 protected:
  Puzzle& Board() override { return board_; }
  Script Finale() override;
  string RoomAfterWin() const override { return "rm_forest"; }

 private:
  trails::TrailBoard board_{level, [this] { Win(); }};
};
