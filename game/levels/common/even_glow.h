#pragma once
// A glow that comes and goes at one pace, from wherever it stands: `full` seconds from dark to lit.
#include <cmath>

#include "game/shared/stagehand.h"

inline void GlowEvenly(engine::Scene& scene, const string& glow, bool lit, double full = 1.0 / 3) {
  const double from = scene.Get(glow).alpha, to = lit ? 1 : 0;
  scene.Animate(glow, Track::Alpha, {{0, STRAIGHT, from}, {std::abs(to - from) * full, STRAIGHT, to}});
}
