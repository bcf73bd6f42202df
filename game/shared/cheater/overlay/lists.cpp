#include "game/shared/cheater/overlay/lists.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

const std::map<string, Colour> EVENT_COLOURS{{"use", {1, 0.8, 0.8}},   {"get", {0.8, 1, 0.8}},
                                             {"opn", {0, 0, 0}},       {"win", {0.9, 0.3, 0.9}},
                                             {"mmg", {1, 0.65, 0.65}}, {"dlg", {0, 0.8, 0.8}}};
const std::map<string, Colour> SCENE_COLOURS{{"rm", {1, 0.5, 0.5}}, {"ho", {1, 1, 0.6}}, {"mg", {1, 0.75, 1}}};
constexpr double DONE_DARKENS = 0.4, HOVER_DARKENS = 0.2;

Colour ByPrefix(const std::map<string, Colour>& colours, const string& name) {
  const auto known = colours.find(GetObjectPrefix(name));
  return known == colours.end() ? Colour{} : known->second;
}

Colour Darker(Colour colour, double by) {
  const auto lower = [by](double channel) { return channel > by ? channel - by : channel; };
  return {lower(colour.r), lower(colour.g), lower(colour.b)};
}

string WithoutNumber(const string& name) { return name.substr(0, name.find_last_not_of("0123456789") + 1); }

}  // namespace

Colour ColourOfScene(const string& scene_name) { return ByPrefix(SCENE_COLOURS, scene_name); }

// Events

EventList::EventList(Level& for_level, DeveloperOverlay& overlay, ProgressExecutor& executor, Callback toggle)
    : OverlayPart(for_level), overlay_(overlay), executor_(executor), toggle_(std::move(toggle)) {}

void EventList::ShowEvents() {
  overlay_.InsertFastExecuter = false;
  vector<ColumnList::Record> records;
  for (int place = 0; place < executor_.Count(); ++place)
    if (shows_done_ || !executor_.IsDone(place))
      records.push_back(RecordOf(place, static_cast<int>(records.size()) + 1));
  list_.Show(std::move(records));
}

void EventList::ToggleDone() {
  shows_done_ = !shows_done_;
  Set("txt_cheater_progress_check", {.raw_text = shows_done_ ? "hide done" : "show done"});
  ShowEvents();
}

ColumnList::Record EventList::RecordOf(int place, int number) {
  const string event = executor_.Event(place), marks = MarksOf(event);
  const vector<string> fields = StringDivide(event);
  const auto execute = [this, place] {
    executor_.ProgressExecute(executor_.ProgressFind(), place);
    toggle_();
  };
  return {.label = marks + event,
          .label_colour = event.starts_with("opn_") ? Colour{1, 1, 1} : Colour{0, 0, 0},
          .back = Darker(ByPrefix(EVENT_COLOURS, event), executor_.IsDone(place) ? DONE_DARKENS : 0),
          .marks = static_cast<int>(marks.size()),
          .framed =
              ld.hint.contains(event) && fields.size() == 2 && fields[0] == "get" && Exists("inv_complex_" + fields[1]),
          .press = execute,
          .enter = [this, number] { DarkenUpTo(number, true); },
          .leave = [this, number] { DarkenUpTo(number, false); }};
}

// "*" in the diary, "D" inside an item, "M" one of many uses or pieces
string EventList::MarksOf(const string& event) const {
  const auto known = ld.hint.find(event);
  if (known == ld.hint.end()) return "";
  const HintRecord& record = known->second;
  const auto uses_same = [&](const auto& other) { return other.second.inv_obj == record.inv_obj; };
  const bool one_of_many =
      record.inv_obj.empty() ? IsGatheredInPieces(event) : std::ranges::count_if(ld.hint, uses_same) > 1;
  const string place = record.room == "int_diary" ? "*" : record.room == "inv_complex_inv" ? "D" : "";
  return place + (one_of_many ? "M" : "");
}

bool EventList::IsGatheredInPieces(const string& event) const {
  const string stem = WithoutNumber(event), item = "inv_" + GetObjectName(stem);
  if (!event.starts_with("get") || stem == event) return false;
  const auto is_piece = [&](const auto& each) { return each.first != stem && WithoutNumber(each.first) == stem; };
  const auto needs_item = [&](const auto& each) { return each.second.inv_obj == item || each.second.zz_gate == item; };
  return std::ranges::count_if(ld.hint, is_piece) > 1 && std::ranges::any_of(ld.hint, needs_item);
}

// What a click would execute is darker.
void EventList::DarkenUpTo(int number, bool over) const {
  ld.SetCursor(over ? CURSOR_HAND : CURSOR_DEFAULT);
  SetRed("spr_cheater_progress_arrow_left", over ? 0 : 1);
  for (int each = list_.FirstOnPage(); each <= std::min(number, list_.Count()); ++each)
    Set(list_.BackOf(each), {.colour = Darker(list_.At(each).back, over ? HOVER_DARKENS : 0)});
}

// Rooms

void RoomList::ShowRooms() {
  vector<ColumnList::Record> records;
  for (const string& scene_name : game.room_names) {
    const auto go = [this, scene_name] {
      executor_.EnterScene(scene_name);
      toggle_();
    };
    const auto hover = [this](bool over) {
      return [this, over](const string& back) {
        ld.SetCursor(over ? CURSOR_HAND : CURSOR_DEFAULT);
        SetRed(back, over ? 0 : 1);
      };
    };
    records.push_back({.label = scene_name,
                       .back = ColourOfScene(scene_name),
                       .press = go,
                       .enter = hover(true),
                       .leave = hover(false)});
  }
  list_.Show(std::move(records));
}
