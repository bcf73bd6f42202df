#include "game/interface/int_dialog_character_impl.h"

#include "game/shared/interface/int_dialog_character.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr Frame WINDOW{.width = {.corner = 87, .least = 600, .greatest = 600},
                       .height = {.corner = 63, .least = 300, .greatest = 300}};
constexpr double FONT = 22, SMALLEST_FONT = 8;
constexpr double PHRASE_HEIGHT = 100;  // the font shrinks until the phrase fits
constexpr double PHRASE_FADE = 0.4;    // seconds, out and in again
constexpr int CHOICES = 3;

constexpr const char* PHRASE = "txt_int_dialog_character";
constexpr const char* PHRASE_GROUP = "obj_int_dialog_character";

}  // namespace

int_dialog_character_impl::int_dialog_character_impl(int_dialog_character& dialog) : PresenterLook(dialog) {
  interface.FrameGridSet("int_dialog_character", WINDOW, 0, 0);
  Set("obj_int_dialog_character_input", {.press = [&dialog] { dialog.ContinueClick(); }});
  for (int i = 1; i <= CHOICES; ++i) {
    const string choice = "spr_int_dialog_character_choise_" + std::to_string(i);
    interface.LightOnHover(choice, {.glows = {choice + "_focus"}});
  }
}

void int_dialog_character_impl::FirstPhrase(const string& text_id) {
  scene.StopAnimation(PHRASE_GROUP, Track::Alpha);
  Set(PHRASE_GROUP, {.alpha = 1});
  Write(text_id);
}

Script int_dialog_character_impl::NextPhrase(string text_id) {
  const bool same = Text(text_id) == Text(Get(PHRASE).text.id);
  if (!same) co_await Glow(PHRASE_GROUP, false, PHRASE_FADE);
  Set(PHRASE, {.font_size = FONT});
  Write(text_id);
  co_await Glow(PHRASE_GROUP, true, PHRASE_FADE);
}

void int_dialog_character_impl::Write(const string& text_id) {
  Set(PHRASE, {.text = text_id});
  while (Get(PHRASE).height > PHRASE_HEIGHT && Get(PHRASE).text.size > SMALLEST_FONT)
    Set(PHRASE, {.font_size = Get(PHRASE).text.size - 1});
}
