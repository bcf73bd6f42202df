#include "game/interface/dialogs/add_profile_dialog.h"

#include <algorithm>

#include "engine/utf8.h"

namespace {

constexpr std::size_t LONGEST_NAME = 10;  // characters
const std::map<string, string> SUGGESTED_NAMES{{"en", "PLAYER"}, {"fr", "JOUEUR"}, {"de", "SPIELER"}};

constexpr const char* KEY_ROWS[] = {"1234567890", "qwertyuiop", "asdfghjkl'", "zxcvbnm-. "};
constexpr Point FIRST_KEY{-270, -66};
constexpr double KEY_STEP = 60, KEY_SIZE = 54, KEY_CORNER = 12, KEY_FONT = 24, SPACE_FONT = 16;
constexpr double FLASH = 0.3;  // seconds
constexpr Colour PRESSED{0.6, 0.6, 0.6};

constexpr const char* KEY_PICTURE = "assets/interface/resources/button";
constexpr const char* KEY_LIGHT = "assets/interface/resources/button_light";
constexpr const char* KEYBOARD = "wnd_dialog_addprofile_keyboard";
constexpr const char* NAME = "txt_dialog_addprofile_name";
constexpr const char* CARET = "txt_dialog_addprofile_caret";
constexpr double CARET_GAP = 4;

string Capital(const string& character) {
  return character.size() == 1 ? string(1, static_cast<char>(std::toupper(character[0]))) : character;
}

}  // namespace

AddProfileDialog::AddProfileDialog(Level& for_level) : DialogWindow(for_level, "addprofile") {
  LayKeyboard();
  BindButton("dialog_addprofile_backspace", "backspace");
  keyboard_.push_back(engine.messages.Subscribe(engine::message::TYPED, [this](const engine::Parameters& p) {
    if (TakesKeys()) Type(Read(p, "text").Text());
  }));
  keyboard_.push_back(engine.messages.Subscribe(engine::message::KEY, [this](const engine::Parameters& p) {
    const string key = Read(p, "key").Text();
    if (!TakesKeys()) return;
    if (key == "enter") AddPlayer();
    if (key == "backspace") Backspace();
  }));
}

void AddProfileDialog::LayKeyboard() {
  Point place = FIRST_KEY;
  for (const char* row : KEY_ROWS) {
    for (const string& character : engine::Characters(row)) {
      const string key = "dialog_addprofile_key_" + character, label = "txt_" + key, glow = "spr_" + key + "_focus";
      Create(
          key, Kind::Group,
          {.x = place.x, .y = place.y, .input = true, .width = KEY_SIZE, .height = KEY_SIZE, .picture = KEY_PICTURE});
      scene.Tell(key, {.corner = KEY_CORNER});
      Create(glow, Kind::Picture, {.alpha = 0, .width = KEY_SIZE, .height = KEY_SIZE, .picture = KEY_LIGHT});
      scene.Tell(glow, {.corner = KEY_CORNER});
      Create(label, Kind::Text, {.raw_text = character == " " ? "space" : character});
      Attach(key, KEYBOARD);
      Attach(glow, key);
      Attach(label, key);
      BindButton(key, "key", character);
      Set(label, {.font_size = character == " " ? SPACE_FONT : KEY_FONT});
      place.x += KEY_STEP;
    }
    place = {FIRST_KEY.x, place.y + KEY_STEP};
  }
}

void AddProfileDialog::Open(const string& mode) {
  Trace("A name is asked for: " + mode);
  is_first_player_ = mode == "new";
  name_ = SUGGESTED_NAMES.at(SUGGESTED_NAMES.contains(port.ios_lang()) ? port.ios_lang() : "en");
  is_suggested_ = true;
  ShowName();
  ShowButtons(is_first_player_ ? vector<string>{"center"} : vector<string>{"left", "right"});
  if (port.inDevices()) engine.phone.Report(REPORT_NAME_ASKED);
}

void AddProfileDialog::ButtonMouseDown(const string& button, const string& character) {
  if (button == "key") {
    Flash("dialog_addprofile_key_" + character);
    Type(character);
  } else if (button == "backspace") {
    Flash("dialog_addprofile_backspace");
    Backspace();
  } else if (button == "right") {
    Close();
  } else {
    AddPlayer();
  }
}

void AddProfileDialog::Close() {
  if (!is_first_player_) DialogWindow::Close();
}

void AddProfileDialog::Type(const string& text) {
  if (std::exchange(is_suggested_, false)) name_.clear();
  for (const string& character : engine::Characters(text))
    if (engine::Characters(name_).size() < LONGEST_NAME) name_ += name_.empty() ? Capital(character) : character;
  ShowName();
}

void AddProfileDialog::Backspace() {
  if (std::exchange(is_suggested_, false)) name_.clear();
  if (!name_.empty()) name_.resize(name_.size() - engine::Characters(name_).back().size());
  ShowName();
}

void AddProfileDialog::ShowName() {
  Set(NAME, {.raw_text = name_});
  Set(CARET, {.x = Get(NAME).x + Get(NAME).width / 2 + CARET_GAP});
}

void AddProfileDialog::AddPlayer() {
  const string name = Profiles::ProfileNameTrim(name_);
  if (name.empty()) return cmn.DialogWindowShow("common", "emptyfield");
  const auto is_same = [&](const string& other) { return engine::SameIgnoringCase(name, other); };
  if (std::ranges::any_of(engine.profiles.Names(), is_same)) return cmn.DialogWindowShow("common", "existprofile");

  cmn.ProfileSave();  // of whoever played before
  if (!engine.profiles.Add(name)) return cmn.DialogWindowShow("common", "nosaves");
  cmn.ProfileSet(name, true);
  cmn.dialog.at("profile")->Open("");  // the list lies below
  if (port.inDevices()) engine.phone.Report(REPORT_PROFILE_CREATED, name);
  DialogWindow::Close();
}

void AddProfileDialog::Flash(const string& key) {
  Animate(key, Track::Colour,
          {{0, STRAIGHT, 1, 1, 1}, {FLASH / 2, STRAIGHT, PRESSED.r, PRESSED.g, PRESSED.b}, {FLASH, STRAIGHT, 1, 1, 1}});
}
