#include "game/interface/button_look.h"

namespace {

constexpr double SLIDE = 213;  // points, from beyond the edge
constexpr double SLIDE_TIME = 0.4;

}  // namespace

ButtonLook::ButtonLook(Widget& button, Edge edge, Handler click)
    : WidgetLook(button, edge), zone("obj_" + button.name) {
  Set(zone, {.press = click});
}

Script ButtonLook::ShowAnim() {
  co_await Animate(root, Track::X, {{0, STRAIGHT, EdgeX() + SLIDE}, {SLIDE_TIME, SLOWING_DOWN, EdgeX()}});
}

Script ButtonLook::HideAnim() {
  co_await Animate(root, Track::X, {{0, STRAIGHT, Get(root).x}, {SLIDE_TIME, SPEEDING_UP, EdgeX() + SLIDE}});
}
