/*
 * Brings the player into the menu or a chapter and out again. LevelLoad initialises the scene
 * modules, reads the profile, applies a developer jump if one is given, replays the events already
 * done and only then goes to the start room. MenuLoad does the shorter work for the menu and
 * chooses its first room. The ways out write running values into the profile before it is saved,
 * and LevelSwitch hands over to the next start.
 */
#include "game/shared/level_loading.h"

#include <algorithm>

#include "game/levels/common/port/cheater_ios/cheater_ios.h"
#include "game/shared/level.h"

void LevelLoading::LevelSwitch(const string& point, const string& param) {
  engine.messages.Send(engine::message::LOADING_SCREEN, {{"visible", true}});
  level.run.SwitchLevel(point, param);
}

void LevelLoading::LeaveLevel() {
  // This writes into the profile, so it has to come before the save.
  KeepWhatRuns();
  cmn.ProfileSave();
}

void LevelLoading::KeepWhatRuns() {
  // In the menu no chapter is running; LeaveLevel then just saves the profile.
  if (is_inmenunow) return;
  interface_impl.SaveAchievementsTimers();
  cmn.SaveInterfaceTimers();
  interface.InventoryAutoHideSave();
}

vector<string> LevelLoading::LoadLevelModules(const string& folder, const vector<string>& modules) {
  vector<string> names;
  for (const string& module : modules) {
    // Without a slash, find gives npos, and npos + 1 wraps to 0, so the whole string is the name.
    // From the folder "levelext", "ho_shop" loads "assets/levels/levelext/ho_shop/mod_shop", while
    // "level/ho_shop" loads "assets/levels/level/ho_shop/mod_shop".
    const string name = module.substr(module.find('/') + 1);
    level.Load("assets/levels/" + (name == module ? folder + "/" + name : module) + "/mod_" + GetObjectName(name));
    names.push_back(name);
  }
  return names;
}

void LevelLoading::InitLevelModules(const vector<string>& modules) {
  for (const string& name : modules) {
    // Emptied before Init, which may fill it; a name without a module gets an empty entry too.
    game.relations[name] = {};
    Module* module = level.Find(name);
    if (!module) continue;
    if (!Exists(name)) engine.trace.Error("The scene data of " + name + " is missing");
    level.room.Define(name);
    module->Init();
  }
}

