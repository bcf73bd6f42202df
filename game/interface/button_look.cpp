#include "game/interface/button_look.h"

namespace {

constexpr double BEYOND_THE_EDGE = 213;  // points
constexpr double SLIDE_TIME = 0.4;

}  // namespace

ButtonLook::ButtonLook(Widget& button, Edge edge, Handler click)
    : WidgetLook(button, edge), zone("obj_" + button.name) {
  Set(zone, {.press = click});
}

Script ButtonLook::ShowAnim() {
  const bool on_its_way_out = scene.IsAnimated(root, Track::X);
  const double from = on_its_way_out ? Get(root).x : EdgeX() + BEYOND_THE_EDGE;
  co_await Animate(root, Track::X, {{0, STRAIGHT, from}, {SLIDE_TIME, SLOWING_DOWN, EdgeX()}});
}

Script ButtonLook::HideAnim() {
  co_await Animate(root, Track::X, {{0, STRAIGHT, Get(root).x}, {SLIDE_TIME, SPEEDING_UP, EdgeX() + BEYOND_THE_EDGE}});
}
