// What the numbered tools do.
#include <algorithm>
#include <cctype>

#include "game/interface/widget_modules.h"
#include "game/shared/cheater/overlay/tool_list.h"
#include "game/shared/level.h"

namespace {

constexpr const char* BRAKE_TIMER = "tmr_FPS_lower";
constexpr unsigned BRAKE_PASSES = 4'999'999;
constexpr double WARP = 2.5;

constexpr const char* NOTICE = "txt_cheater_text_for_copy";
const vector<Key> NOTICE_COMES_AND_GOES{{0, STRAIGHT, 0}, {0.2, STRAIGHT, 1}, {3, STRAIGHT, 1}, {4, STRAIGHT, 0}};

const string FONTS = "assets/fonts/";
const vector<string> ZONES_AND_GATES{"gfx", "grm", "gmg", "gho", "gzz"};
const vector<string> WITH_EFFECTS{"fx", "pfx", "gfx", "grm", "gmg", "gho", "gzz"};

// "[GEORGIA]"; a text that names no font has the game's own.
string FontName(const string& font) {
  string name = font.empty() ? "default" : font.substr(FONTS.size());
  for (char& letter : name) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
  return "[" + name + "]";
}

void FindAll(vector<bool>& found) { found.assign(found.size(), true); }

}  // namespace

vector<ToolList::Tool> ToolList::AllTools() {
  const auto go = [this](const char* notice) { return [this, notice] { ld.PanelNotification_Click(notice); }; };
  return {
      // "Switches the harshest of brakes on and off"
      {"FPS_lower", "вкл/выкл жесточайшие тормоза)", [this] { ToggleBrake(); }},
      // "Speeds time up"
      {"TimeWarp", "ускоритель времени", [this] { ToggleWarp(); }},
      // "Turns all texts on the screen into their font's name"
      {"ChangeFontForScreenObjs", "Меняет все тексты на экране на имя шрифта", [this] { ToggleFontNames(); }},
      // "Hides effects, zones and gates"
      {"DisableFX_ALL", "выключает visible всех fx,pfx,gfx.grm.gho,gmg,gzz", [this] { HideByPrefix(WITH_EFFECTS); }},
      // "Hides zones and gates"
      {"DisableFX_GFX_ONLY", "выключает visible gfx,grm,gho,gmg,gzz", [this] { HideByPrefix(ZONES_AND_GATES); }},
      // "Shows the count"
      {"Show_count_ho_without_hint", "показать счетчик",
       [this] { ShowCount("ho wh", &StreakCounters::ho_without_hint); }},
      // "Shows the count"
      {"Show_count_mg_without_skip", "показать счетчик",
       [this] { ShowCount("mg ws", &StreakCounters::mg_without_skip); }},
      // "Lists the global names"
      {"Show_Global_Vars", "вывод глобальных имен", [this] { TraceModuleNames(); }},
      // "Lists the smart hint's variables"
      {"Show_SmartHint", "вывод переменных связанных с смартхинт", [this] { TraceEventsByPlace(); }},
      // "Takes all puzzle pieces"
      {"Get_all_puzzles", "взять все пазлы", [this] { FindAll(profile.achievements.puzzle); }},
      // "Takes all collectibles"
      {"Get_all_collectibles", "взять все коллектиблсы", [this] { FindAll(profile.achievements.miniature); }},
      // "Goes to the clock's room"
      {"GoToClockRoom", "перейти в комнату часов", go("clockpart")},
      // "Goes to the collectibles' room"
      {"GoToCollectiblesRoom", "перейти в комнату коллектиблсов", go("morphing")},
      // "Goes to the achievements' room"
      {"GoToAchivementRoom", "перейти в комнату достижений", go("achievement")},
      // "Lists the collectibles of the room and its close-ups"
      {"ShowCollecttiblesListInRoom", "показывает список колектаблзов для локации и зз в ней",
       [this] { TraceCollectiblesHere(); }},
  };
}

// Time

void ToolList::ToggleBrake() {
  braked_ = !braked_;
  LoseAFrame();
}

void ToolList::LoseAFrame() {
  if (!braked_ || Exists(BRAKE_TIMER)) return;
  volatile unsigned sum = 0;  // or the compiler would spare us the work
  for (unsigned pass = 0; pass < BRAKE_PASSES; ++pass) sum = sum + pass + sum + 1;
  ld.StartTimer(BRAKE_TIMER, 0, [this] { LoseAFrame(); });
}

