#include "game/interface/int_inventory_impl.h"

#include <algorithm>
#include <numbers>

#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double FLY_TIME = 0.5;
constexpr double ITEM_SIZE = 72;  // a thing at the end of its flight
constexpr Rect BODY_WITHOUT_AUTOHIDE{-374, -22, 742, 102};

constexpr const char* BODY = "spr_int_inventory";
constexpr const char *TAB = "spr_int_inventory_tab", *TAB_ARROW = "spr_int_inventory_tab_arrow";
constexpr const char* FAIRIES = "obj_int_inventory_fairy";

}  // namespace

int_inventory_impl::int_inventory_impl(int_inventory& bar) : SlidingLook(bar, INVENTORY_SLIDE) {
  Set(BODY, {.press = [this, &bar] {
        if (!bar.IsOpen() || !IsSliding()) bar.Show(true);
      }});
}

Script int_inventory_impl::ShowAnim() {
  FairyAnimLoop();
  Set(TAB_ARROW, {.angle = std::numbers::pi});
  co_await SlidingLook::ShowAnim();
}

Script int_inventory_impl::HideAnim() {
  FairyAnimLoop();
  Set(TAB_ARROW, {.angle = 0});
  co_await SlidingLook::HideAnim();
}

// They carry the bar, and finish their round when it has arrived.
Script int_inventory_impl::FairyAnimLoop() {
  if (!has_fairies) co_return;
  Set(FAIRIES, {.visible = true, .active = true});
  do {
    Play("anm_int_inventory_fairy_right", "DoAnim");
    co_await Play("anm_int_inventory_fairy_left", "DoAnim");
  } while (IsSliding());
  Set(FAIRIES, {.visible = false, .active = false});
}

void int_inventory_impl::Change_Inputrect(bool autohide) {
  Set(BODY, {.input_rect = autohide ? WHOLE : BODY_WITHOUT_AUTOHIDE});
  Set(TAB, {.visible = autohide});
}

Script int_inventory_impl::ItemFlyAnim(string carrier, string thing, Point to) {
  // The carrier takes the place and the turn of the thing, which keeps its own.
  const Point from = scene.InFrameOf(thing, InterfaceWidget_Top_Name);
  const double turn = scene.AngleInFrameOf(thing, InterfaceWidget_Top_Name) - Get(thing).angle;
  Create(carrier, Kind::Group, {.x = from.x, .y = from.y, .angle = turn, .input = false});
  Attach(carrier, InterfaceWidget_Top_Name);
  Attach(thing, carrier);
  Set(thing, {.x = 0, .y = 0});

  const Object& look = Get(thing);
  const double size = std::max({ITEM_SIZE, look.width * look.scale_x, look.height * look.scale_y});
  const Point slot = scene.FromScreen(to, InterfaceWidget_Top_Name);
  Animate(carrier, Track::X, {{0, STRAIGHT, from.x}, {FLY_TIME, SLOWING_DOWN, slot.x}});
  Animate(carrier, Track::Y, {{0, STRAIGHT, from.y}, {FLY_TIME, SPEEDING_UP, slot.y}});
  co_await Grow(carrier, ITEM_SIZE / size, FLY_TIME, SPEEDING_UP);
}
