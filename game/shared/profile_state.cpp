#include "game/shared/profile_state.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "game/shared/common.h"

namespace {

using Json = nlohmann::json;

constexpr double LARGEST_NUMBER = 1e8;  // counting on from it, or adding a few, overflows nothing
constexpr int DEEPEST = 64;

// The fields of everything that is kept, once: the same list writes and reads.
template <class A>
void Fields(A& a, HoFind& f) {
  a("task", f.task), a("item", f.item), a("object", f.object);
}
template <class A>
void Fields(A& a, ProgressRecord& r) {
  a("done", r.done), a("start", r.start), a("skiptimer", r.skiptimer);
  a("found", r.found), a("unmark", r.unmark), a("state", r.state);
}
template <class A>
void Fields(A& a, ProgressCommonRecord& r) {
  a("gamestart", r.gamestart), a("gamewin", r.gamewin), a("chapter", r.chapter);
  a("currentroom", r.currentroom), a("currentmaproom", r.currentmaproom);
  a("hinttimer", r.hinttimer), a("buttonlock", r.buttonlock);
  a("time", r.time), a("cur_room", r.cur_room), a("cur_quest", r.cur_quest);
  a("failed_without_hint", r.failed_without_hint), a("failed_less_6min", r.failed_less_6min);
  a("failed_less_12min", r.failed_less_12min), a("time_sgm", r.time_sgm), a("ShowTime", r.ShowTime);
}
template <class A>
void Fields(A& a, Progress& p) {
  a("common", p.common), a("events", p.events);
}
template <class A>
void Fields(A& a, CustomMode& m) {
  a("skip", m.skip), a("hint", m.hint), a("cursor", m.cursor), a("plus_inv", m.plus_inv);
  a("sparkle_area", m.sparkle_area), a("tutorial", m.tutorial), a("tasks", m.tasks), a("text", m.text);
  a("hint_value", m.hint_value), a("skip_value", m.skip_value);
}
template <class A>
void Fields(A& a, StreakCounters& c) {
  a("ho_without_hint", c.ho_without_hint), a("mg_without_skip", c.mg_without_skip), a("ho_less_3min", c.ho_less_3min);
}
template <class A>
void Fields(A& a, Achievements& s) {
  a("counter", s.counter), a("counter_std", s.counter_std), a("counter_ext", s.counter_ext);
  a("flag", s.flag), a("data", s.data), a("miniature", s.miniature), a("morphtrash", s.morphtrash);
  a("puzzle", s.puzzle), a("puzzle_done", s.puzzle_done), a("card", s.card);
  a("puzzle_screen", s.puzzle_screen), a("done_puzzle_screen", s.done_puzzle_screen);
  a("done", s.done), a("show_miniature", s.show_miniature);
}
template <class A>
void Fields(A& a, ForcedQuit& q) {
  a("prg", q.prg), a("count", q.count), a("level", q.level);
}
template <class A>
void Fields(A& a, BotRecord& b) {
  a("force_quit", b.force_quit);
}
template <class A>
void Fields(A& a, ProfileState& s) {
  a("project_name", s.project_name), a("project_version", s.project_version);
  a("gamemode", s.gamemode), a("gamemode_custom", s.gamemode_custom);
  a("inventory_autohide", s.inventory_autohide), a("currentprogress", s.currentprogress);
  a("progress", s.progress), a("investigation", s.investigation);
  a("bonusunlock", s.bonusunlock), a("extraunlock", s.extraunlock);
  a("task_current", s.task_current), a("achievements", s.achievements);
  a("minibackpostfix", s.minibackpostfix), a("bbt", s.bbt), a("wrongapply", s.wrongapply);
  a("is_scr", s.is_scr), a("is_sgm", s.is_sgm), a("strategy_guide_page", s.strategy_guide_page);
  a("MOD_MASTERSCR_GOTO_ROOM", s.MOD_MASTERSCR_GOTO_ROOM), a("system_with_check", s.system_with_check);
  a("deploy_show", s.deploy_show), a("deploy_show_obj", s.deploy_show_obj);
  a("bot", s.bot);
}

template <class T>
concept Record = requires(Json& json, T& value) { Fields(json, value); };

struct Writer {
  Json json = Json::object();

  template <class T>
  void operator()(const char* key, T& value) {
    json[key] = Write(value);
  }
  template <class T>
  static Json Write(T& value) {
    return value;
  }
  static Json Write(vector<bool>& flags) { return flags; }
  template <class T>
  static Json Write(std::optional<T>& value) {
    return value ? Write(*value) : Json();
  }
  template <class T>
  static Json Write(vector<T>& list) {
    Json rows = Json::array();
    for (T& row : list) rows.push_back(Write(row));
    return rows;
  }
  template <class T>
  static Json Write(std::map<string, T>& map) {
    Json rows = Json::object();
    for (auto& [key, row] : map) rows[key] = Write(row);
    return rows;
  }
  template <Record T>
  static Json Write(T& record) {
    Writer writer;
    Fields(writer, record);
    return std::move(writer.json);
  }
};

// A text may be a puzzle's state, which is JSON itself; copying that recurses.
bool IsNestedTooDeep(const string& text) {
  int depth = 0;
  for (const char sign : text) {
    if ((sign == '[' || sign == '{') && ++depth > DEEPEST) return true;
    if (sign == ']' || sign == '}') depth = std::max(0, depth - 1);
  }
  return false;
}

struct Reader {
  const Json& json;
  engine::Trace& trace;
  string path;

