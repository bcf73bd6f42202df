#include "game/shared/interface/int_window.h"

#include <algorithm>

namespace {

constexpr double SHOW_ANIM_TIME = 0.3;  // seconds
constexpr double BACK_DARKNESS = 0.8;
constexpr double SHADE = 0.1;  // of a covered window's light

constexpr const char* HUB = "int_window_hub";
constexpr const char* BACK = "spr_int_window_blackback";

}  // namespace

int_window::int_window(Level& for_level) : Widget(for_level, NAME) { Set(BACK, {.alpha = 0, .input = true}); }

bool int_window::IsOpen(const string& window) const { return std::ranges::find(open_, window) != open_.end(); }

void int_window::Show(const string& window, const Callback& on_open, Point from, Point to) {
  if (on_open) on_open();
  if (IsOpen(window)) return;

  if (open_.empty()) {
    Settle(SHOWN);
    Fade(BACK, BACK_DARKNESS, SHOW_ANIM_TIME);
  } else {
    Cover(Top());
  }
  open_.push_back(window);
  starts_[window] = from;
  Attach(window, HUB);
  Set(window, {.x = from.x,
               .y = from.y,
               .scale = 0,
               .alpha = 0,
               .colour = Colour{},
               .visible = true,
               .input = false,
               .active = true});
  FlyIn(window, to);
}

void int_window::Hide(const string& window) {
  if (!IsOpen(window)) return;
  const bool was_top = window == Top();
  std::erase(open_, window);
  Set(window, {.input = false});
  FlyOut(window);
  if (open_.empty())
    BrightenBack();
  else if (was_top)
    Uncover(Top());
}

void int_window::Cover(const string& window) {
  Set(window, {.input = false});
  Animate(window, Track::Colour, {{0, STRAIGHT, 1, 1, 1}, {SHOW_ANIM_TIME, STRAIGHT, SHADE, SHADE, SHADE}});
}

void int_window::Uncover(const string& window) {
  Animate(window, Track::Colour, {{0, STRAIGHT, SHADE, SHADE, SHADE}, {SHOW_ANIM_TIME, STRAIGHT, 1, 1, 1}});
  scene.Wait(HUB, SHOW_ANIM_TIME).Then([this, window] { Set(window, {.input = window == Top()}); });
}

// Transparent for the first half of the way, so that a small, crowded window is never seen.
Script int_window::FlyIn(string window, Point to) {
  Move(window, to, SHOW_ANIM_TIME);
  Grow(window, 1, SHOW_ANIM_TIME);
  Animate(window, Track::Alpha,
          {{0, STRAIGHT, 0}, {SHOW_ANIM_TIME / 2, STRAIGHT, 0}, {SHOW_ANIM_TIME, SLOWING_DOWN, 1}});
  co_await scene.Wait(HUB, SHOW_ANIM_TIME);
  if (window == Top()) Set(window, {.input = true});
}

Script int_window::FlyOut(string window) {
  Move(window, starts_[window], SHOW_ANIM_TIME);
  Grow(window, 0, SHOW_ANIM_TIME);
  Fade(window, 0, SHOW_ANIM_TIME / 2, SPEEDING_UP);
  co_await scene.Wait(HUB, SHOW_ANIM_TIME);
  if (!IsOpen(window)) Detach(window);
}

Script int_window::BrightenBack() {
  Fade(BACK, 0, SHOW_ANIM_TIME);
  co_await scene.Wait(HUB, SHOW_ANIM_TIME);
  if (open_.empty()) Settle(HIDDEN);
}