void LevelLoading::LevelLoad(const string& chapter, const string& progress_type, const string& start_room,
                             const string& jump) {
  // Init runs before the profile is read; what depends on the profile belongs in the module's
  // Load, called further down.
  InitLevelModules(game.room_names);

  if (cmn.ProfileLoad() != Profiles::Loading::Fine) {
    // Nothing can be kept here: the menu tells the player and asks for a profile.
    Trace("FATAL ERROR!!! Save doesn't exist!");
    return LevelSwitch("menu");
  }
  profile.currentprogress = progress_type;
  ProgressCommonRecord& record = profile.progress[progress_type].common;
  record.chapter = chapter;
  cmn.UpdateGameMode(profile.gamemode);
  interface.InventoryAutoHideLoad();
  interface.ButtonHintReload(profile.Current().common.hinttimer);

  // JumpTo reads this to know whose current task to drop, so it is set first.
  prg.current = progress_type;
  if (prg.IsStory()) record.gamestart = true;
  // The jump rewrites the records that Replay goes by, so it has to come before it.
  if (!jump.empty()) JumpTo(jump);
  Replay(progress_type);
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
    // An event that has begun but is not done is replayed as well. The queue is filled in the
    // order of progress_names.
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

void LevelLoading::JumpTo(const string& key_or_event) {
  // atoi gives 0 for text that does not begin with a number, and 0 is no key. So "3" finds the
  // jump to "win_branches" in "mg_branches", while "win_branches" itself is taken as an event.
  const auto key = JumpKeys().find(std::atoi(key_or_event.c_str()));
  const bool by_key = key != JumpKeys().end();
  const string until = by_key ? key->second.until_event : key_or_event;
  // An unknown event returns before anything in the profile is changed.
  if (!until.empty() && !std::ranges::count(game.progress_names, until))
    return engine.trace.Error("this chapter has no event " + until);

  Progress& progress = profile.Current();
  profile.achievements.data.clear();
  profile.task_current.erase(prg.current);
  progress.common.currentroom = by_key ? key->second.start_room : RoomBefore(until);
  // All records are cleared in a pass of their own, because the next loop stops at the event and
  // would leave later ones as they were.
  for (const string& event : game.progress_names) progress.events[event] = {};
  for (const string& event : game.progress_names) {
    // The event itself stays undone; with an empty name, as for key 1, nothing is marked at all.
    if (until.empty() || event == until) break;
    progress.events[event] = {.done = true, .start = true};
    interface.Update_FromSetEventDone(event);
  }
}

// Where a player stands who has done all before the event; the first room, when the story begins with it.
string LevelLoading::RoomBefore(const string& event) const {
  string last;
  bool before = true;
  for (const string& each : game.progress_names) {
    before = before && each != event;
    // For the third of three events this gives the room of the second, or of the first if the
    // second has none. If no earlier event has a room, the search runs on from the event itself to
    // the first room it finds.
    if (!before && !last.empty()) break;
    const auto record = ld.hint.find(each);
    // Without a hint record the room is guessed from the name: "clk_pocketopen" gives
    // "rm_pocketopen", which counts only if there is such a scene.
    const string room = record == ld.hint.end() ? "rm_" + GetObjectName(each) : record->second.room;
    if (level.FindScene(room)) last = room;
  }
  return last;
}

void LevelLoading::MenuLoad(const string& from, const vector<string>& screens) {
  // The player hears of it from the start checks.
  // "Check of the profiles: the current one is damaged"
  if (cmn.ProfileLoad() != Profiles::Loading::Fine) Trace("public.Start Проверка профилей: текущий поврежден.");
  is_fromgame = from;
  InitLevelModules(LoadLevelModules("menu", screens));
  ld.SetCursor(CURSOR_DEFAULT);
  is_inmenunow = true;
  // Windows stay off until RunStartChecks turns them on.
  cmn.is_enabled_show_window = false;
  CheaterReset();

  if (profile.is_scr) {
    // Cleared and saved before leaving, so that the next menu start takes the usual way.
    profile.is_scr = false;
    Trace("MenuLoad rm_extra");
    cmn.ProfileSave();
    if (Exists("rm_extra")) return cmn.GotoRoom("rm_extra");
  }
  // An empty from means that no chapter was left: the checks are due, and the intro comes first if
  // its scene data is there.
  start_checks_due_ = from.empty();
  cmn.GotoRoom(from.empty() && Exists("rm_intro") ? "rm_intro" : "rm_menu");
}

void LevelLoading::CheaterReset() {
  if (!engine.device.developer) return;
  level.Load("assets/shared/cheater/mod_cheater")->Init();
  cheater_ios::AddIfWanted(level);
}

void LevelLoading::RunStartChecks() {
  cmn.is_enabled_show_window = true;
  // The exchange reads and clears the flag in one step, so a second call just enables the windows.
  if (!std::exchange(start_checks_due_, false)) return;
  cmn.CheckForceFullScreen();
}

bool LevelLoading::CanPlay(const string& story) {
  const string chapter = FreshProgress(story).common.chapter;
  // Only asks whether a maker exists and loads nothing; for the chapter "levelext" the path is
  // "assets/levels/levelext/mod_levelext".
  return FindModuleMaker("assets/levels/" + chapter + "/mod_" + chapter);
}

void LevelLoading::PlayStory(const string& story) {
  profile.currentprogress = story;
  LevelSwitch(FreshProgress(story).common.chapter);
}

void LevelLoading::MenuPlay() {
  const ProgressCommonRecord& main_chapter = profile.progress["std"].common;
  // LevelLoad sets gamestart for a story, so a main story once entered leads to the choice and not
  // straight to a new game.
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
  // Over a chapter the screen may not be loaded yet; if it cannot be, the player stays where he
  // is.
  if (!from_game || PrepareMenuScreen("rm_credits")) cmn.GotoRoom("rm_credits", DONTSAVE);
}

bool LevelLoading::PrepareMenuScreen(const string& screen) {
  if (!level.Find(screen)) InitLevelModules(LoadLevelModules("menu", {screen}));
  // Asked again because LoadLevelModules gives back the name even when no module could be made.
  return level.Find(screen) != nullptr;
}