  template <class T>
  void operator()(const char* key, T& value) {
    const string place = path + "/" + key;
    if (auto found = json.find(key); found == json.end() || !Read(*found, value, place))
      trace("The profile has no good value at " + place + ": the default stays");
  }

  bool Read(const Json& j, bool& value, const string&) { return j.is_boolean() && (value = j.get<bool>(), true); }
  static bool IsInRange(const Json& j) { return j.is_number() && std::abs(j.get<double>()) <= LARGEST_NUMBER; }
  bool Read(const Json& j, int& value, const string&) {
    if (!j.is_number_integer() || !IsInRange(j)) return false;
    value = j.get<int>();
    return true;
  }
  bool Read(const Json& j, double& value, const string&) {
    if (!IsInRange(j)) return false;
    value = j.get<double>();
    return true;
  }
  bool Read(const Json& j, string& value, const string&) {
    if (!j.is_string() || IsNestedTooDeep(j.get_ref<const string&>())) return false;
    value = j.get<string>();
    return true;
  }
  // Flags of collectibles: as many as the game has, or had when it was saved.
  bool Read(const Json& j, vector<bool>& flags, const string&) {
    if (!j.is_array() || j.size() > flags.size()) return false;
    for (const Json& flag : j)
      if (!flag.is_boolean()) return false;
    const auto saved = j.get<vector<bool>>();
    std::copy(saved.begin(), saved.end(), flags.begin());
    return true;
  }
  template <class T>
  bool Read(const Json& j, std::optional<T>& value, const string& place) {
    T held{};
    if (j.is_null()) return value.reset(), true;
    return Read(j, held, place) && (value = held, true);
  }
  template <class T>
  bool Read(const Json& j, vector<T>& list, const string& place) {
    if (!j.is_array()) return false;
    for (const Json& row : j) {
      T read{};
      if (Read(row, read, place)) list.push_back(std::move(read));
    }
    return true;
  }
  template <class T>
  bool Read(const Json& j, std::map<string, T>& map, const string& place) {
    if (!j.is_object()) return false;
    for (const auto& [key, row] : j.items()) {
      T read = map.contains(key) ? map[key] : T{};
      if (Read(row, read, place + "/" + key))
        map[key] = std::move(read);
      else
        trace("The profile has no good value at " + place + "/" + key);
    }
    return true;
  }
  template <Record T>
  bool Read(const Json& j, T& record, const string& place) {
    if (!j.is_object()) return false;
    Reader inner{j, trace, place};
    Fields(inner, record);
    return true;
  }
};

const char* ChapterOf(const string& type) {
  if (type == "ext") return "levelext";
  if (type == "scr") return "levelscr";
  if (type == "sgm") return "levelsgm";
  return "level";
}

const char* const FLAGS[] = {"ho_complete_task_3", "ho_complete_task_5", "ho_complete_task_10", "ho_less_1min",
                             "ho_more_10min",      "mg_less_1min",       "ho_without_hint_all", "mg_without_skip_all",
                             "morph_all",          "puzzle_all",         "sgm_wingame"};

}  // namespace

Progress FreshProgress(const string& type) {
  Progress progress;
  progress.common.chapter = ChapterOf(type);
  return progress;
}

ProfileState FreshProfile() {
  ProfileState state;
  for (const string& type : PROGRESS_TYPES) state.progress[type] = FreshProgress(type);
  for (const char* flag : FLAGS) state.achievements.flag[flag] = false;
  return state;
}

std::string ToText(const ProfileState& state) {
  ProfileState copy = state;
  return Writer::Write(copy).dump(1, ' ', false, Json::error_handler_t::replace);
}

bool IsProfileText(const std::string& text) {
  const Json json = Json::parse(text, nullptr, false);
  return json.is_object() && json.contains("progress") && json["progress"].is_object();
}

ProfileState FromText(const std::string& text, engine::Trace& trace) {
  ProfileState state = FreshProfile();
  const Json json = Json::parse(text, nullptr, false);
  if (!json.is_object()) return state;
  Reader reader{json, trace, "profile"};
  Fields(reader, state);

  if (state.gamemode < CASUAL || state.gamemode > CUSTOM) state.gamemode = CASUAL;
  if (!state.progress.contains(state.currentprogress)) state.currentprogress = "std";
  for (auto& [type, progress] : state.progress) progress.common.chapter = ChapterOf(type);
  return state;
}
