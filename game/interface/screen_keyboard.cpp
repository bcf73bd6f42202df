#include "game/interface/screen_keyboard.h"

#include "engine/utf8.h"
#include "game/shared/level.h"

namespace {

constexpr double KEY_STEP = 56, KEY_SIZE = 52, KEY_CORNER = 12, KEY_FONT = 24, WORD_FONT = 15;
constexpr double FLASH = 0.3, PRESSED = 0.6;  // seconds, and the grey in their middle
const string PICTURES = "assets/interface/resources/";

string LabelOf(const string& key) { return "txt_" + (key.starts_with("spr_") ? GetObjectName(key) : key); }

}  // namespace

ScreenKeyboard::ScreenKeyboard(Level& for_level, const string& panel, const string& prefix, Keys keys, Style style)
    : ScreenKeyboard(for_level, panel, style) {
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

void ScreenKeyboard::AddKey(const string& key, const string& label, Rect place, Callback act) {
  const auto press = [this, key, act] {
    if (style_ == ORNATE) ld.SoundSfx("aud_click_menu");
    Flash(key);
    act();
  };
  Create(key, Kind::Picture,
         {.x = place.x, .y = place.y, .width = place.w, .height = place.h, .input = true, .press = press});
  scene.Tell(key, {.look = engine::Look::Plain});
  Create(LabelOf(key), Kind::Text, {.z = 1, .colour = Colour{0, 0, 0}});
  Attach(key, panel_);
  Attach(LabelOf(key), key);
  if (style_ == ORNATE) Adorn(key);
  SetLabel(key, label);
}

void ScreenKeyboard::Adorn(const string& key) const {
  const string glow = "spr_" + key + "_focus";
  Set(key, {.picture = PICTURES + "button"});
  Create(glow, Kind::Picture,
         {.alpha = 0, .width = Get(key).width, .height = Get(key).height, .picture = PICTURES + "button_light"});
  for (const string& part : {key, glow}) scene.Tell(part, {.corner = KEY_CORNER});
  Attach(glow, key);
  ld.SetButtonTextColor({LabelOf(key)});
  interface.LightOnHover(key, {.glows = {glow}, .label = LabelOf(key)});
}

void ScreenKeyboard::SetLabel(const string& key, const string& label) const {
  Set(LabelOf(key), {.raw_text = label, .font_size = engine::Characters(label).size() == 1 ? KEY_FONT : WORD_FONT});
}

void ScreenKeyboard::Flash(const string& key) const {
  Animate(key, Track::Colour,
          {{0, STRAIGHT, 1, 1, 1}, {FLASH / 2, STRAIGHT, PRESSED, PRESSED, PRESSED}, {FLASH, STRAIGHT, 1, 1, 1}});
}
