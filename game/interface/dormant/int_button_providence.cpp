#include "game/interface/dormant/int_button_providence.h"

#include "game/shared/level.h"

namespace {
constexpr double FADE_TIME = 0.6;  // seconds
constexpr const char* BUTTON = "obj_int_button_providence";
}  // namespace

int_button_providence::int_button_providence(Level& for_level)
    : Widget(for_level, NAME), look_(*this, FADE_TIME, SLOWING_DOWN) {
  interface.LightOnHover(BUTTON, {.glows = {"spr_int_button_providence_focus"}});
  // The mode binds the click that ends it, and this one again.
  Set(BUTTON, {.press = [this] { MouseDown(); }});
}

void int_button_providence::MouseDown() {
  Trace(" click int_button_providence");
  ld.StartProvidence();
}
