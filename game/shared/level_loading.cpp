#include "game/shared/level_loading.h"

#include <algorithm>

#include "game/shared/level.h"

void LevelLoading::LevelSwitch(const string& point, const string& param) {
  engine.messages.Send(engine::message::LOADING_SCREEN, {{"visible", true}});
  level.run.SwitchLevel(point, param);
}

void LevelLoading::LeaveLevel() {
  if (!is_inmenunow) {
    interface_impl.SaveAchievementsTimers();
    cmn.SaveInterfaceTimers();
    interface.InventoryAutoHideSave();
  }
  cmn.ProfileSave();
}

void LevelLoading::InitLevelModules(const string& chapter, const vector<string>& modules) {
  for (const string& name : modules) {
    game.relations[name] = {};
    Module* module = level.Load("assets/levels/" + chapter + "/" + name + "/mod_" + GetObjectName(name));
    if (!module) continue;
    level.room.Define(name);
    module->Init();
  }
}

void LevelLoading::LevelLoad(const string& chapter, const string& progress_type, const string& start_room,
                             std::optional<int> jump_key) {
  InitLevelModules(chapter, game.room_names);

  if (cmn.ProfileLoad() != Profiles::Loading::Fine) {
    // Nothing can be kept here: the menu tells the player and asks for a profile.
    Trace("FATAL ERROR!!! Save doesn't exist!");
    return LevelSwitch("menu");
  }
  profile.currentprogress = progress_type;
  profile.progress[progress_type].common.chapter = chapter;
  cmn.UpdateGameMode(profile.gamemode);
  interface.InventoryAutoHideLoad();
  interface.ButtonHintReload(profile.Current().common.hinttimer);

  if (jump_key && JumpKeys().contains(*jump_key)) JumpTo(JumpKeys().at(*jump_key), progress_type);
  Replay(progress_type);
  prg.current = progress_type;
  for (const string& name : game.room_names)
    if (SceneModule* module = level.FindScene(name)) module->Load();

  ld.SetCursor(CURSOR_DEFAULT);
  level.room.SetAutosave(true);
  ld.SmartHint_Init();
  cmn.GotoStartRoom(start_room, progress_type == "scr");
  CheaterReset();
}

// Nothing of the scenes is stored: the handlers of all that is done do it again, each in its room.
void LevelLoading::Replay(const string& progress_type) {
  auto& events = profile.progress[progress_type].events;
  for (const string& event : game.progress_names) {
    const ProgressRecord& record = events[event];
    if (record.done || record.start) cmn.AddSubscribersToQueue(event);
  }
}

const std::map<int, LevelLoading::Jump>& LevelLoading::JumpKeys() {
  static const std::map<int, Jump> keys{
      {1, {"level", "", ""}},
      {2, {"level", "clk_pocketopen", "rm_richquarter"}},
      {3, {"level", "win_branches", "mg_branches"}},
      {4, {"levelext", "opn_entrypointext", "rm_entrypointext"}},
      {5, {"levelscr", "opn_secretroomscr", "rm_secretroomscr"}},
  };
  return keys;
}

void LevelLoading::JumpTo(const Jump& jump, const string& progress_type) {
  if (!jump.until_event.empty() && !std::ranges::count(game.progress_names, jump.until_event))
    return engine.trace.Error("no way leads to " + jump.until_event + " yet");
  Progress& progress = profile.progress[progress_type];
  profile.achievements.data.clear();
  progress.common.currentroom = jump.start_room;
  bool before = !jump.until_event.empty();
  for (const string& event : game.progress_names) {
    if (event == jump.until_event) before = false;
    progress.events[event] = {.done = before, .start = before};
    if (before) interface.Update_FromSetEventDone(event);
  }
}

void LevelLoading::MenuLoad(const string& from, const vector<string>& screens) {
  cmn.ProfileLoad();  // what cannot be read is told by the start checks
  is_fromgame = from;
  InitLevelModules("menu", screens);
  ld.SetCursor(CURSOR_DEFAULT);
  is_inmenunow = true;
  cmn.is_enabled_show_window = false;
  CheaterReset();

  if (profile.is_scr) {
    profile.is_scr = false;
    cmn.ProfileSave();
    if (Exists("rm_extra")) return cmn.GotoRoom("rm_extra");
  }
  start_checks_due_ = from.empty();
  cmn.GotoRoom(from.empty() && Exists("rm_intro") ? "rm_intro" : "rm_menu");
}

void LevelLoading::CheaterReset() {
  if (!engine.device.developer) return;
  if (Module* bot = level.Load("assets/shared/cheater/mod_botcontroller")) bot->Init();
}

void LevelLoading::RunStartChecks() {
  cmn.is_enabled_show_window = true;
  if (!std::exchange(start_checks_due_, false)) return;
  cmn.CheckForceFullScreen();
}

bool LevelLoading::CanPlay(const string& story) {
  const string chapter = FreshProgress(story).common.chapter;
  return FindModuleMaker("assets/levels/" + chapter + "/mod_" + chapter);
}

void LevelLoading::PlayStory(const string& story) {
  profile.currentprogress = story;
  ProgressCommonRecord& record = profile.Current().common;
  record.gamestart = true;
  record.chapter = FreshProgress(story).common.chapter;
  LevelSwitch(record.chapter);
}

void LevelLoading::MenuPlay() {
  const ProgressCommonRecord& main_chapter = profile.progress["std"].common;
  if (main_chapter.gamestart || main_chapter.gamewin)
    cmn.DialogWindowShow("playchoice", "", FROM_CURSOR);
  else
    cmn.DialogWindowShow("gamemode", "newgame", FROM_CURSOR);
}

void LevelLoading::MenuOptions() { cmn.DialogWindowShow("options", "menu", FROM_CURSOR); }
void LevelLoading::MenuQuit() { cmn.DialogWindowShow("common", "quit", FROM_CURSOR); }
void LevelLoading::MenuProfile() { cmn.DialogWindowShow("profile", "", FROM_CURSOR); }
void LevelLoading::MenuExtra() { cmn.GotoRoom("rm_extra"); }
void LevelLoading::MenuAchievements() { cmn.GotoRoom("rm_achievements"); }
void LevelLoading::MenuSneakPeak() { cmn.GotoRoom("rm_sequel"); }

void LevelLoading::MenuCredits(bool from_game) {
  if (!from_game || PrepareMenuScreen("rm_credits")) cmn.GotoRoom("rm_credits", DONTSAVE);
}

bool LevelLoading::PrepareMenuScreen(const string& screen) {
  if (!level.Find(screen)) InitLevelModules("menu", {screen});
  return level.Find(screen) != nullptr;
}
