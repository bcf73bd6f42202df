#pragma once
// The point of fire that burns the board, and the works that drive it.
#include "game/levels/level/mg_firevostral/fire_rules.h"
#include "game/shared/stagehand.h"

namespace firevostral {

class FirePoint : public Stagehand {
 public:
  static constexpr const char* NAME = "obj_firevostral_point";

  using Stagehand::Stagehand;

  void Place(Point start);
  void SetOff();  // its works turn
  Ending GoTo(Point cell, Way way);
  void Stop();

 private:
  void Trail(Way way);  // behind it from now on

  std::optional<Way> way_;  // of its trail
};

}  // namespace firevostral
