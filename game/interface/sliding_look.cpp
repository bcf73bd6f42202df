#include "game/interface/sliding_look.h"

SlidingLook::SlidingLook(Widget& widget, const Slide& slide) : WidgetLook(widget), slide_(slide) { HideAtOnce(); }

Script SlidingLook::ShowAnim() {
  co_await Animate(root, Track::Y, {{0, STRAIGHT, Get(root).y}, {slide_.seconds, slide_.up, slide_.shown_y}});
}

Script SlidingLook::HideAnim() {
  co_await Animate(root, Track::Y, {{0, STRAIGHT, Get(root).y}, {slide_.seconds, slide_.down, slide_.hidden_y}});
}

void SlidingLook::ShowAtOnce() {
  scene.StopAnimation(root, Track::Y);
  Set(root, {.y = slide_.shown_y});
}

void SlidingLook::HideAtOnce() {
  scene.StopAnimation(root, Track::Y);
  Set(root, {.y = slide_.hidden_y});
}
