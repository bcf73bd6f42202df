#pragma once
// A sign of victory: each glow blinks twice, a little after the one before it, and stays lit.
#include "game/shared/stagehand.h"

struct Blinks {
  double brightness = 0.5, seconds = 0.5;
  std::optional<double> dark_after;  // seconds; absent: it stays lit
};
inline constexpr Blinks BRIGHT_BLINKS{.brightness = 1, .seconds = 0.8};

// Tells the seconds that it takes.
inline double BlinkInTurn(engine::Scene& scene, const vector<string>& glows, const Blinks& blinks = {}) {
  constexpr double APART = 0.1;  // seconds
  double from = 0;
  for (const string& glow : glows) {
    vector<Key> keys{{from, STRAIGHT, 0},
                     {from + 0.2, STRAIGHT, blinks.brightness},
                     {from + 0.3, STRAIGHT, 0},
                     {from + blinks.seconds, STRAIGHT, blinks.brightness}};
    if (blinks.dark_after) keys.push_back({from + *blinks.dark_after, STRAIGHT, 0});
    scene.Animate(glow, Track::Alpha, keys);
    from += APART;
  }
  return from + blinks.seconds;
}
