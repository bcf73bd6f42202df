#include "game/shared/interface/int_map.h"

#include <algorithm>

#include "game/interface/map_places.h"
#include "game/shared/level.h"

namespace {

// Seconds of a journey
constexpr double NAME_IS_READ = 1.5;  // after a quick click
constexpr double MAP_STAYS = 0.5, UNTIL_UNLOCKED = 0.5;

constexpr int PAGE_SOUNDS = 3;

}  // namespace

void int_map::Show() {
  if (!ld.is_in_map) Open();
}

Script int_map::Open() {
  ld.is_in_map = true;
  interface.ScreenOpens();
  {
    const Locked lock(ld);
    if (cmn.IsInSubRoom()) cmn.CloseSubRoom();
    ld.HideComplexItem();
    LayPage(std::max(1, PageOf(GetObjectName(PlayersRoom()))));
    co_await Appear();
  }
  if (prg.current == "std") cmn.CallEventHandler("show_map");
}

void int_map::Close() {
  ld.is_in_map = false;
  Vanish();
  cmn.CallEventHandler("hide_map");
}

Script int_map::TurnPage(int to) {
  const Locked lock(ld);
  ld.SoundSfx("aud_turn_page_" + std::to_string(engine.random.Whole(1, PAGE_SOUNDS)));
  co_await look_.ScatterPlaces();
  LayPage(to);
  co_await look_.GatherPlaces();
}

Script int_map::TravelTo(string room) {
  if (locked_.contains(room)) {
    look_.magnifier.Hide();
    co_return;
  }
  const Locked lock(ld);
  if (look_.magnifier.IsShowing()) {
    co_await Wait(NAME_IS_READ);
    look_.magnifier.Hide();
  }
  if (!ld.is_in_map) co_return;  // closed meanwhile by the key for one step back

  ld.SoundSfx("aud_teleport");
  cmn.GotoRoom("rm_" + room);
  co_await Wait(MAP_STAYS);
  Close();
  co_await Wait(UNTIL_UNLOCKED);
}

void int_map::LayPage(int page) {
  const bool tells_tasks = TellsTasks();
  look_.OpenPage(page, GetObjectName(profile.Current().common.currentmaproom), tells_tasks);
  for (const MapArrow& arrow : MAP_ARROWS) look_.ShowArrow(arrow.from, arrow.to, IsVisited(arrow.beyond));
  std::map<string, string> tasks;  // the next event, by location
  for (const MapPlace& place : MAP_PLACES) {
    if (place.page != page) continue;
    const string task = ld.SmartHint_GetNearestPrg_InRoom("rm_" + place.room);
    if (!task.empty()) tasks[place.room] = task;
    look_.MarkPlace(place.room, {.visited = IsVisited(place.room),
                                 .locked = locked_.contains(place.room),
                                 .task = tells_tasks && !task.empty(),
                                 .hidden = tells_tasks && HidesCollectible(place.room)});
  }
  TraceTasks(page, tasks);
}

// A page with nothing to do may be a dead end of the story.
void int_map::TraceTasks(int page, const std::map<string, string>& tasks) const {
  Trace("MapUpdate screen " + std::to_string(page) + " currentmaproom " + profile.Current().common.currentmaproom);
  bool any = false;
  for (const auto& [room, event] : tasks) {
    if (locked_.contains(room)) Trace("map_error: locked room have tasks: " + room);
    if (!IsVisited(room)) continue;
    const string close_up = ld.hint.at(event).zz;
    Trace(room + " | " + (close_up.empty() ? "" : close_up + " | ") + event);
    any = true;
  }
  // The next step may as well lie in an item, on another page or behind a new gate: the designer can tell.
  if (any || !engine.device.editor) return;

  string not_opened, opened;
  for (const MapPlace& place : MAP_PLACES)
    (IsVisited(place.room) ? opened : not_opened) += " " + std::to_string(place.page) + ":" + place.room;
  Trace("ERROR: Map Not Have Tasks !");
  Trace("private.map_rooms_not_opened" + not_opened);
  Trace("private.opened_rooms" + opened);
}

// What the map tells

// From a hidden-object scene or a minigame the player comes out at the location behind its gate.
string int_map::PlayersRoom() const {
  const string scene_name = cmn.GetCurrentRoom();
  const vector<string> ways_out = ld.SmartHint_GetObjGates(scene_name);
  return scene_name.starts_with("rm_") || ways_out.empty() ? profile.Current().common.currentmaproom
                                                           : GateTarget(ways_out.front());
}

bool int_map::IsVisited(const string& room) const {
  const auto& events = profile.Current().events;
  const auto opening = events.find("opn_" + room);
  return Exists("rm_" + room) && opening != events.end() && opening->second.done;
}

bool int_map::TellsTasks() const {
  return profile.gamemode == CUSTOM ? profile.gamemode_custom.tasks : profile.gamemode != HARDCORE;
}

// Of the main chapter: a miniature or a puzzle piece.
bool int_map::HidesCollectible(const string& room) const {
  if (prg.current != "std") return false;
  const vector<bool>&miniatures = profile.achievements.miniature, &pieces = profile.achievements.puzzle;
  for (std::size_t i = 0; i < miniatures.size(); ++i) {
    const string miniature = "anm_morphcollect_" + std::to_string(i + 1);
    if (!miniatures[i] && Exists(miniature) && ld.ObjGetOwnerZzRmMgHo(miniature) == "rm_" + room) return true;
  }
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    const auto piece = ld.hint.find("puzzle" + std::to_string(i + 1));
    if (!pieces[i] && piece != ld.hint.end() && piece->second.room == "rm_" + room) return true;
  }
  return false;
}

// What the story may change

void int_map::LockRoom(const string& room, bool locked) {
  const string place = room.starts_with("rm_") ? GetObjectName(room) : room;
  if (!PageOf(place)) return Trace("!!! Not Lock RM " + place);
  locked ? void(locked_.insert(place)) : void(locked_.erase(place));
}

void int_map::ShowNewLocations() {
  for (const MapPlace& place : MAP_PLACES) {
    if (IsVisited(place.room) || !IsVisited(place.back_room)) continue;
    const string gate = GateBetween("rm_" + place.back_room, "rm_" + place.room);
    if (!Exists(gate) || !Get(gate).input) continue;
    Trace("NEW BLOCK SHOWING " + place.room);
    if (discovered_.insert(place.room).second) look_.Discover(place.room);
  }
}
