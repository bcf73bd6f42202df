/*
 * Turns a click on the hint button into a pointer at one place on the screen. A click that passes
 * the checks picks an event, finds or builds its record and compares the record's place with what
 * the player sees. What lies in between, such as an open item view, the wrong close-up or a gate
 * still to be entered, is pointed at first and ends the click, so a deep place can take several
 * clicks. Hidden-object scenes leave this path early. The charge is spent on the step itself and
 * in those scenes, not on the way.
 */
#include "game/levels/common/hints/hint_button.h"

#include "game/interface/dormant/int_cube.h"
#include "game/shared/interface/int_button_map.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr double CLICK_PAUSE = 1;  // seconds until the next click counts

constexpr const char* JUST_CLICKED = "tmr_hint_just_clicked";
constexpr const char* ITEM_VIEW_CLOSE = "btn_int_complex_inv_impl_close";
constexpr const char* CLOSE_UP_CLOSE = "obj_int_frame_subroom_button";
constexpr const char* PROVIDENCE = "int_button_providence";  // the place of what only that mode shows
constexpr const char* IN_ITEMS = "inv_complex_inv";          // the room of all that happens inside items

}  // namespace

bool HintButton::HintsAllowed() const {
  // The custom mode has its own switch; of the others only HARDCORE goes without hints.
  return profile.gamemode == CUSTOM ? profile.gamemode_custom.hint : profile.gamemode != HARDCORE;
}

void HintButton::ButtonHint_Click(bool charged) {
  if (Exists(JUST_CLICKED) || level.subroom.IsAnim()) return;
  // Set before the checks below, so a refused click also holds back the next one for a second.
  ld.StartTimer(JUST_CLICKED, CLICK_PAUSE);
  if (prg.current == "std") cmn.SetEventDone("tutorial_hint");
  ld.Tutorial_Click("empty");  // a lesson would lie over what the hint shows

  if (!HintsAllowed()) return interface.DialogShow("str_dialog_hnt_hardcore");
  if (!charged) {
    Trace("Hint is not ready now.");
    return interface.DialogShow("str_dialog_hnt_not_ready");
  }

  ld.SoundSfx("aud_hint_circle");
  const string shown = cmn.GetShownRoom();
  if (shown.starts_with("ho_")) return HintInHoScene(shown);
  if (Module* hunt = level.Find("rm_mastersgm"); hunt && hunt->Has("FailedWithoutHint"))
    hunt->Call("FailedWithoutHint");
  const string event = NextEvent();
  const auto record = RecordOf(event);
  // When the story has nothing left to point at, the click ends here and the button keeps its
  // charge.
  if (!record) return;
  Trace("[ H ] Hint show for < " + event + " >.");
  PointAt(event, *record);
}

void HintButton::HintInHoScene(const string& scene_name) {
  ld.NoteHide();
  interface_impl.TaskHoWithoutHintFailed();
  interface_impl.CountHintHoAchievement();
  if (Module* search = level.Find(scene_name); search && search->Has("PairHint")) {
    search->Call("PairHint");
  } else {
    interface.TaskPanelHoHintShow();
    interface.ItemPanelHoHintShow();
  }
  interface.ButtonHintDischarge();
}

// What can be done near the player, else the first thing in the story that is left; while a padlock on the map keeps
// the player here, the first that an item holds.
string HintButton::NextEvent() const {
  string event = ld.SmartHint_GetNearestPrg();
  // The cube's win is dropped so that it doesn't end the search; the sources below still get their
  // turn.
  if (event == int_cube::WIN) event.clear();
  if (event.empty() && hunt_room) event = ld.SmartHint_GetNearestPrg_Full(hunt_room());
  Trace("prg_smart " + event);
  // SmartHint_GetNearestPrg_InMgHo can return a win event without asking whether it is done, so
  // that is asked here.
  if (!event.empty() && !cmn.IsEventDone(event)) return event;
  const auto* map = interface.Added<int_button_map>();
  // Without a map in the interface nobody is shut in. A player who is shut in can get an empty
  // result although the story goes on.
  const bool shut_in = map && map->IsLocked();
  for (const string& next : game.progress_names)
    if (shut_in ? CanBeDoneInItem(next) : !cmn.IsEventDone(next) && RecordOf(next)) return next;
  return "";
}

bool HintButton::CanBeDoneInItem(const string& event) const {
  const auto record = ld.hint.find(event);
  const auto* bar = interface.Added<int_inventory>();
  return bar && record != ld.hint.end() && record->second.room == IN_ITEMS && bar->Holds(record->second.zz_gate) &&
         ld.SmartHint_IsActivePrg(event);
}

