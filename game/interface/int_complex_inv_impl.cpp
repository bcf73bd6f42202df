#include "game/interface/int_complex_inv_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double ZOOM_TIME = 0.5, GLOW_TIME = 0.5;  // seconds
constexpr Rect VIEW{-683, -384, 1366, 768};
constexpr Point FIRST_SLOT{-264, 384};  // seen from the middle of the screen

}  // namespace

int_complex_inv_impl::int_complex_inv_impl(int_complex_inv& window) : WidgetLook(window) {
  const Handler close = [&window] { window.StepBack(); };
  for (const char* control :
       {"btn_int_complex_inv_impl_close", "obj_int_complex_inv_impl_exit", "spr_int_complex_inv_impl_back"})
    Set(control, {.press = close});
  interface.LightOnHover("btn_int_complex_inv_impl_close", {.seconds = GLOW_TIME});
  interface.LightOnHover("obj_int_complex_inv_impl_exit", {.cursor = CURSOR_DOWN, .seconds = GLOW_TIME});
}

void int_complex_inv_impl::Take(const string& view) {
  view_ = view;
  Set(view, {.x = 0, .y = 0, .visible = true, .input = false, .active = true, .crop = VIEW});
  Attach(view, root);
}

Script int_complex_inv_impl::ShowAnim() {
  const Point slot = SlotOfItem();
  Animate(view_, Track::Scale, {{0, STRAIGHT, 0}, {ZOOM_TIME, SLOWING_DOWN, 1}});
  Animate(view_, Track::Position, {{0, STRAIGHT, slot.x, slot.y}, {ZOOM_TIME, SLOWING_DOWN, 0, 0}});
  co_await Animate(root, Track::Alpha, {{0, STRAIGHT, 0}, {ZOOM_TIME, SOFT, 1}});
}

Script int_complex_inv_impl::HideAnim() {
  const Point slot = SlotOfItem();
  Grow(view_, 0, ZOOM_TIME, SLOWING_DOWN);
  Move(view_, slot, ZOOM_TIME, SLOWING_DOWN);
  co_await Fade(root, 0, ZOOM_TIME, SOFT);
}

// An item that has left the bar has no slot any more.
Point int_complex_inv_impl::SlotOfItem() const {
  const string slot = SlotStrip::SlotOf(int_inventory::NAME, "inv_" + StringDivide(view_).back());
  return Exists(slot) ? FIRST_SLOT + Point{Get(slot).x, 0} : Point{0, FIRST_SLOT.y};
}
