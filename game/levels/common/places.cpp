#include "game/levels/common/places.h"

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

string Places::GetCurrentPlace() const {
  const string item_view = interface.GetCurrentComplexInv();
  if (!item_view.empty()) return item_view;
  return cmn.IsInSubRoom() ? cmn.GetCurrentSubRoom() : cmn.GetCurrentRoom();
}

bool Places::ZzCompleteCheck(const string& event) {
  const auto record = ld.hint.find(event);
  if (record == ld.hint.end() || record->second.zz.empty()) {
    Trace("Error: You try to check not zoomable progress " + event + " (common_impl:public.ZzCompleteCheck)");
    return false;
  }
  const string& place = record->second.zz;
  return !ld.NoteHolds(place) && ld.CheckRequirements(EventsIn(place));
}

bool Places::ZzCompleteCheck(const string& place, Records which, const string& type) const {
  vector<string> events;
  for (const auto& [event, record] : ld.hint)
    if (record.zz == place && (record.type == type) == (which == ONLY)) events.push_back(event);
  return !ld.NoteHolds(place) && ld.CheckRequirements(events);
}

// Asked after almost every step of the story: the hint records are gone through once a place.
const vector<string>& Places::EventsIn(const string& place) {
  auto [known, first_time] = events_in_.try_emplace(place);
  if (first_time)
    for (const auto& [event, record] : ld.hint)
      if (record.zz == place) known->second.push_back(event);
  return known->second;
}

bool Places::ZzIsStarted(const string& place) const {
  const auto& events = ld.EventsOf(place);
  return std::any_of(events.begin(), events.end(),
                     [this](const string& event) { return cmn.IsEventDone(event) || cmn.IsEventStart(event); });
}

void Places::StepBackFromSubRoom() {
  if (!ld.NoteOpened.empty()) return ld.NoteHide();
  if (!ld.LeaveZoom()) cmn.CloseSubRoom();
}

void Places::CloseSubRoomByItself() {
  if (cmn.IsInSubRoom()) ld.GoesByItself(cmn.GetCurrentSubRoom(), subroom::HIDE_TIME);
  cmn.CloseSubRoom();
}

void Places::ShowComplexItem(const string& item) {
  if (!interface.GetCurrentComplexInv().empty()) return HideComplexItem();
  const string view = "inv_complex_" + item;
  cmn.CallRoomEventHandlers(view);
  interface.ComplexInvShow(view);
  ld.DeleteHintFx();
  interface.CheaterUpdateSubroom(view);
}

void Places::HideComplexItem() { interface.ComplexInvHide(); }

void Places::InventoryComplexItemAdd(const string& item, const string& from_object, Callback landed) {
  interface.InventoryItemAdd(item, from_object, std::move(landed));
  Set(item, {.drag = false, .press = [this, item] {
               interface.PopupShow("pop_" + item);
               ShowComplexItem(GetObjectName(item));
             }});
}

void Places::InvSetDropable(const string& item, bool dropable) {
  if (auto* bar = interface.Added<int_inventory>()) bar->InvSetDropable(item, dropable);
}
