#include "game/interface/sliding_look.h"

SlidingLook::SlidingLook(Widget& widget, const Slide& way) : WidgetLook(widget), slide(way) { ForceHide(); }

Script SlidingLook::ShowAnim() {
  const double y = Get(root).y, start = slide.pause;
  co_await Animate(root, Track::Y,
                   {{0, STRAIGHT, y}, {start, STRAIGHT, y}, {start + slide.seconds, slide.up, slide.shown_y}});
}

Script SlidingLook::HideAnim() {
  const double y = Get(root).y, end = slide.seconds;
  co_await Animate(
      root, Track::Y,
      {{0, STRAIGHT, y}, {end, slide.down, slide.hidden_y}, {end + slide.pause, STRAIGHT, slide.hidden_y}});
}

void SlidingLook::ShowAtOnce() {
  scene.StopAnimation(root, Track::Y);
  Set(root, {.y = slide.shown_y});
}

void SlidingLook::ForceHide() {
  scene.StopAnimation(root, Track::Y);
  Set(root, {.y = slide.hidden_y});
}
