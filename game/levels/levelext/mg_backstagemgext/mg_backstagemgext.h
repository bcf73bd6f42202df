#pragma once
// The lock of the circus's stage door: three rows of squares, each to be made of one colour.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/levelext/mg_backstagemgext/slider_board.h"

class mg_backstagemgext : public MinigameModule {
 public:
  explicit mg_backstagemgext(Level& l) : MinigameModule(l, "mg_backstagemgext", "rm_circussquareext") {}

 protected:
  Puzzle& Board() override { return board_; }
  string Ambience() const override { return "aud_backstagemgext_env"; }

 private:
  backstagemgext::SliderBoard board_{level, [this] { Win(); }};
};
