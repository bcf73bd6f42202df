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

constexpr const char *OVERLAY = "obj_cashbox_clk_combination_zoom", *PLATE = "obj_cashbox_combination_mmg";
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

void CodeWheels::OfferZoom() {
  Place();
  ld.mmgZoomInit(EVENT,
                 {.anim_open_func = [this] { return Zoom(true); }, .anim_close_func = [this] { return Zoom(false); }});
}

Script CodeWheels::Zoom(bool in) {
  const Object& lock = Get(ZONE);
  if (in) Set(PLATE, {.x = lock.x, .y = lock.y, .scale = PLATE_ON_BOX, .angle = lock.angle});
  Fade(OVERLAY, in ? 1 : 0, ZOOM_TIME, SLOWING_DOWN);
  Turn(PLATE, in ? 0 : lock.angle, ZOOM_TIME, SLOWING_DOWN);
  Move(PLATE, in ? PLATE_AT : Point{lock.x, lock.y}, ZOOM_TIME, SLOWING_DOWN);
  co_await Grow(PLATE, in ? 1 : PLATE_ON_BOX, ZOOM_TIME, SLOWING_DOWN);
}

Script CodeWheels::Celebrate() {
  co_await WheelLock::Celebrate();
  ld.mmgZoomShow(EVENT);
  co_await Wait(ZOOM_TIME);
}

void CodeWheels::Hint() const { Get(OVERLAY).input ? WheelLock::Hint() : ld.HintShowAnm(ZONE); }

}  // namespace circussquare
