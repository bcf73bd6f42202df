// The hint button in another place, or with a figure that moves while it charges.
#include "game/shared/interface/int_button_hint.h"

namespace {

constexpr const char* PLACE = "obj_int_button_hint_impl";
constexpr const char* BUTTON = "obj_int_button_hint";
constexpr const char* PLATE = "spr_int_button_hint_plate";
constexpr const char* FIGURE = "obj_vid_int_button_hint_reload";

}  // namespace

void int_button_hint::StartAnimReload(ReloadLook how) {
  if (how == ReloadLook::Leaping) {
    // The figure turns and moves for the same half second, and its path ends where it began, at
    // 58, -77.
    Set(BUTTON, {.x = -15, .y = 32});
    Animate(FIGURE, Track::Angle, {{0, SOFT, -4.25}, {0.5, SOFT, 0}});
    Animate(
        FIGURE, Track::Position,
        {{0, SPEEDING_UP, 58, -77}, {0.15, STRAIGHT, -7, -96}, {0.3, SPEEDING_UP, -67, -71}, {0.5, STRAIGHT, 58, -77}});
  }
  if (how == ReloadLook::Floating) {
    Set(BUTTON, {.x = 2});
    // Sways between 30 and 34 within two seconds; the first and last keys are both 32, so that a
    // repeat joins without a jump.
    Animate(BUTTON, Track::Y, {{0, SOFT, 32}, {0.5, SOFT, 30}, {1.5, SOFT, 34}, {2, SOFT, 32}}, true);
  }
}

void int_button_hint::ChangeParams(const Params& params) {
  // An x left out keeps the present one, while y and back are set each time. With a margin of 50,
  // an x of 100 becomes 50.
  if (params.x) Set(PLACE, {.x = *params.x - engine.device.WideMargin()});
  Set(PLACE, {.y = params.y});
  Set(PLATE, {.visible = params.back});
  if (params.hardcore) look.SetHardcore(*params.hardcore);
}
