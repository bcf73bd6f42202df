#pragma once
// Bernard's card table on the circus square. He has staked the key of the trailer.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_riddle/card_game.h"

class mg_riddle : public MinigameModule {
 public:
  explicit mg_riddle(Level& l) : MinigameModule(l, "mg_riddle", "rm_circussquare", "spr_riddle_wagonkey") {}

  void Init() override;

 protected:
  Puzzle& Board() override { return cards_; }
  Script Finale() override;

 private:
  riddle::CardGame cards_{level, [this] { Win(); }};
};
