#include "game/levels/common/puzzles/wheel_lock.h"

#include <algorithm>

#include "game/levels/common/even_glow.h"
#include "game/shared/level.h"

namespace {

constexpr int SIGNS = 5;
constexpr double TURN_TIME = 0.2;                                                      // seconds
constexpr double BLINK_STEP = 0.1, FLASH_AT = 0.2, DARK_AGAIN_AT = 0.3, LIT_AT = 0.8;  // seconds

}  // namespace

WheelLock::WheelLock(Level& l, Combination combination, Callback won)
    : Stagehand(l), signs_(combination.start), combination_(std::move(combination)), won_(std::move(won)) {}

string WheelLock::Wheel(int wheel) const { return combination_.wheels + std::to_string(wheel + 1); }

void WheelLock::Build() {
  for (int wheel = 0; wheel < std::ssize(signs_); ++wheel)
    Set(Wheel(wheel), {.input = true,
                       .press = [this, wheel] { TurnWheel(wheel); },
                       .enter = [this, wheel] { Hover(wheel, true); },
                       .leave = [this, wheel] { Hover(wheel, false); }});
}

void WheelLock::Place() const {
  for (int wheel = 0; wheel < std::ssize(signs_); ++wheel)
    Set(Wheel(wheel) + "_numbers", {.y = combination_.first_sign_y - combination_.sign_height * (signs_[wheel] - 1)});
}

void WheelLock::Hint() const {
  const auto wrong = std::ranges::mismatch(signs_, combination_.code).in1;
  if (wrong != signs_.end()) ld.HintShowAnm(Wheel(static_cast<int>(wrong - signs_.begin())));
}

void WheelLock::Hover(int wheel, bool over) const {
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  if (signs_ != combination_.code) GlowEvenly(scene, Wheel(wheel) + "_light", over);  // else the lights blink
}

Script WheelLock::TurnWheel(int wheel) {
  Locked lock(ld);
  ld.SoundSfx(combination_.turn_sound);
  signs_[wheel] = signs_[wheel] % SIGNS + 1;
  const string strip = Wheel(wheel) + "_numbers";
  co_await Move(strip, {Get(strip).x, Get(strip).y - combination_.sign_height}, TURN_TIME, SOFT);
  Place();
  if (signs_ != combination_.code) co_return;

  co_await Celebrate();
  won_();
}

// One light after the other flashes, and then comes on for good.
Script WheelLock::Celebrate() {
  ld.SoundSfx(combination_.win_sound);
  double start = 0;
  for (int wheel = 0; wheel < std::ssize(signs_); ++wheel) {
    Animate(Wheel(wheel) + "_light", Track::Alpha,
            {{start, STRAIGHT, 0},
             {start + FLASH_AT, STRAIGHT, 1},
             {start + DARK_AGAIN_AT, STRAIGHT, 0},
             {start + LIT_AT, STRAIGHT, 1}});
    start += BLINK_STEP;
  }
  co_await Wait(start + LIT_AT);
}
