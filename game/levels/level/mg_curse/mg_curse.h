#pragma once
// The stone lies on the book, and the curse stands up against the Vostral's flame: the story's last fight.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_curse/rings.h"

class mg_curse : public MinigameModule {
 public:
  explicit mg_curse(Level& l) : MinigameModule(l, "mg_curse", "rm_poststation", "gfx_poststation_clk_outro3_zone") {}

  void Open() override;
  void PreClose() override;
  void Close() override;

 protected:
  Puzzle& Board() override { return rings_; }
  string Ambience() const override { return "aud_mg_curse_env"; }

 private:
  curse::Rings rings_{level, [this] { Win(); }};
};
