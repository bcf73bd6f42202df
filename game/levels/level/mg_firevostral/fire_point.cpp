/*
 * Moves the fire's point over the board and runs the sun, gear and button light that go with it.
 * Place sets it on the start with no trail, SetOff starts the works, each GoTo takes it one cell
 * further, and Stop halts the works but leaves the point and its trail where they are.
 */
#include "game/levels/level/mg_firevostral/fire_point.h"

#include <numbers>

#include "game/shared/level.h"

namespace firevostral {

namespace {

constexpr double STEP_TIME = 0.25;
constexpr double SUN_TURN_TIME = 4;

constexpr const char* SUN = "spr_firevostral_point_tr_sun1";
constexpr const char* GEAR = "anm_firevostral_anm_firevostral_statick_gear";
constexpr const char* PLAY_BUTTON_LIGHT = "spr_firevostral_play_button_pressed";

// One for each way that the fire can go; they hang on the point.
string TrailOf(Way way) { return "pfx_firevostral_path_" + std::to_string(way); }

}  // namespace

void FirePoint::Place(Point start) {
  Set(NAME, {.x = start.x, .y = start.y, .z = 0, .scale = 1, .angle = 0, .alpha = 1});
  if (way_) Set(TrailOf(*way_), {.alpha = 0});
  way_.reset();
}

void FirePoint::SetOff() {
  ld.Light(PLAY_BUTTON_LIGHT, true);
  Animate(SUN, Track::Angle, {{0, STRAIGHT, 0}, {SUN_TURN_TIME, STRAIGHT, 2 * std::numbers::pi}}, true);
  Set(GEAR, {.playing = true, .loop = true});
}

Ending FirePoint::GoTo(Point cell, Way way) {
  // An empty way_ differs from every way, so the first step after Place always shows a trail;
  // straight steps keep the one already playing.
  if (way_ != way) Trail(way);
  ld.SoundSfx("aud_mg_firevostral_move");
  return Move(NAME, cell, STEP_TIME);
}

void FirePoint::Trail(Way way) {
  if (way_) ld.Light(TrailOf(*way_), false);
  way_ = way;
  Fade(TrailOf(way), 1, 0);
  Play(TrailOf(way));
}

void FirePoint::Stop() {
  ld.Light(PLAY_BUTTON_LIGHT, false);
  scene.StopAnimation(SUN, Track::Angle);
  Set(GEAR, {.playing = false});
}

}  // namespace firevostral
