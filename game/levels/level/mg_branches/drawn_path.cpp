#include "game/levels/level/mg_branches/drawn_path.h"

#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

namespace branches {

namespace {

const string PICTURES = "assets/levels/level/mg_branches/";
constexpr double LINE_LENGTH = 16, LINE_WIDTH = 10, LIGHT_SIZE = 26, LIGHT_WAY = 50;  // points
constexpr double LINE_GROWS = 0.2, LIGHT_RUNS = 0.4, PULSE = 1;                       // seconds

}  // namespace

DrawnPath::DrawnPath(Level& l) : Stagehand(l), pool_(engine, "branches") {
  pool_.obj_new(
      "path", Kind::Picture, WEB_ROOT,
      {.z = 3, .width = LINE_LENGTH, .height = LINE_WIDTH, .picture = PICTURES + "path", .draw_x = LINE_LENGTH / 2});
  pool_.obj_new("path_light", Kind::Picture, WEB_ROOT,
                {.z = 4, .width = LIGHT_SIZE, .height = LIGHT_SIZE, .picture = PICTURES + "path_light"});
}

void DrawnPath::Add(Point from, Point to) {
  const double angle = Math::AngGip(from, to);
  const Step step{pool_.obj_get("path"), pool_.obj_get("path_light"), from, Math::Polar(from, angle, LIGHT_WAY)};
  Set(step.line, {.x = from.x, .y = from.y, .scale_x = Distance(from, to) / LINE_LENGTH, .angle = angle, .alpha = 1});
  Set(step.light, {.x = from.x, .y = from.y, .alpha = 0});
  steps_.push_back(step);
}

Ending DrawnPath::GrowLast() const {
  const string& line = steps_.back().line;
  return Animate(line, Track::ScaleX, {{0, STRAIGHT, 0}, {LINE_GROWS, STRAIGHT, Get(line).scale_x}});
}

vector<Ending> DrawnPath::Wipe() {
  if (!steps_.empty()) ld.SoundSfx("aud_mg_branches_hide");
  vector<Ending> fades;
  for (const Step& step : std::exchange(steps_, {})) {
    scene.StopAnimation(step.light, Track::Position);
    for (const string& sprite : {step.line, step.light}) {
      fades.push_back(ld.Light(sprite, false));
      fades.back().Then([this, sprite] { pool_.obj_put(sprite); });
    }
  }
  return fades;
}

Script DrawnPath::RunLights() {
  for (;;) {
    for (const auto& [line, light, from, to] : steps_) {
      Animate(light, Track::Position, {{0, STRAIGHT, from.x, from.y}, {LIGHT_RUNS, STRAIGHT, to.x, to.y}});
      Animate(light, Track::Alpha, {{0, STRAIGHT, 0}, {LIGHT_RUNS / 2, STRAIGHT, 1}, {LIGHT_RUNS, STRAIGHT, 0}});
    }
    co_await scene.Wait(WEB_ROOT, PULSE).Idly();
  }
}

}  // namespace branches
