#include "game/shared/interface/int_button_menu.h"

#include "game/levels/common/common_impl.h"

int_button_menu::int_button_menu(Level& for_level)
    : Widget(for_level, NAME, SHOWN), look_(*this, WidgetLook::RIGHT, [this] { MouseDown(); }) {
  look_.LightsUp({.label = "txt_int_button_menu", .sound = "aud_guidance"});
}

void int_button_menu::MouseDown() {
  ld.SoundSfx("aud_click_menu");
  engine.messages.Send(Event_ButtonMenu_Click);
}