std::optional<HintRecord> HintButton::RecordOf(const string& event) const {
  const auto known = ld.hint.find(event);
  if (known != ld.hint.end()) return known->second;
  if (!event.starts_with("opn_")) return {};
  // A new location: the gate that leads there.
  const string room = "rm_" + GetObjectName(event), before = ld.SmartHint_GetRoomParent(room);
  const string gate = GateBetween(before, room);
  // While the gate takes no input there is no record, and the story loop in NextEvent passes on to
  // a later event.
  if (before.empty() || !Get(gate).input) return {};
  // With zz left empty the gate counts as a thing of the room itself, so PointAt ends in ShowStep
  // and not in PointAtGate.
  return HintRecord{.type = "click", .room = before, .use_place = gate};
}

void HintButton::PointAt(const string& event, const HintRecord& record) {
  if (record.room == IN_ITEMS) return PointIntoItem(record);
  const string shown = cmn.GetShownRoom();
  if (record.zz == int_cube::ROOM && shown != int_cube::ROOM) return ld.HintShowAnm(int_cube::BUTTON);
  // During the hunt its own room decides. Otherwise the player is also here when the record's
  // scene fills the screen, as shown then equals record.zz.
  const bool here = hunt_room ? hunt_room() == record.room : shown == record.room || shown == record.zz;
  if (!here) return OfferJump(event, record.room);

  const string item_view = interface.GetCurrentComplexInv();
  // An open note is pointed at only if the step lies in the room itself and no close-up is open;
  // otherwise it is just put away.
  if (record.zz.empty() && !cmn.IsInSubRoom() && PointAtOpenNote(!item_view.empty())) return;
  ld.NoteHide();

  // What covers the place goes first, then the player goes in.
  if (!item_view.empty()) return ld.HintShowAnm(ITEM_VIEW_CLOSE, true);
  // An empty zz differs from the name of an open close-up, so a step in the room also asks to
  // close it first.
  if (cmn.IsInSubRoom() && cmn.GetCurrentSubRoom() != record.zz) return ld.HintShowAnm(CLOSE_UP_CLOSE);
  if (!record.zz.empty() && !cmn.IsInSubRoom() && shown != record.zz) return PointAtGate(record);
  ShowStep(record, false);
}

// The providence mode hides a room's gates, and shows things of its own.
void HintButton::PointAtGate(const HintRecord& record) {
  if (!ld.start_providence) return ld.HintShowAnm(record.zz_gate);
  if (record.zz == PROVIDENCE) return ShowStep(record, false);
  ld.HintShowAnm(string("obj_") + PROVIDENCE);
}

void HintButton::PointIntoItem(const HintRecord& record) {
  // For these records zz is the item's view and zz_gate the item in the bar: a closed view, or
  // that of another item, leads to the item first.
  if (interface.GetCurrentComplexInv() != record.zz) return ld.HintShowAnm(record.zz_gate);
  if (PointAtOpenNote(true)) return;
  ShowStep(record, true);
  if (record.customhint) ld.SoundSfx("aud_hint");  // a plain hint has it from the button
}

bool HintButton::PointAtOpenNote(bool in_item_view) {
  if (ld.NoteOpened.empty()) return false;
  ld.HintShowAnm(ld.NoteOpened, in_item_view);
  ld.SoundSfx("aud_hint");
  return true;
}

void HintButton::OfferJump(const string& event, const string& room) {
  // One offer at a time; HintEffects::DeleteHintFx empties jump_offered again.
  if (!jump_offered.empty()) return;
  ld.HideComplexItem();
  if (!level.subroom.close_anim) cmn.CloseSubRoom();
  jump_offered = event;
  interface.DialogHintShow(room);
}

void HintButton::ShowStep(const HintRecord& record, bool in_item_view) {
  if (record.customhint) {
    interface.ButtonHintReload(1);
    return record.customhint();
  }
  if (record.type == "get") {
    // A "gfx_" object of the same name goes first: "obj_key" is shown by "gfx_key" if that exists,
    // else by itself.
    const string zone = "gfx_" + GetObjectName(record.get_obj);
    ld.HintShowAnm(Exists(zone) ? zone : record.get_obj, in_item_view);
  } else {
    // A use gets two marks, one on the item and one on the place where it goes.
    if (record.type == "use") ld.HintShowAnm(record.inv_obj);
    ld.HintShowAnm(record.use_place, in_item_view);
  }
  interface.ButtonHintDischarge();
}