void ToolList::ToggleWarp() {
  warped_ = !warped_;
  engine.time_scale = warped_ ? WARP : 1;
}

// The screen

vector<string> ToolList::ObjectsOnScreen() const {
  vector<string> objects{engine::LEVEL_ROOT, engine::INTERFACE_ROOT};
  for (std::size_t i = 0; i < objects.size(); ++i)
    for (const string& child : scene.Children(objects[i])) objects.push_back(child);
  return objects;
}

void ToolList::ToggleFontNames() {
  if (const auto texts = std::exchange(texts_before_, std::nullopt)) {
    Trace(">>>> ChangeFontForScreenObjs >>>> RETURN FONTS AND VALUES");
    for (const auto& [object, was] : *texts)
      Set(object, was.raw ? Changes{.raw_text = was.id} : Changes{.text = was.id});
    return;
  }
  Trace(">>>> ChangeFontForScreenObjs");
  texts_before_.emplace();
  for (const string& object : ObjectsOnScreen()) {
    const engine::TextLook text = Get(object).text;
    if (Get(object).kind != Kind::Text || !(text.font.empty() || text.font.starts_with(FONTS))) continue;
    texts_before_->emplace(object, text);
    Set(object, {.raw_text = FontName(text.font)});
  }
  Trace("<<<< ChangeFontForScreenObjs");
}

void ToolList::HideByPrefix(const vector<string>& prefixes) const {
  Trace(">>>> DisableFX_ALL");
  for (const string& object : ObjectsOnScreen())
    if (std::ranges::count(prefixes, GetObjectPrefix(object))) Set(object, {.visible = false});
  Trace("<<<< DisableFX_ALL");
}

// Numbers and names

// The highest level reached, the running count of both chapters ("nil" before the first), and each chapter's share.
void ToolList::ShowCount(const string& heading, int StreakCounters::*count) const {
  const Achievements& earned = profile.achievements;
  const int running = earned.counter_std.*count + earned.counter_ext.*count;
  Set(NOTICE,
      {.visible = true,
       .raw_text = heading + ":all " + std::to_string(earned.counter.*count) + "." +
                   (running ? std::to_string(running) : "nil") + ",std " + std::to_string(earned.counter_std.*count) +
                   ",ext " + std::to_string(earned.counter_ext.*count)});
  Animate(NOTICE, Track::Alpha, NOTICE_COMES_AND_GOES);
}

void ToolList::TraceModuleNames() const {
  vector<string> names = level.ModuleNames();
  names.insert(names.end(), {"cmn", "game", "interface", "interface_impl", "ld", "port", "prg", "room", "subroom"});
  for (const auto& widget : AllWidgets()) names.push_back(widget.first);
  std::ranges::sort(names);
  LogTrace(names);
}

void ToolList::TraceEventsByPlace() const {
  std::map<string, vector<string>> events, connections;
  for (const auto& [event, record] : ld.hint) events[record.Place()] = ld.EventsOf(record.Place());
  for (const string& room : game.room_names) {
    vector<string>& places = connections[room] = ld.SubPlacesOf(room);
    for (const string& next : ld.SmartHint_GetConnectedRooms(room)) places.push_back(next);
  }
  LogTrace("common_impl.smart_hint", events);
  LogTrace("common_impl.smart_hint_connections", connections);
}

void ToolList::TraceCollectiblesHere() const {
  const string room = cmn.GetShownRoom();
  string list = "\nShowCollecttiblesListInRoom >>\n\n";
  int count = 0;
  const auto add = [&](const string& close_up, const string& thing) {
    list += std::to_string(++count) + " >> " + room + " >> " + close_up + " >> " + thing + " \n";
  };
  const auto add_hidden = [&](const string& close_up, const string& kind, const vector<bool>& found) {
    for (std::size_t number = 1; number <= found.size(); ++number) {
      const auto record = ld.hint.find(kind + std::to_string(number));
      if (record == ld.hint.end() || found[number - 1]) continue;
      if (record->second.Place() == (close_up.empty() ? room : close_up)) add(close_up, record->first);
    }
  };
  const auto add_place = [&](const string& close_up) {
    add_hidden(close_up, "card", profile.achievements.card);
    add_hidden(close_up, "puzzle", profile.achievements.puzzle);
  };

  add_place("");
  for (const string& object : scene.Children(room))
    if (object.starts_with("anm_simplemorphcollect_")) add("", object);
  for (const string& close_up : ld.SmartHint_GetZzListInRoom(room)) add_place(close_up);
  Trace(list);
}
