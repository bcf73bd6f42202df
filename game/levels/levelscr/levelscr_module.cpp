#include "game/levels/levelscr/levelscr_module.h"

#include "game/levels/stories.h"
#include "game/shared/level.h"

namespace {

vector<string> ScenesOfTheStories(const string& kind) {
  vector<string> scenes;
  for (const Chapter* story : Stories())
    for (const string& scene : story->scenes)
      if (scene.starts_with(kind)) scenes.push_back(story->name + "/" + scene);
  return scenes;
}

// They keep no story, only what is unfinished: the screen's tab and lists, and each game.
vector<string> Events() {
  vector<string> events{"opn_secretroomscr"};
  for (const string& minigame : ReplayedMinigames()) events.push_back("win_" + GetObjectName(minigame));
  for (const string& search : ReplayedSearches())
    for (const char* kind : {"opn_", "win_"}) events.push_back(kind + GetObjectName(search));
  return events;
}

}  // namespace

const vector<string>& ReplayedMinigames() {
  static const vector<string> minigames = ScenesOfTheStories("mg_");
  return minigames;
}

const vector<string>& ReplayedSearches() {
  static const vector<string> searches = ScenesOfTheStories("ho_");
  return searches;
}

const Chapter& SecretRoomChapter() {
  static const Chapter chapter{
      .name = "levelscr",
      .progress = "scr",
      .start_room = "rm_secretroomscr",
      .widgets = {"int_lock",         "int_window",       "int_pause",
                  "int_button_menu",  "int_button_hint",  "int_button_skip",
                  "int_button_info",  "int_button_reset", "int_button_task",
                  "int_taskpanel",    "int_itempanel",    "int_panelhopair",
                  "int_effects",      "int_popup",        "int_panel_notification",
                  "int_blackbartext", "int_dialog",       "int_dialog_ho",
                  "int_dialog_hint",  "int_dialog_video", "int_dialog_story",
                  "int_tutorial"},
      .layers = {{"int_pause", 2000}, {"int_effects", 8}, {"int_popup", 12}, {"int_tutorial", 30}},
      .scenes = {"rm_secretroomscr"},
      .events = Events(),
  };
  return chapter;
}
