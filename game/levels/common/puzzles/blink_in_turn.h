#pragma once
// A sign of victory: each glow blinks twice, a little after the one before it, and stays half lit.
#include "game/shared/stagehand.h"

// Tells the seconds that it takes.
inline double BlinkInTurn(engine::Scene& scene, const vector<string>& glows) {
  constexpr double APART = 0.1, BLINKS = 0.5;  // seconds
  constexpr double HALF_LIT = 0.5;
  double from = 0;
  for (const string& glow : glows) {
    scene.Animate(glow, Track::Alpha,
                  {{from, STRAIGHT, 0},
                   {from + 0.2, STRAIGHT, HALF_LIT},
                   {from + 0.3, STRAIGHT, 0},
                   {from + BLINKS, STRAIGHT, HALF_LIT}});
    from += APART;
  }
  return from + BLINKS;
}
