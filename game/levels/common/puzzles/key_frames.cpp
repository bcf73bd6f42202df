#include "game/levels/common/puzzles/key_frames.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"

using engine::Key;
using engine::Point;
using std::vector;

namespace KeyFrames {

constexpr double LIGHT_WAITS = 0.01;  // before it starts to rise
constexpr double STEP = 0.05;
constexpr double FIELD_TOP = -1000, FIELD_BOTTOM = 1000;

vector<vector<Key>> Liquid(double time, int count, const Glow& glow) {
  const double apart = 1 - glow.overlay;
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
    const Point at = Math::Polar(to, start + turns * 2 * std::numbers::pi * share, distance * (1 - share));
    keys.push_back({share * time, engine::STRAIGHT, at.x, at.y});
  }
  return keys;
}

vector<Key> Fall(Point at, double speed_x, double speed_y, double gravity, double pause) {
  vector<Key> keys{{0, engine::STRAIGHT, at.x, at.y}, {pause, engine::STRAIGHT, at.x, at.y}};
  do {
    at = at + Point{speed_x, speed_y};
    speed_y += gravity;
    keys.push_back({keys.back().time + STEP, engine::STRAIGHT, at.x, at.y});
  } while (at.y >= FIELD_TOP && at.y <= FIELD_BOTTOM);
  return keys;
}

}  // namespace KeyFrames
