// A game's own module is loaded into this chapter: all that it saves goes into the secret room's progress.
#include "game/levels/levelscr/levelscr_module.h"
#include "game/levels/levelscr/rm_secretroomscr/rm_secretroomscr.h"
#include "game/shared/level.h"

const vector<string>& rm_secretroomscr::ListOf(Tab list) {
  return list == MINIGAMES ? ReplayedMinigames() : ReplayedSearches();
}

string rm_secretroomscr::SceneOf(Tab list, int entry) {
  const string& path = ListOf(list)[entry];
  return path.substr(path.find('/') + 1);
}

void rm_secretroomscr::Play() {
  if (tab_ == HUNT) return hunt_.PlayHunt();
  const string played = ShownScene(tab_);
  if (loaded_.insert(played).second) {
    ForgetIfWon(tab_);  // the program was closed over the box of a won search
    InitShownScene(tab_).Load();
    cmn.AddSubscribersToQueue("win_" + GetObjectName(played));  // among them what restores an unfinished play
  }
  GotoRoom(played);
  cmn.CallRoomEventHandlers(played);
}

SceneModule& rm_secretroomscr::InitShownScene(Tab list) {
  cmn.LoadLevelModules(level.point, {ListOf(list)[current_[list]]});
  SceneModule& played = *level.FindScene(SceneOf(list, current_[list]));
  game.relations[played.name] = {};
  level.room.Define(played.name);
  played.Init();
  return played;
}

void rm_secretroomscr::ReloadMg() { InitShownScene(MINIGAMES); }

// Without the core's bookkeeping: the chapter's room stays this one.
void rm_secretroomscr::GotoRoom(const string& room) {
  cmn.GotoRoom(room, DONTSAVE);
  room_ = room;
}

void rm_secretroomscr::Reset() { cmn.DialogWindowShow("common", tab_ == HUNT ? "resetsgm" : "resetscr", FROM_CURSOR); }

void rm_secretroomscr::StartOver() {
  cmn.Record("win_" + GetObjectName(ShownScene(tab_)))->done = true;
  ResetGame(tab_);
}

// A game that is won is forgotten, and the chapter starts again with a fresh copy of its scene.
void rm_secretroomscr::ResetGame(Tab list) {
  if (ForgetIfWon(list)) cmn.LevelSwitch(level.point, name);
}

bool rm_secretroomscr::ForgetIfWon(Tab list) {
  const string played = GetObjectName(ShownScene(list));
  if (!cmn.IsEventDone("win_" + played)) return false;
  *cmn.Record("win_" + played) = {};
  if (list == SEARCHES) cmn.Record("opn_" + played)->done = false;
  return true;
}
