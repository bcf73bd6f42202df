/*
 * Writes the current player's name into the diary, fades it in and then offers its tutorial. Show
 * sets the name each time, so a change of player is seen at the next opening.
 */
#include "game/interface/dormant/int_diary.h"

#include "game/shared/level.h"

namespace {

constexpr double SHOW_ANIM_TIME = 0.5;  // seconds
constexpr double FONT = 24, SMALLEST_FONT = 8, NAME_WIDTH = 114;

constexpr const char* CLOSE = "spr_int_diary_btn_close";
constexpr const char* PLAYER_NAME = "txt_diary_markdetective_name";

}  // namespace

int_diary::int_diary(Level& for_level) : Widget(for_level, NAME), look_(*this, SHOW_ANIM_TIME, SOFT) {
  interface.LightOnHover(CLOSE, {.glows = {"spr_int_diary_btn_close_light"}, .sound = "aud_guidance"});
  Set(CLOSE, {.press = [this] { Hide(); }});
}

Script int_diary::Show() {
  double size = FONT;
  // Tries sizes from 24 down to 8 until the name is at most 114 wide.
  do Set(PLAYER_NAME, {.raw_text = engine.profiles.Current(), .font_size = size});
  while (Get(PLAYER_NAME).width > NAME_WIDTH && --size >= SMALLEST_FONT);
  co_await Appear();
  level.OfferTutorial("tutorial_diary");
}

void int_diary::Hide() {
  ld.SoundSfx("aud_click_menu");
  Vanish();
}
