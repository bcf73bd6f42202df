#pragma once
// The great window of the glass hall is put together again, and gives up the wooden key.
#include "game/levels/common/frames/prize_minigame.h"
#include "game/levels/level/mg_stainedglassmg/glass_board.h"

class mg_stainedglassmg : public PrizeMinigame {
 public:
  explicit mg_stainedglassmg(Level& l) : PrizeMinigame(l, "mg_stainedglassmg", "rm_glasshall", "woodenkey") {}

 protected:
  Puzzle& Board() override { return board_; }
  Script Finale() override;
  void LookWon() override;

 private:
  stainedglassmg::GlassBoard board_{level, [this] { Win(); }};
};
