#include "game/levels/level/rm_nearstation/tangle.h"

#include <algorithm>
#include <cmath>

#include "game/levels/common/puzzles/maths.h"

namespace nearstation {

namespace {

constexpr int POINTS = 10;
constexpr double REACH = 240;        // of a point, from the board's middle along each axis
constexpr double POINT_RADIUS = 32;  // no other point comes this near
constexpr double LINE_LENGTH = 264;  // of a line's picture
constexpr double CHANGE_TIME = 0.3;  // seconds, for each step of a reset or a skip
constexpr Colour CROSSED{1, 0.5, 0.5}, CLEAR{1, 1, 1};

const TanglePoints START{100,  -200, 200,  100, -200, -100, 200,  -100, -200, 100,
                         -100, -200, -100, 200, 200,  0,    -200, 0,    100,  200};
const TanglePoints SOLVED{100,  -200, 200,  -100, 200,  0, 200,  100,  100,  200,
                          -100, 200,  -200, 100,  -200, 0, -200, -100, -100, -200};

constexpr const char* LINES = "obj_bush_lines_root";
int After(int point) { return (point + 1) % POINTS; }
string Picture(int point) { return "spr_bush_mmg_point_" + std::to_string(point + 1); }
string Handle(int point) { return "obj_bush_mmg_handle_" + std::to_string(point + 1); }
string LinePicture(int line) {
  return "spr_bush_line_" + std::to_string(line + 1) + "_" + std::to_string(After(line) + 1);
}

Point At(const TanglePoints& points, int point) { return {points[2 * point], points[2 * point + 1]}; }
Collision::Line LineOf(const TanglePoints& points, int line) { return {At(points, line), At(points, After(line))}; }
double Apart(Point one, Point other) { return std::hypot(one.x - other.x, one.y - other.y); }

bool Cross(const Collision::Line& one, const Collision::Line& other) {
  if (one.a.y == one.b.y && other.a.y == other.b.y)
    return one.a.y == other.a.y && std::min(one.a.x, one.b.x) <= std::max(other.a.x, other.b.x) &&
           std::min(other.a.x, other.b.x) <= std::max(one.a.x, one.b.x);
  return Collision::LineWithLine(one, other, true).has_value();
}

}  // namespace

std::set<int> CrossingLines(const TanglePoints& points) {
  std::set<int> crossing;
  for (int one = 0; one < POINTS; ++one)
    for (int other = one + 2; other < POINTS; ++other)
      if (After(other) != one && Cross(LineOf(points, one), LineOf(points, other))) crossing.insert({one, other});
  return crossing;
}

Tangle::Tangle(Level& l, Callback won) : RoomPuzzle(l, "unraveling", START, SOLVED, std::move(won)) {}

void Tangle::Build() {
  for (double& coordinate : state) coordinate = std::clamp(coordinate, -REACH, REACH);
  for (int point = 0; point < POINTS; ++point)
    Set(Handle(point), {.input = true,
                        .drag = true,
                        .press = [this] { ld.SoundSfx("aud_mmg_unraveling_click"); },
                        .enter = ld.PointerBecomes(CURSOR_GET),
                        .leave = ld.PointerBecomes(CURSOR_DEFAULT),
                        .dragging = [this, point] { DragPoint(point); },
                        .drop =
                            [this] {
                              ld.SoundSfx("aud_mmg_unraveling_release");
                              FinishMove();
                            }});
  Save(LayoutText(state));
}

void Tangle::Place() {
  for (int point = 0; point < POINTS; ++point) {
    const Point at = At(state, point);
    for (const string& object : {Picture(point), Handle(point)}) Set(object, {.x = at.x, .y = at.y});
  }
  DrawLines();
}

// The handle goes wherever the pointer does; the point follows where it may.
void Tangle::DragPoint(int point) {
  const Point held = scene.InFrameOf(Handle(point), BOARD);
  const Point to{std::clamp(held.x, -REACH, REACH), std::clamp(held.y, -REACH, REACH)};
  for (int other = 0; other < POINTS; ++other)
    if (other != point && Apart(At(state, other), to) <= POINT_RADIUS) return;
  state[2 * point] = to.x;
  state[2 * point + 1] = to.y;
  Set(Picture(point), {.x = to.x, .y = to.y});
  DrawLines();
}

void Tangle::DrawLines() const {
  const std::set<int> crossing = CrossingLines(state);
  for (int line = 0; line < POINTS; ++line) {
    const auto [from, to] = LineOf(state, line);
    Set(LinePicture(line), {.x = from.x,
                            .y = from.y,
                            .scale_x = Apart(from, to) / LINE_LENGTH,
                            .angle = std::atan2(from.y - to.y, to.x - from.x),
                            .colour = crossing.contains(line) ? CROSSED : CLEAR});
  }
}

bool Tangle::IsSolved() const { return CrossingLines(state).empty(); }

Script Tangle::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await StepTowards(start);
  FinishMove();
}

Script Tangle::StepTowards(TanglePoints target) {
  state = target;
  co_await Fade(LINES, 0, CHANGE_TIME);
  for (int point = 0; point < POINTS; ++point) Move(Picture(point), At(state, point), CHANGE_TIME);
  co_await Wait(CHANGE_TIME);
  Place();
  co_await Fade(LINES, 1, CHANGE_TIME);
}

}  // namespace nearstation
