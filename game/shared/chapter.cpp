#include "game/shared/chapter.h"

#include "game/shared/level.h"
#include "game/shared/player_name.h"

namespace {
constexpr const char* TESTER = "CHEATER";
}

const vector<string>& StoryWidgets() {
  static const vector<string> widgets{
      "int_lock",
      "int_window",
      "int_pause",
      // Around the scene
      "int_inventory",
      "int_button_lock",
      "int_button_task",
      "int_button_hint",
      "int_button_skip",
      "int_button_info",
      "int_button_reset",
      "int_button_guide",
      "int_button_map",
      "int_button_menu",
      "int_frame_subroom",
      "int_popup",
      "int_panel_notification",
      "int_effects",
      // Hidden-object scenes
      "int_taskpanel",
      "int_itempanel",
      "int_panelhopair",
      "int_dialog_ho",
      // Over the scene
      "int_complex_inv",
      "int_map",
      "int_blackbartext",
      "int_dialog",
      "int_strategy_guide",  // on their one layer, it covers a puzzle's rules
      "int_dialog_task",
      "int_dialog_hint",
      "int_dialog_character",
      "int_dialog_story",
      "int_dialog_video",
      "int_tutorial",
  };
  return widgets;
}

ProfileState ProfileBefore(const Chapter& chapter, const string& event) {
  ProfileState state = FreshProfile();
  auto& events = state.progress[chapter.progress].events;
  for (auto done = chapter.events.begin(); done != chapter.events.end() && *done != event; ++done)
    events[*done] = {.done = true, .start = true};
  for (const string& tutorial : chapter.tutorials) events[tutorial] = {.done = true, .start = true};
  return state;
}

void ChapterModule::Start(const string& jump) {
  for (const string& widget : chapter.widgets) {
    const auto own = chapter.layers.find(widget);
    interface.WidgetAdd(widget, own == chapter.layers.end() ? std::optional<double>() : own->second);
  }
  game.progress_names = chapter.events;
  game.progress_names.insert(game.progress_names.end(), chapter.tutorials.begin(), chapter.tutorials.end());
  game.level_tasks = chapter.milestones;

  // All scene data comes before the first Init: an event may enable something in any place of the chapter.
  game.room_names = cmn.LoadLevelModules(name, chapter.scenes);
  if (const string items = "assets/levels/" + name + "/mod_" + name + "_inv"; FindModuleMaker(items))
    level.Load(items)->Init();
  interface_impl.HideCollectibles(chapter.hiding_places);
  BeforeLoad();

  cmn.LevelLoad(name, chapter.progress, chapter.start_room, jump);
  if (prg.current.empty()) return;  // there is no profile to play with

  interface_impl.LayOutCollectibles();
  if (prg.IsStory()) {
    interface.ArrInvPlus();
    interface.KeyUpdate();
    Set("txt_int_dialog_character", {.param0 = SpokenName(engine, "str_int_dialog_character_nobody")});
    ld.SetGHOMask();
  }
  AfterLoad();
}

void ChapterModule::Test() {
  const bool is_new = engine.profiles.Add(TESTER);
  cmn.ProfileSet(TESTER, is_new);
}
