/*
 * Angle and line arithmetic for a field whose y points down. AngGip and Polar both flip the sign
 * of y, so an angle measured by one can be handed to the other. The line functions first work out
 * a share of the way, 0 at a line's first end and 1 at its second, and then turn it into a point.
 */
#include "game/levels/common/puzzles/maths.h"

#include <cmath>
#include <numbers>

using engine::Point;

namespace Math {

constexpr double WHOLE_TURN = 2 * std::numbers::pi;

double AngNorm(double angle) {
  if (InBorders(angle, 0, WHOLE_TURN)) return angle;
  const double rest = std::fmod(angle, WHOLE_TURN);
  return rest < 0 ? rest + WHOLE_TURN : rest;
}

// Shifts by one turn at most, so both angles should come from AngNorm. From 6.2 to 0.1 it gives
// about -0.08: a turn of 0.18 instead of 6.1.
double AngCloser(double from, double to) {
  if (from - to > std::numbers::pi) return from - WHOLE_TURN;
  if (to - from > std::numbers::pi) return from + WHOLE_TURN;
  return from;
}

double AngGip(Point from, Point to) {
  if (from == to) return 0;
  const double angle = std::atan2(from.y - to.y, to.x - from.x);
  // Straight to the right atan2 gives 0, which becomes a whole turn here, so that 0 is left to
  // equal points.
  return angle > 0 ? angle : angle + WHOLE_TURN;
}

Point Polar(Point from, double angle, double distance) {
  return {from.x + distance * std::cos(angle), from.y - distance * std::sin(angle)};
}

}  // namespace Math

namespace Collision {

namespace {

double Cross(Point a, Point b) { return a.x * b.y - a.y * b.x; }
double Dot(Point a, Point b) { return a.x * b.x + a.y * b.y; }
Point Along(const Line& line, double share) {
  const Point way = line.b - line.a;
  return {line.a.x + way.x * share, line.a.y + way.y * share};
}
bool Within(double share) { return Math::InBorders(share, 0, 1); }

}  // namespace

std::optional<Point> LineWithLine(const Line& one, const Line& other, bool in_line) {
  const Point way = one.b - one.a, other_way = other.b - other.a, apart = other.a - one.a;
  const double cross = Cross(way, other_way);
  if (cross == 0) return {};  // parallel
  const double share = Cross(apart, other_way) / cross, other_share = Cross(apart, way) / cross;
  if (in_line && !(Within(share) && Within(other_share))) return {};
  return Along(one, share);
}

std::optional<Point> NormalFromDotToLine(Point dot, const Line& line, bool in_line) {
  const Point way = line.b - line.a;
  // A line whose ends coincide has no direction, and the share would be divided by 0.
  if (Dot(way, way) == 0) return {};
  const double share = Dot(dot - line.a, way) / Dot(way, way);
  if (in_line && !Within(share)) return {};
  return Along(line, share);
}

}  // namespace Collision
