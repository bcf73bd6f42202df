/*
 * Opens and closes minigame mode, and keeps what minigames and hidden-object scenes leave in their
 * records, filed under "win_" plus the scene's name. MiniGameShow sets current_mg and brings up
 * the minigame's buttons; on a scene of its own it also puts the inventory away and moves the way
 * back. MiniGameHide undoes this and stores the skip charge, but returns at once while current_mg
 * is empty. Finds are pushed onto the record as they happen, and ProcessHoStart goes through that
 * list to delete what they name.
 */
#include "game/shared/scene_progress.h"

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr double LONG_SKIP_CASUAL = 3.333333, LONG_SKIP = 3.5;

}  // namespace

bool SceneProgress::MiniGameShow(string minigame, bool long_skip) {
  const string shown = cmn.GetShownRoom();
  const bool own_scene = shown.starts_with("mg_");
  if (minigame.empty()) minigame = GetObjectName(shown);
  if (own_scene && !cmn.IsInSubRoom() && profile.currentprogress != "scr") interface_impl.StartMgAchievements(minigame);

  current_mg = minigame;
  if (own_scene) {
    interface.WidgetSetInput(int_inventory::NAME, false);
    interface.WidgetSetVisible(int_inventory::NAME, false, true);
    NarrowReturnGate(minigame);
  }

  const string event = "win_" + minigame;
  // Has to be read before start is set below, or a show with a record would never count as the
  // first.
  const bool first = !cmn.IsEventStart(event);
  ProgressRecord* record = cmn.Record(event);
  if (first && record) {
    record->start = true;
    record->skiptimer = 1;
    ld.SoundSfx("aud_mgenter_sfx");
  }

  if (interface.ButtonInfoShowForGame().empty()) {
    interface.ButtonHintHide();
    interface.ButtonInfoShow(minigame);
    interface.ButtonResetShow();
    interface.ButtonSkipShow();
  }
  interface.ButtonInfoBind(minigame);
  // An ordinary skip keeps 1; a long one takes 3.333333 in the casual mode and 3.5 in the others.
  // A record without a stored charge reloads from 1.
  const double multiplier = !long_skip ? 1 : cmn.GetGameMode() == CASUAL ? LONG_SKIP_CASUAL : LONG_SKIP;
  interface.ButtonSkipReload(record ? record->skiptimer.value_or(1) : 1, multiplier);
  return first;
}

bool SceneProgress::MiniGameHide(string minigame, bool win_sound) {
  if (current_mg.empty()) return false;
  const string shown = cmn.GetShownRoom();
  if (minigame.empty()) {
    // Outside an "mg_" scene current_mg is the only source of the name, so it is cleared only
    // after this.
    minigame = shown.starts_with("mg_") ? GetObjectName(shown) : current_mg;
    win_sound = true;
  }
  current_mg.clear();
  if (shown.starts_with("mg_")) {
    interface.WidgetSetInput(int_inventory::NAME, true);
    interface.WidgetSetVisible(int_inventory::NAME, true, true);
    WidenReturnGate();
  }
  // The exchange resets skip_mg, so that one skip is reported for one minigame only.
  if (port.inDevices())
    engine.phone.Report(REPORT_MINIGAME_LEFT, minigame, std::exchange(port.skip_mg, false) ? "yes" : "no");

  ProgressRecord* record = cmn.Record("win_" + minigame);
  // The inventory and the gate are back by now, whatever the record says. A record already marked
  // done stops here, so the charge is stored and the buttons are swapped only if this runs before
  // the event is set done.
  if (!record || !record->start || record->done) return false;
  record->skiptimer = interface.ButtonSkipGetTime();
  interface.ButtonInfoHide();
  interface.ButtonResetHide();
  interface.ButtonSkipHide();
  interface.ButtonHintShow();
  if (win_sound) ld.SoundSfx("aud_mg_win");
  if (prg.IsStory() && !cmn.IsInSubRoom() && interface.GetCurrentComplexInv().empty())
    interface_impl.SaveAchievementsTimers();
  return true;
}

