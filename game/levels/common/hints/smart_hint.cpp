/*
 * Answers what the player can do next from tables that are built once out of the story.
 * SmartHint_Init sorts the events by place, the sub-places by room and the gates by where they
 * lead, and it has to run before the questions, once ld.hint is filled. The tables hold only the
 * fixed part. Whether an event is done or a thing takes input is asked anew at each call, so
 * nothing here needs an update as the story moves on. The searches go from the open view outwards:
 * first there, then in the room, then behind its open gates.
 */
#include "game/levels/common/hints/smart_hint.h"

#include <algorithm>
#include <deque>

#include "game/levels/common/dormant/companion.h"
#include "game/shared/level.h"

namespace {

const vector<string>& ListOf(const std::map<string, vector<string>>& lists, const string& place) {
  // Static, so that the reference stays good for a place that has no list.
  static const vector<string> NONE;
  const auto list = lists.find(place);
  return list == lists.end() ? NONE : list->second;
}

bool IsInBar(const engine::Scene& scene, const string& item) {
  // The bar holds an item under a name of its own: "inv_key" is looked up as
  // "hub_int_inventory_key".
  return scene.Exists("hub_int_inventory_" + GetObjectName(item));
}

}  // namespace

void SmartHint::SmartHint_Init() {
  const auto is_module = [this](const string& room) {
    return std::find(game.room_names.begin(), game.room_names.end(), room) != game.room_names.end();
  };
  for (const string& event : game.progress_names) {
    // The size before the insertion is the event's number: 0 for the first, 1 for the second. A
    // name that comes twice keeps its first number.
    order_.emplace(event, order_.size());
    const auto known = ld.hint.find(event);
    if (known == ld.hint.end()) {
      // The first visit of a location has no hint of its own, only a gate that leads there.
      const string room = "rm_" + GetObjectName(event);
      if (event.starts_with("opn_") && Exists(room)) LinkGates(room);
      continue;
    }
    const HintRecord& record = known->second;
    // Events are added in the order of the story, and FirstActive and CanBeEntered rely on that.
    events_[record.Place()].push_back(event);
    // A sub-place is listed once, under the first room that names it, and only if that room is one
    // of the game's rooms. Item views therefore get no room.
    if (!record.zz.empty() && is_module(record.room) && room_of_.emplace(record.zz, record.room).second)
      sub_places_[record.room].push_back(record.zz);
    LinkGates(record.room);
  }
  // Comes after the loop because the idle videos ask for a room's close-ups, which are known only
  // now.
  ld.SoundEnvInitAll();
  ld.VidStaticInitAll();
}

// The links point forward along the story: a place that came up before is not listed.
void SmartHint::LinkGates(const string& place) {
  // The place is entered before its gates are read, and a second call does nothing. If the story
  // reaches rm_a before rm_b and gates lead both ways, rm_a lists rm_b, but rm_b finds rm_a
  // already known and leaves it out.
  if (!gates_lead_to_.try_emplace(place).second || !Exists(place)) return;
  for (const string& gate : SmartHint_GetObjGates(place)) {
    const string target = GateTarget(gate);
    if (!gates_lead_to_.contains(target)) gates_lead_to_[place].insert(target);
  }
}

string SmartHint::SmartHint_GetNearestPrg() const {
  const string room = level.room.GetCurrent(), item_view = interface.GetCurrentComplexInv();
  string nearest;
  // An open item view or close-up with nothing to do falls back to the room. A scene that is no
  // "rm_" place answers for itself, even with "".
  if (!item_view.empty())
    nearest = FirstActive(item_view);
  else if (cmn.IsInSubRoom())
    nearest = NearestInSubPlace(cmn.GetCurrentSubRoom());
  else if (!room.starts_with("rm_"))
    return SmartHint_GetNearestPrg_InMgHo(room);
  return nearest.empty() ? SmartHint_GetNearestPrg_InRoom(room) : nearest;
}

// What can be done in the room itself comes first, then what comes first in the story.
string SmartHint::SmartHint_GetNearestPrg_InRoom(const string& room) const {
  string nearest = FirstActive(room);
  if (!nearest.empty()) return nearest;
  for (const string& sub_place : SubPlacesOf(room)) {
    const string event = NearestInSubPlace(sub_place);
    // The lowest story number wins: of events 7 and 4 it is 4. The test with contains also drops
    // "" and events outside the story, for which at() would throw.
    if (order_.contains(event) && (nearest.empty() || order_.at(event) < order_.at(nearest))) nearest = event;
  }
  return nearest;
}

string SmartHint::NearestInSubPlace(const string& sub_place) const {
  if (!sub_place.starts_with("zz_")) return SmartHint_GetNearestPrg_InMgHo(sub_place);
  // The way in is tested first: an active event behind a shut gate is no help to the player.
  return CanBeEntered(sub_place) ? FirstActive(sub_place) : "";
}

