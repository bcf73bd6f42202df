#include "game/shared/interface/int_button_map.h"

#include "game/levels/common/common_impl.h"

namespace {

constexpr const char* PADLOCK = "spr_int_button_map_button_lock";
constexpr double PADLOCK_FADE = 0.5;

}  // namespace

int_button_map::int_button_map(Level& for_level)
    : Widget(for_level, NAME, SHOWN), look_(*this, WidgetLook::RIGHT, [this] { MouseDown(); }) {
  look_.LightsUp({.glows = {"spr_int_button_map_focus"}, .label = "txt_int_button_map", .sound = "aud_guidance"});
}

void int_button_map::MouseDown() {
  if (IsLocked()) return ld.ShowBbt(why_locked_);
  engine.messages.Send(Event_ButtonMap_Click);
  ld.SoundSfx("aud_openmap");
}

void int_button_map::Lock(const string& why) {
  why_locked_ = why;
  Attach(PADLOCK, "obj_int_button_map");
  Set(PADLOCK, {.alpha = 0});
  Fade(PADLOCK, 1, PADLOCK_FADE);
}

Script int_button_map::UnLock() {
  why_locked_.clear();
  co_await Fade(PADLOCK, 0, PADLOCK_FADE);
  Detach(PADLOCK);
}
