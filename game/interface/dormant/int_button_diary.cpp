/*
 * Puts a button on the menu button's place for it; a press clicks and calls DiaryShow, which also
 * closes an open diary, so the button keeps no state.
 */
#include "game/interface/dormant/int_button_diary.h"

#include "game/shared/level.h"

namespace {
constexpr const char* BUTTON = "obj_int_button_diary";
}

int_button_diary::int_button_diary(Level& for_level) : Widget(for_level, NAME, SHOWN) {
  interface.LightOnHover(BUTTON, {.glows = {"spr_int_button_diary_focus"}, .sound = "aud_guidance"});
  Set(BUTTON, {.press = [this] {
        ld.SoundSfx("aud_click_menu");
        interface.DiaryShow();
      }});
}

void int_button_diary::Init(double layer) {
  Attach(name, "obj_int_button_menu_button_diary");
  Set(name, {.z = layer});
}
