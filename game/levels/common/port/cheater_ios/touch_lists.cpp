#include "game/levels/common/port/cheater_ios/touch_lists.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* WINDOW = "obj_dialog_cheater_list_full";
constexpr const char* LIST = "obj_dialog_cheater_list";
constexpr const char* THUMB = "spr_dialog_cheater_scroll";
constexpr const char* KEYBOARD = "obj_dialog_cheater_keyboard";
constexpr const char* TYPED = "txt_dialog_cheater_keyboard";
constexpr const char* RESULT = "txt_dialog_cheater_keyboard_info";
const string KEYS = "wnd_cheater_ios_keyboard";

constexpr int ROWS_SEEN = 16;
constexpr double FIRST_ROW = -233, ROW_HEIGHT = 32, ROW_WIDTH = 280, LABEL_X = -110, ROW_FONT = 17;
constexpr double THUMB_TOP = 20, THUMB_WAY = 474;
constexpr std::size_t LONGEST_FILTER = 15;  // characters

constexpr Colour WHITE{1, 1, 1}, GREY{0.5, 0.5, 0.5}, DIMMED{0.3, 0.3, 0.3}, YELLOW{1, 1, 0}, RED{1, 0, 0};
constexpr Colour ROSE{1, 0.7, 0.7}, BLUE{0.7, 0.7, 1}, GREEN{0.7, 1, 0.7};

// The first word that a label holds gives its colour.
using Colours = vector<std::pair<string, Colour>>;
const Colours OF_EVENTS{{"win_", ROSE}, {"opn_", ROSE}, {"vid_", BLUE}, {"clk_", BLUE}, {"use_", GREEN}};
const Colours OF_SCENES{{"mg_", ROSE}, {"ho_", BLUE}};

bool Holds(const string& text, const string& part) { return text.find(part) != string::npos; }

Colour ColourOf(const string& label, const Colours& colours) {
  for (const auto& [word, colour] : colours)
    if (Holds(label, word)) return colour;
  return WHITE;
}

string RowName(const string& kind, int entry) { return "_dialog_cheater_" + kind + "_" + std::to_string(entry); }

}  // namespace

TouchLists::TouchLists(Level& for_level, Assets assets)
    : Executor(for_level),
      assets_(std::move(assets)),
      keyboard_(level, KEYBOARD, KEYS,
                {.type = [this](const string& character) { TypeKey(character); },
                 .backspace = [this] { Backspace(); },
                 .rows = {"1234567890", "qwertyuiop", "asdfghjkl_", "zxcvbnm"}},
                ScreenKeyboard::PLAIN) {
  Set(THUMB, {.dragging = [this] { Scroll(); }});
  Close();
}

void TouchLists::ExecuteEvents(int first, int last) const {
  if (Mark(first, last, DONE_ONLY)) cmn.CallRoomEventHandlers(cmn.GetCurrentRoom());
}

// The three lists

void TouchLists::ListEvents() {
  vector<Row> rows;
  for (int place = 0; place < Count(); ++place)
    if (!IsDone(place))
      rows.push_back({place + 1, Event(place), ColourOf(Event(place), OF_EVENTS),
                      [this, place] { ExecuteEvents(ProgressFind(), place); }});
  ShowList("progress", rows);
  SetShown(KEYBOARD, true);
}

void TouchLists::ListRooms() {
  vector<Row> rows;
  for (const string& room : game.room_names)
    rows.push_back(
        {static_cast<int>(rows.size()) + 1, room, ColourOf(room, OF_SCENES), [this, room] { EnterScene(room); }});
  ShowList("room", rows);
  SetShown(KEYBOARD, false);
}

void TouchLists::ListActions(const vector<TouchAction>& actions) {
  vector<Row> rows;
  for (const auto& [label, act] : actions)
    rows.push_back({static_cast<int>(rows.size()) + 1, label, ColourOf(label, OF_EVENTS), act});
  ShowList("example", rows);
}

// The window

void TouchLists::ShowList(const string& kind, const vector<Row>& rows) {
  Create(LIST, Kind::Group, {.y = FIRST_ROW});
  Attach(LIST, "obj_dialog_cheater_full");
  int count = 0;
  for (const Row& row : rows) AddRow(kind, row, ++count);
  scroll_ratio_ = std::max(0, count - ROWS_SEEN) * ROW_HEIGHT / THUMB_WAY;
  Set(THUMB, {.y = 0});
  SetShown("obj_dialog_cheater_scroll_full", scroll_ratio_ > 0);
  SetShown(WINDOW, true);
}

void TouchLists::AddRow(const string& kind, const Row& row, int number) {
  const string own = RowName(kind, row.entry), group = "obj" + own;
  const auto tap = [this, act = row.tap] {
    act();
    Close();
  };
  Create(group, Kind::Group, {.y = ROW_HEIGHT * (number - 1)});
  Create("spr" + own, Kind::Picture,
         {.colour = Holds(row.label, "win_") ? ROSE
                    : number % 2             ? WHITE
                                             : GREY,
          .input = true,
          .width = ROW_WIDTH,
          .height = ROW_HEIGHT,
          .picture = assets_.folder + "back_list",
          .press = tap});
  Create("txt" + own, Kind::Text,
         {.x = LABEL_X,
          .z = 1,
          .colour = row.colour,
          .raw_text = row.label,
          .font = assets_.folder + "font",
          .font_size = ROW_FONT,
          .align = Align::Left});
  Attach(group, LIST);
  for (const char* part : {"spr", "txt"}) Attach(part + own, group);
}

void TouchLists::Close() {
  Filter("");
  SetShown(WINDOW, false);
  SetShown(KEYBOARD, false);
  scroll_ratio_ = 0;
}

void TouchLists::Scroll() const {
  const double y = std::clamp(scene.Pointer().y - THUMB_TOP, 0.0, THUMB_WAY);
  Set(THUMB, {.x = 0, .y = y});
  Set(LIST, {.y = FIRST_ROW - y * scroll_ratio_});
}

void TouchLists::SetShown(const string& window, bool shown) const {
  Set(window, {.alpha = shown ? 1 : 0, .visible = shown, .input = shown, .active = shown});
}

// The filter

void TouchLists::TypeKey(const string& character) {
  last_key_ = KEYS + "_" + character;
  engine.sounds.Play(assets_.key_sound, engine::SFX);
  if (const string typed = Get(TYPED).text.id; typed.size() < LONGEST_FILTER) Filter(typed + character);
}

void TouchLists::Backspace() {
  engine.sounds.Play(assets_.key_sound, engine::SFX);
  if (!last_key_.empty()) keyboard_.Flash(last_key_);
  string typed = Get(TYPED).text.id;
  if (!typed.empty()) typed.pop_back();
  Filter(typed);
}

// Where nothing is found, nothing is dimmed.
void TouchLists::Filter(const string& typed) const {
  int found = 0;
  for (int place = 0; place < Count(); ++place) found += !IsDone(place) && Holds(Event(place), typed);
  for (int place = 0; place < Count(); ++place)
    if (const string row = "obj" + RowName("progress", place + 1); Exists(row))
      Set(row, {.colour = found == 0 || Holds(Event(place), typed) ? WHITE : DIMMED});

  Set(TYPED, {.raw_text = typed});
  if (typed.empty()) return Set(RESULT, {.colour = YELLOW, .raw_text = ""});
  Set(RESULT, {.colour = found ? YELLOW : RED, .raw_text = found ? "Found: " + std::to_string(found) : "Not Found"});
}
