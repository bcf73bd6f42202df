#pragma once
// The machine that lowers the bridge by the museum. Its room answers the win.
#include "game/levels/common/frames/minigame_module.h"
#include "game/levels/level/mg_bridgemg/gear_train.h"

class mg_bridgemg : public MinigameModule {
 public:
  explicit mg_bridgemg(Level& l) : MinigameModule(l, "mg_bridgemg", "rm_nearmuseum") {}

 protected:
  Puzzle& Board() override { return train_; }
  void MoveButtons() override;

 private:
  bridgemg::GearTrain train_{level, [this] { Win(); }};
};
