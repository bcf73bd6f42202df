#pragma once
// The round door of the temple's safe. When its discs join the groove, a chip runs to the handle and frees it; behind
// the door lies the golden seal.
#include "game/levels/common/frames/prize_minigame.h"
#include "game/levels/levelext/mg_safedoorext/disc_board.h"

class mg_safedoorext : public PrizeMinigame {
 public:
  explicit mg_safedoorext(Level& l) : PrizeMinigame(l, "mg_safedoorext", "rm_entrypointext", "goldensealext") {}

  void Init() override;

 protected:
  Puzzle& Board() override { return board_; }
  string Ambience() const override { return "aud_safedoorext_env"; }
  Script Finale() override;
  void LookWon() override;

 private:
  safedoorext::DiscBoard board_{level, [this] { Win(); }};
};
