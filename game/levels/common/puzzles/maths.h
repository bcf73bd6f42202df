#pragma once
// Plane geometry of the game field: y points down, angles are radians, counter-clockwise on the screen.
#include <optional>

#include "engine/geometry.h"

namespace Math {

inline bool InBorders(double value, double low, double high) { return value >= low && value <= high; }

double AngNorm(double angle);  // the same direction as an angle from 0 to 2 pi
// `from`, or the same angle a turn away: from there to `to` is the shorter way.
double AngCloser(double from, double to);
// The direction in which the second point lies, seen from the first: above 0 up to 2 pi; 0 for equal points.
double AngGip(engine::Point from, engine::Point to);
// The point at a distance and an angle from another.
engine::Point Polar(engine::Point from, double angle, double distance);

}  // namespace Math

namespace Collision {

struct Line {
  engine::Point a, b;
};
// Where two lines cross, if they do; `in_line`: only within both.
std::optional<engine::Point> LineWithLine(const Line& one, const Line& other, bool in_line = false);
// The point of the line nearest to `dot`; `in_line`: only between the line's ends.
std::optional<engine::Point> NormalFromDotToLine(engine::Point dot, const Line& line, bool in_line = false);

}  // namespace Collision
