#include "game/levels/menu/rm_achievements/rm_achievements.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* FLAGS[] = {
    "ho_complete_task_3", "ho_complete_task_5",  "ho_complete_task_10", "ho_less_1min",
    "ho_more_10min",      "ho_without_hint_all", "mg_without_skip_all", "miniature_all",
    "morph_all",          "puzzle_all",          "mg_less_1min",        "sgm_wingame",
};
constexpr struct {
  const char* name;
  int StreakCounters::*reached;
} COUNTERS[] = {{"ho_without_hint", &StreakCounters::ho_without_hint},
                {"mg_without_skip", &StreakCounters::mg_without_skip},
                {"ho_less_3min", &StreakCounters::ho_less_3min}};
constexpr int STEPS[] = {1, 3, 5, 10};

constexpr double PANEL_GROWS = 0.5, SOUND_PAUSE = 0.5;  // seconds
constexpr const char* PANEL = "spr_achievements_achievement_back";
constexpr const char* DESCRIPTION = "txt_achievements_description";

}  // namespace

rm_achievements::rm_achievements(Level& l) : MenuScreen(l, "rm_achievements", "rm_extra") {
  BindButton("button_main_menu", [this] { Exit(); });
  for (const auto& [tile, earned] : Tiles()) {
    const string picture = "spr_achievements_" + tile;
    Set(picture, {.input = true, .press = [this, tile = tile] { Explain(tile); }});
    interface.LightOnHover(picture, {.glows = {picture + "_focus"}});
  }
}

std::map<string, bool> rm_achievements::Tiles() const {
  const Achievements& earned = profile.achievements;
  std::map<string, bool> tiles;
  for (const char* flag : FLAGS) tiles[flag] = earned.flag.contains(flag) && earned.flag.at(flag);
  for (const auto& [counter, reached] : COUNTERS)
    for (const int step : STEPS) tiles[string(counter) + "_" + std::to_string(step)] = earned.counter.*reached >= step;
  return tiles;
}

void rm_achievements::LightEarned() const {
  for (const auto& [tile, earned] : Tiles()) Set("spr_achievements_" + tile, {.alpha = earned ? 1 : 0});
}

void rm_achievements::PreOpen() {
  panel_is_open_ = false;
  Set(PANEL, {.scale = 0});
  hud = HIDDEN_BY_FILMS;
  hud.push_back("int_dialog_task");
  if (Exists("int_dialog_character") && Get("int_dialog_character").input) hud = {"int_dialog_character"};
  MenuScreen::PreOpen();
  LightEarned();
  ld.SoundTheme("aud_ho_mus", true);
}

void rm_achievements::Open() {
  ld.SoundEnv("aud_achievements_env");
  for (const auto& [tile, earned] : Tiles()) {
    const bool is_new = earned && !std::exchange(profile.achievements.done[tile], true);
    Set("fx_achievements_" + tile, {.visible = is_new, .active = is_new, .playing = is_new});
    if (is_new) ld.SoundSfxGame("aud_show_achievement_room", SOUND_PAUSE);
  }
}

void rm_achievements::Close() {
  if (prg.current == "scr") hud.clear();  // the secret room keeps its own display
  MenuScreen::Close();
}

void rm_achievements::Explain(const string& tile) {
  if (!std::exchange(panel_is_open_, true)) Grow(PANEL, 1, PANEL_GROWS);
  Set("txt_achievements_name", {.text = "str_achievement_" + tile});
  Set(DESCRIPTION, {.text = "str_achievement_" + tile + "_description"});

  const vector<bool>& things = profile.achievements.morphtrash;
  if (const auto found = std::ranges::count(things, true); tile == "morph_all" && found < std::ssize(things))
    Set(DESCRIPTION, {.text = "str_achievement_morphtrash",
                      .param0 = std::to_string(found),
                      .param1 = std::to_string(things.size())});
  Click();
}
