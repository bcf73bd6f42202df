#pragma once
// A glow that comes and goes at one pace, from wherever it stands.
#include <cmath>

#include "game/shared/stagehand.h"

inline void GlowEvenly(engine::Scene& scene, const string& glow, bool lit) {
  constexpr double GLOW_SPEED = 3;  // alpha a second
  const double from = scene.Get(glow).alpha, to = lit ? 1 : 0;
  scene.Animate(glow, Track::Alpha, {{0, STRAIGHT, from}, {std::abs(to - from) / GLOW_SPEED, STRAIGHT, to}});
}
