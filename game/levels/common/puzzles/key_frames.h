#pragma once
// Key frames of movements that puzzles share.
#include <vector>

#include "engine/scene.h"

namespace KeyFrames {

// A glow that runs over a row of `count` lights: alpha keys for each. The last one ends at `time`.
struct Glow {
  double min = 0, max = 1;
  double overlay = 0;    // 0 to 1: how much of its time a light shares with the next one
  bool one_way = false;  // the lights stay on
};
std::vector<std::vector<engine::Key>> Liquid(double time, int count, const Glow& glow = {},
                                             engine::Trace* warnings = nullptr);

// From one point to another on a shrinking spiral; with turns below 0 it goes clockwise.
std::vector<engine::Key> Spiral(engine::Point from, engine::Point to, double turns = 1, double time = 1,
                                int steps = 20);

// A throw from `at`, starting after `pause`, that gravity bends until it leaves the field. Speeds and gravity are
// points a step of 0.05 s.
std::vector<engine::Key> Fall(engine::Point at, double speed_x, double speed_y, double gravity, double pause = 0,
                              double y_min = -1000, double y_max = 1000);

}  // namespace KeyFrames
