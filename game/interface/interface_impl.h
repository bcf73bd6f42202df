#pragma once
// What this game adds to the interface: achievements, collectibles, pairs. Each subject has a file of its own.
#include "game/interface/achievements.h"
#include "game/interface/collectibles.h"
#include "game/interface/pair_scenes.h"

class interface_impl : public AchievementsEngine, public Collectibles, public PairScenes {
 public:
  explicit interface_impl(Level& level) : AchievementsEngine(level), Collectibles(level), PairScenes(level) {}
};
