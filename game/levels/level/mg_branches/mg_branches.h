#pragma once
// Thrown from the roof, the detective hangs in a thicket of strings and thorns behind the cathedral.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_branches/thicket.h"

class mg_branches : public MinigameModule {
 public:
  explicit mg_branches(Level& l) : MinigameModule(l, "mg_branches", "rm_behindcathedral") {}

  void Init() override;
  void PreOpen() override;
  string Rules(const string& puzzle) const override;

 protected:
  Puzzle& Board() override { return thicket_; }
  string Ambience() const override { return "aud_mg_branches_env"; }

 private:
  branches::Thicket thicket_{level, [this] { Win(); }};
};
