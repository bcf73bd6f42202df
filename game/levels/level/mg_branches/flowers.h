#pragma once
// The second stage: six flowers open in one order only. A wrong one closes them all again.
#include "game/levels/level/mg_branches/stage.h"

namespace branches {

class Flowers : public Stage {
 public:
  using Stage::Stage;
  static constexpr const char* ROOT = "obj_branches_flowers_root";

  void Load() override;
  Script Reset() override;
  Script Skip() override;
  Script GiveWay() override;

 private:
  Script Click(int flower);
  Script Open(int flower);
  bool AreAllOpen() const { return progress.open_flowers.size() == FLOWER_ORDER.size(); }
};

}  // namespace branches
