#include "game/levels/common/cursors.h"

#include "game/levels/common/dormant/companion.h"
#include "game/shared/level.h"

namespace {

constexpr const char* BUTTON_FONT = "assets/fonts/georgia";
enum SystemShape { NONE = 0, ARROW = 2, HAND = 4, FOUR_WAY = 10 };

}  // namespace

void Cursors::LoadStandardCursors() {
  const string path = "assets/cursors/cursor";
  // In the order of their ids
  engine.cursors.list = {
      {"", NONE},
      {path, ARROW},
      {path + "_loupe", FOUR_WAY},
      {path + "_get", HAND},
      {path + "_hand", HAND},
      {path + "_use", HAND},
      {path + "_down", FOUR_WAY},
      {path + "_up", FOUR_WAY},
      {path + "_left", FOUR_WAY},
      {path + "_right", FOUR_WAY},
      {path + "_lock", ARROW},
      {path + "_talk", HAND},
  };
}

void Cursors::LoadCompanionCursors() {
  auto& list = engine.cursors.list;
  list.resize(CURSOR_SIMON_USE);
  const string path = "assets/cursors/cursor";
  for (const string character : {"", "2", "3"}) {
    list.push_back({path + "_simon" + character + "_use", HAND});
    list.push_back({path + "_gs" + character + "_static", ARROW});
    list.push_back({path + "_gs" + character, HAND});
  }
}

int Cursors::OfTheCompanionNow(int cursor) const {
  if (cursor < CURSOR_SIMON_USE || cursor > CURSOR_SIMON_HOWER) return cursor;
  const int shape = cursor - CURSOR_SIMON_USE;
  if (prg.current == "std" && ld.IsNow(companion::MOUSE_TIME)) return CURSOR_HELPER2 + shape;
  if (prg.current == "ext" && ld.IsNow(companion::FAIRY_TIME)) return CURSOR_HELPER3 + shape;
  return cursor;
}

void Cursors::SetCursor(int cursor) {
  cursor_ = cursor;
  engine.cursors.shown = hidden_ ? CURSOR_NULL : cursor;
}

void Cursors::HideCursor(bool hidden) {
  hidden_ = hidden;
  SetCursor(cursor_);
}

void Cursors::ShCur(int cursor) {
  const bool tells = profile.gamemode != CUSTOM || profile.gamemode_custom.cursor;
  SetCursor(tells ? OfTheCompanionNow(cursor) : CURSOR_DEFAULT);
}

void Cursors::SetButtonTextColor(const vector<string>& texts, const ButtonText& look) {
  int missing = 0;
  for (const string& text : texts) {
    if (!Exists(text)) {
      ++missing;
      continue;
    }
    Set(text, {.colour = look.colour.value_or(ButtonTextColorLeave())});
    const auto size = look.own_sizes.contains(text) ? look.own_sizes.at(text) : look.size;
    if (size) Set(text, {.font = BUTTON_FONT, .font_size = size});
    if (look.outline) Set(text, {.outline = look.outline, .outline_colour = look.outline_colour});
  }
  if (missing) Trace("Error: SetButtonTextColor missing " + std::to_string(missing) + " object(s) in list");
}
