#include "game/interface/screen_keyboard.h"

#include "engine/utf8.h"
#include "game/shared/level.h"

namespace {

constexpr double KEY_STEP = 56, KEY_SIZE = 52, KEY_CORNER = 12, KEY_FONT = 24, WORD_FONT = 15;
constexpr double FLASH = 0.3, PRESSED = 0.6;  // seconds, and the grey in their middle
const string PICTURES = "assets/interface/resources/";

}  // namespace

ScreenKeyboard::ScreenKeyboard(Level& for_level, const string& panel, const string& prefix, Keys keys)
    : Stagehand(for_level), panel_(panel) {
  // Backspace is one more column, beside the others.
  const auto columns = static_cast<double>(engine::Characters(keys.rows.front()).size());
  const auto rows = static_cast<double>(keys.rows.size());
  const Point first{-columns * KEY_STEP / 2, (1 - rows) * KEY_STEP / 2};
  Point at = first;
  for (const string& row : keys.rows) {
    for (const string& character : engine::Characters(row)) {
      AddKey(prefix + "_" + character, character == " " ? Text("str_keyboard_space") : character,
             {at.x, at.y, KEY_SIZE, KEY_SIZE}, [type = keys.type, character] { type(character); });
      at.x += KEY_STEP;
    }
    at = {first.x, at.y + KEY_STEP};
  }
  AddKey(prefix + "_backspace", Text("str_keyboard_backspace"),
         {-first.x, 0, KEY_SIZE, KEY_SIZE + (rows - 1) * KEY_STEP}, keys.backspace);
}

// `place`: its middle and its size
void ScreenKeyboard::AddKey(const string& key, const string& label, Rect place, Callback act) {
  const string text = "txt_" + key, glow = "spr_" + key + "_focus";
  const auto press = [this, key, act] {
    ld.SoundSfx("aud_click_menu");
    Animate(key, Track::Colour,
            {{0, STRAIGHT, 1, 1, 1}, {FLASH / 2, STRAIGHT, PRESSED, PRESSED, PRESSED}, {FLASH, STRAIGHT, 1, 1, 1}});
    act();
  };
  Create(key, Kind::Picture,
         {.x = place.x, .y = place.y, .input = true, .picture = PICTURES + "button", .press = press});
  Create(glow, Kind::Picture, {.alpha = 0, .picture = PICTURES + "button_light"});
  for (const string& part : {key, glow}) {
    Set(part, {.width = place.w, .height = place.h});
    scene.Tell(part, {.corner = KEY_CORNER});
  }
  Create(text, Kind::Text, {.raw_text = label});
  ld.SetButtonTextColor({text});
  Set(text, {.font_size = engine::Characters(label).size() == 1 ? KEY_FONT : WORD_FONT});
  Attach(key, panel_);
  Attach(glow, key);
  Attach(text, key);
  interface.LightOnHover(key, {.glows = {glow}, .label = text});
}
