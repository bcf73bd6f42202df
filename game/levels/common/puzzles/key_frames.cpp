/*
 * Computes key frames as plain lists of times and values, without touching a scene. Liquid gives a
 * list of brightness for each light; Spiral and Fall give one path of points.
 */
#include "game/levels/common/puzzles/key_frames.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/trace.h"
#include "game/levels/common/puzzles/maths.h"

using engine::Key;
using engine::Point;
using std::vector;

namespace KeyFrames {

constexpr double LIGHT_WAITS = 0.01;  // before it starts to rise
constexpr double STEP = 0.05;
constexpr std::size_t MOST_STEPS = 1000;  // without gravity a throw may never leave

vector<vector<Key>> Liquid(double time, int count, const Glow& glow, engine::Trace* warnings) {
  // A wrong overlay is only reported, and only where a trace is given; the reckoning goes on with
  // it.
  if (warnings && !Math::InBorders(glow.overlay, 0, 1))
    (*warnings)("Warning: ld.Anim.Liquid percentOverlay wrong value parameter");
  const double apart = 1 - glow.overlay;
  // Chosen so that the last light ends exactly at `time`: 3 seconds, two lights and an overlay of
  // 0.5 give 3 / (0.75 * 2) = 2, so they run from 0 to 2 and from 1 to 3.
  const double slot = time / ((apart + glow.overlay / count) * count);
  vector<vector<Key>> lights;
  for (int i = 0; i < count; ++i) {
    const double start = i * slot * apart, peak = start + slot / 2, end = start + slot;
    vector<Key> keys{{0, engine::SOFT, glow.min}, {start + LIGHT_WAITS, engine::SOFT, glow.min}};
    if (!glow.one_way) keys.push_back({peak, engine::SOFT, glow.max});
    keys.push_back({end, engine::SOFT, glow.one_way ? glow.max : glow.min});
    lights.push_back(std::move(keys));
  }
  return lights;
}

vector<Key> Spiral(Point from, Point to, double turns, double time, int steps) {
  const double distance = Distance(from, to), start = Math::AngGip(to, from);
  vector<Key> keys;
  for (int i = 0; i <= steps; ++i) {
    const double share = static_cast<double>(i) / steps;
    // The distance shrinks evenly to zero, so the last key lies on `to` however many turns are
    // asked for. `steps` divides and must be above zero.
    const Point at = Math::Polar(to, start + turns * 2 * std::numbers::pi * share, distance * (1 - share));
    keys.push_back({share * time, engine::STRAIGHT, at.x, at.y});
  }
  return keys;
}

vector<Key> Fall(Point at, double speed_x, double speed_y, double gravity, double pause, double y_min, double y_max) {
  vector<Key> keys{{0, engine::STRAIGHT, at.x, at.y}, {pause, engine::STRAIGHT, at.x, at.y}};
  do {
    // Speeds are points per step of 0.05 seconds, and the move comes before gravity: from a speed
    // of 0 with gravity 2, y has changed by 0, 2 and 6 after three steps. The key that crosses a
    // border is kept, so the path ends outside.
    at = at + Point{speed_x, speed_y};
    speed_y += gravity;
    keys.push_back({keys.back().time + STEP, engine::STRAIGHT, at.x, at.y});
  } while (at.y >= y_min && at.y <= y_max && keys.size() < MOST_STEPS);
  return keys;
}

}  // namespace KeyFrames
