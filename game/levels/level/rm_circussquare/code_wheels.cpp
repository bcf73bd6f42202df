#include "game/levels/level/rm_circussquare/code_wheels.h"

#include "game/shared/level.h"

namespace circussquare {
namespace {

const Combination CASH_BOX{.wheels = "obj_cashbox_numbercrop_",
                           .start = {4, 1, 2, 4, 1},
                           .code = {2, 1, 4, 5, 3},
                           .first_sign_y = 236,
                           .sign_height = 131,
                           .turn_sound = "aud_clk_combination_circussquare",
                           .win_sound = "aud_cashbox_true_circussquare"};

constexpr const char* PLATE = "obj_cashbox_combination_mmg";
constexpr Point PLATE_AT{0, 25};
constexpr double PLATE_ON_BOX = 0.5;  // scale
constexpr double ZOOM_TIME = 0.5;     // seconds

}  // namespace

CodeWheels::CodeWheels(Level& l, Callback won) : WheelLock(l, CASH_BOX, std::move(won)) {}

void CodeWheels::Place() const {
  WheelLock::Place();
  for (std::size_t wheel = 0; wheel < signs_.size(); ++wheel)
    Set("spr_cashbox_number_" + std::to_string(wheel + 1),
        {.picture = "assets/levels/level/rm_circussquare/zz_cashbox/wheel_symbol_" + std::to_string(signs_[wheel])});
}

Script CodeWheels::ZoomIn() {
  if (std::exchange(opened_, true)) co_return;  // a click beside the plate, on the lock below it
  Locked lock(ld);
  Place();
  co_await Zoom(true);
  Set(PLATE, {.input = true});
}

Script CodeWheels::ZoomOut() {
  opened_ = false;
  Set(PLATE, {.input = false});
  co_await Zoom(false);
}

Ending CodeWheels::Zoom(bool in) const {
  const Object& lock = Get(ZONE);
  if (in) Set(PLATE, {.x = lock.x, .y = lock.y, .scale = PLATE_ON_BOX, .angle = lock.angle, .alpha = 0});
  Turn(PLATE, in ? 0 : lock.angle, ZOOM_TIME, SLOWING_DOWN);
  Fade(PLATE, in ? 1 : 0, ZOOM_TIME, SLOWING_DOWN);
  Move(PLATE, in ? PLATE_AT : Point{lock.x, lock.y}, ZOOM_TIME, SLOWING_DOWN);
  return Grow(PLATE, in ? 1 : PLATE_ON_BOX, ZOOM_TIME, SLOWING_DOWN);
}

void CodeWheels::PutAway() {
  opened_ = false;
  Set(PLATE, {.alpha = 0, .input = false});
}

Script CodeWheels::Celebrate() {
  co_await WheelLock::Celebrate();
  co_await ZoomOut();
}

void CodeWheels::Hint() const { opened_ ? WheelLock::Hint() : ld.HintShowAnm(ZONE); }

}  // namespace circussquare
