#include "game/interface/button_look.h"

namespace {

constexpr double MOVE_ANIM_POS_X_BEG = 213;  // points, from beyond the edge
constexpr double MOVE_ANIM_TIME = 0.4;

}  // namespace

ButtonLook::ButtonLook(Widget& button, Edge edge, Handler click)
    : WidgetLook(button, edge), zone("obj_" + button.name) {
  Set(zone, {.press = click});
}

Script ButtonLook::ShowAnim() {
  const bool on_its_way_out = scene.IsAnimated(root, Track::X);
  const double from = on_its_way_out ? Get(root).x : EdgeX() + MOVE_ANIM_POS_X_BEG;
  co_await Animate(root, Track::X, {{0, STRAIGHT, from}, {MOVE_ANIM_TIME, SLOWING_DOWN, EdgeX()}});
}

Script ButtonLook::HideAnim() {
  co_await Animate(root, Track::X,
                   {{0, STRAIGHT, Get(root).x}, {MOVE_ANIM_TIME, SPEEDING_UP, EdgeX() + MOVE_ANIM_POS_X_BEG}});
}
