#pragma once
// Philip tore two pages of his diary to pieces. Behind them lies the cipher of his chest.
#include "game/levels/common/frames/prize_minigame.h"
#include "game/levels/level/mg_philipdiary/diary_board.h"

class mg_philipdiary : public PrizeMinigame {
 public:
  explicit mg_philipdiary(Level& l) : PrizeMinigame(l, "mg_philipdiary", "rm_housephilip", "cipher") {}

  void Init() override;

 protected:
  Puzzle& Board() override { return board_; }
  void MoveButtons() override;
  void LookWon() override;

 private:
  philipdiary::DiaryBoard board_{level, [this] { Win(); }};
};
