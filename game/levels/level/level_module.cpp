#include "game/levels/level/level_module.h"

#include "game/levels/level/story.h"
#include "game/shared/level.h"

namespace {

constexpr const char* WIDGETS[] = {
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
    "int_strategy_guide",
    "int_blackbartext",
    "int_dialog",
    "int_dialog_task",
    "int_dialog_hint",
    "int_dialog_character",
    "int_dialog_story",
    "int_dialog_video",
    "int_tutorial",
};

}  // namespace

void level_module::Start(const string& param) {
  for (const char* widget : WIDGETS) interface.WidgetAdd(widget);

  game.room_names = SCENES;
  game.progress_names = EVENTS;
  game.level_tasks = MILESTONES;
  if (Module* items = level.Load("assets/levels/level/mod_level_inv")) items->Init();

  for (const string& tutorial : Tutorials::Names()) {
    game.progress_names.push_back(tutorial);
    Offer(tutorial, [this, tutorial](const string&) { tutorials_.First(tutorial); });
  }
  Offer("Tutorial_Click", [this](const string& button) { tutorials_.Answer(button); });
  Offer("TutorialDisable", [this](const string&) { tutorials_.TutorialDisable(); });
  tutorials_.SubscribeMoments();

  std::optional<int> jump_key;
  if (!param.empty()) jump_key = std::atoi(param.c_str());
  interface_impl.HideCollectibles(HIDING_PLACES);
  cmn.LevelLoad("level", "std", "rm_seafront", jump_key);
  interface_impl.LayOutCollectibles();

  interface.ArrInvPlus();
  interface.KeyUpdate();
  Set("txt_int_dialog_character", {.param0 = engine.profiles.Current()});
  ld.SetGHOMask();
}
