#pragma once
// What this game adds to the interface: achievements, collectibles, pairs. Each subject has a file of its own.
#include "game/interface/achievements.h"

class interface_impl : public AchievementsEngine {
 public:
  explicit interface_impl(Level& level) : AchievementsEngine(level) {}
};