string SmartHint::SmartHint_GetNearestPrg_InMgHo(const string& scene_name) const {
  // Also stops here once the scene's listed events are all done.
  if (!CanBeEntered(scene_name)) return "";
  const string event = FirstActive(scene_name);
  if (!event.empty()) return event;
  // Nothing to point at inside, but the scene itself is still to be won.
  const string win = "win_" + GetObjectName(scene_name);
  // For "mg_clock" this is "win_clock". Without a record, or with a gate that takes no input, the
  // scene has nothing to offer.
  const auto record = ld.hint.find(win);
  return record != ld.hint.end() && Get(record->second.zz_gate).input ? win : "";
}

bool SmartHint::CanBeEntered(const string& sub_place) const {
  const auto& events = EventsOf(sub_place);
  const auto next =
      std::find_if(events.begin(), events.end(), [this](const string& event) { return !cmn.IsEventDone(event); });
  // The gate of the first event not yet done decides, and a place with none left can't be entered.
  // The lookup finds its record because SmartHint_Init lists only events from ld.hint.
  return next != events.end() && Get(ld.hint.at(*next).zz_gate).input;
}

string SmartHint::FirstActive(const string& place) const {
  // Not simply the first one left: an event that can't be done yet is passed over for a later one.
  for (const string& event : EventsOf(place))
    if (SmartHint_IsActivePrg(event)) return event;
  return "";
}

// Each room is asked once, nearer ones first: rooms may lead to each other in a circle.
string SmartHint::SmartHint_GetNearestPrg_Full(const string& room) const {
  std::set<string> seen{room};
  // The front is removed only after the body, which still reads it. If a leads to b and c, and b
  // to d, the order is a, b, c, d.
  for (std::deque<string> to_ask{room}; !to_ask.empty(); to_ask.pop_front()) {
    const string event = SmartHint_GetNearestPrg_InRoom(to_ask.front());
    if (!event.empty()) return event;
    for (const string& next : SmartHint_GetConnectedActiveRooms(to_ask.front()))
      if (seen.insert(next).second) to_ask.push_back(next);
  }
  return "";
}

vector<string> SmartHint::SmartHint_GetObjGates(const string& place) const {
  vector<string> gates = scene.Children(place);
  std::erase_if(gates, [](const string& child) { return GateTarget(child).empty(); });
  return gates;
}

vector<string> SmartHint::SmartHint_GetConnectedRooms(const string& room, const string& except) const {
  vector<string> rooms;
  // The set gives the rooms in order of name, not of story. An unknown room gives an empty list.
  if (const auto gates = gates_lead_to_.find(room); gates != gates_lead_to_.end())
    for (const string& next : gates->second)
      if (next.starts_with("rm_") && next != "rm_" + except) rooms.push_back(next);
  return rooms;
}

vector<string> SmartHint::SmartHint_GetConnectedActiveRooms(const string& room, const string& except) const {
  vector<string> rooms = SmartHint_GetConnectedRooms(room, except);
  // Here a gate counts as open when it takes input.
  std::erase_if(rooms, [&](const string& next) { return !Get(GateBetween(room, next)).input; });
  return rooms;
}

string SmartHint::SmartHint_GetConnectedActiveNotOpenedRoom(const string& room, const string& except) const {
  for (const string& next : SmartHint_GetConnectedActiveRooms(room, except))
    if (!ld.CheckRequirements({"opn_" + GetObjectName(next)})) return next;
  return "";
}

bool SmartHint::SmartHint_IsActivePrg(const string& event) const {
  const auto known = ld.hint.find(event);
  // An event that is done or has no record is never active, whatever its objects say.
  if (known == ld.hint.end() || cmn.IsEventDone(event)) return false;
  const HintRecord& record = known->second;
  if (record.type == "get") return Get(record.get_obj).input;
  // A talk begins with a click on its item, which need not be one that can be dragged.
  if (record.type == "use" && event.starts_with("dlg_"))
    return Get(record.use_place).input && IsInBar(scene, record.inv_obj);
  if (record.type == "use") return Get(record.use_place).input && SmartHint_IsInvItemUsable(record.inv_obj);
  // For the other types, an event that has begun counts as active even if its place takes no
  // input.
  return Get(record.use_place).input || cmn.IsEventStart(event);
}

bool SmartHint::SmartHint_IsInvItemUsable(const string& item) const {
  // The companion is no item of the bar, so its widget has to be there and the thing itself
  // visible.
  if (item == companion::DRAGGED) return interface.AddedWidget(companion::WIDGET) && Get(item).visible;
  return IsInBar(scene, item) && Get(item).drag;
}

string SmartHint::RoomOf(const string& sub_place) const {
  const auto room = room_of_.find(sub_place);
  return room == room_of_.end() ? "" : room->second;
}

const vector<string>& SmartHint::SubPlacesOf(const string& room) const { return ListOf(sub_places_, room); }
const vector<string>& SmartHint::EventsOf(const string& place) const { return ListOf(events_, place); }

vector<string> SmartHint::SmartHint_GetZzListInRoom(const string& room) const {
  vector<string> close_ups;
  for (const string& sub_place : SubPlacesOf(room))
    if (sub_place.starts_with("zz_")) close_ups.push_back(sub_place);
  return close_ups;
}

string SmartHint::SmartHint_GetRoomParent(const string& room) const {
  // If several places lead to the room, the first by name is returned, not the nearest one.
  for (const auto& [place, targets] : gates_lead_to_)
    if (targets.contains(room)) return place;
  return "";
}
