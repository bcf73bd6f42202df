#pragma once
// The point of fire that burns the board, and the works that drive it.
#include "game/levels/level/mg_firevostral/fire_rules.h"
#include "game/shared/stagehand.h"

class FirePoint : public Stagehand {
 public:
  static constexpr const char* NAME = "obj_firevostral_point";

  using Stagehand::Stagehand;

  void Place(Point start);
  void SetOff();  // its works turn
  Ending GoTo(Point cell, fire::Way way);
  void Stop();

 private:
  void Trail(fire::Way way);  // behind it from now on

  std::optional<fire::Way> way_;  // of its trail
};