// While the puzzle is open the way back covers only the lower half of its gate, clear of the board.
void SceneProgress::NarrowReturnGate(const string& minigame) {
  // A second call must not get through: with y 600 and h 100 the first stores 600 and sets 650,
  // and another would store 650 and set 700, losing the true place.
  if (!return_gate_.empty()) return;
  string room = ld.RoomOf("mg_" + minigame);
  if (auto record = ld.hint.find("win_" + minigame); room.empty() && record != ld.hint.end())
    room = record->second.room;
  const string gate = GateBetween("mg_" + minigame, room);
  if (!Exists(gate)) return;
  Rect rect = Get(gate).InputRect();
  return_gate_ = gate;
  return_gate_y_ = rect.y;
  rect.y += rect.h / 2;
  Set(gate, {.input_rect = rect});
}

// The name is taken and emptied in one step, so a second call does nothing and the next minigame
// can narrow its gate again. Only y was changed, so only y is put back.
void SceneProgress::WidenReturnGate() {
  const string gate = std::exchange(return_gate_, "");
  if (gate.empty() || !Exists(gate)) return;
  Rect rect = Get(gate).InputRect();
  rect.y = return_gate_y_;
  Set(gate, {.input_rect = rect});
}

void SceneProgress::InitHo(const string& scene_name) {
  ProgressRecord* record = cmn.Record("win_" + scene_name);
  if (!record) return;
  record->start = true;
  record->unmark.clear();
  record->found.clear();
}

void SceneProgress::ProcessHoStart(const string& scene_name) {
  const ProgressRecord* record = cmn.Record("win_" + scene_name);
  if (!record) return;
  for (const HoFind& find : record->found) {
    // A task find names the object to delete. For an item find it is the item itself, since its
    // object field holds "spr_" plus the item.
    const string& object = find.task.empty() ? find.item : find.object;
    // A damaged profile may name anything.
    if (GetObjectName(object).starts_with(scene_name + "_") && Exists(object)) Delete(object);
  }
}

void SceneProgress::HoTaskFind(const string& object, const string& task) {
  interface.PlayerMovesOn();
  const string scene_name = GetObjectName(cmn.GetShownRoom());
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) {
    record->start = true;
    record->found.push_back({.task = task, .object = object});
  }
  interface.TaskPanelTaskComplete(scene_name, task, object);
  if (prg.IsStory()) interface_impl.CountTaskHoAchievement();
  if (Module* ho = level.Find("ho_" + scene_name); ho && ho->Has("ItemFound")) ho->Call("ItemFound", task);
}

void SceneProgress::HoItemFind(const string& item, const string& silhouette) {
  interface.PlayerMovesOn();
  const string scene_name = GetObjectName(cmn.GetShownRoom());
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) {
    record->start = true;
    record->found.push_back({.item = item, .object = "spr_" + item});
  }
  // In the scene "ho_attic", "key" becomes "itm_attic_key"; a name that starts with "itm_" is
  // passed as it is.
  interface.ItemPanelItemRemove(silhouette.starts_with("itm_") ? silhouette : "itm_" + scene_name + "_" + silhouette);
  if (Module* ho = level.Find("ho_" + scene_name); ho && ho->Has("ItemFound")) ho->Call("ItemFound", item);
  ld.SoundSfx("aud_ho_clk");
  ld.FxAnmObj(item);
  if (prg.IsStory()) interface_impl.CountTaskHoAchievement();
}

void SceneProgress::HoItemFind(const string& item) {
  // "itm_key" has to lie on "obj_key"; dropped anywhere else it changes nothing in the record.
  if (!scene.DroppedOn(item, "obj_" + GetObjectName(item))) return;
  const string scene_name = GetObjectName(cmn.GetShownRoom());
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) record->start = true;
  if (prg.IsStory()) interface_impl.CountTaskHoAchievement();
  if (Module* ho = level.Find("ho_" + scene_name); ho && ho->Has("ItemFound")) ho->Call("ItemFound", item);
}

void SceneProgress::SetMarkedTask(const string& scene_name, const string& task) {
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) record->unmark[task] = false;
}

void SceneProgress::UnmarkTask(const string& scene_name, const string& task) {
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) {
    record->unmark[task] = true;
    record->start = true;
  }
  interface.TaskPanelTaskUnmark(scene_name, task);
}

bool SceneProgress::IsUnmarkedTask(const string& scene_name, const string& task) const {
  const ProgressRecord* record = cmn.Record("win_" + scene_name);
  if (!record) return false;
  auto place = record->unmark.find(task);
  // A task that is absent and one that SetMarkedTask stored as false both count as not unmarked.
  return place != record->unmark.end() && place->second;
}
