#include "game/shared/cheater/stand_in.h"

#include <algorithm>

#include "game/shared/cheater/bot_travel.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {
constexpr double LOOKS_EVERY = 0.1;  // seconds
constexpr double ICON_SIZE = 80;
}  // namespace

bool IsBuilt(const Level& level, const string& event) {
  const string place = GetObjectName(event);
  // A search is part of the story once its room is there, with the gate and the reward.
  if (level.Find("ho_" + place)) return level.Find(level.ld.hint.at("win_" + place).room) != nullptr;
  if (event.starts_with("tutorial_") || level.ld.hint.contains(event)) return true;
  return event.starts_with("opn_") && level.Find("rm_" + place);
}

bool MayLieInUnbuiltPlace(const Level& level, const string& object) {
  if (std::ranges::all_of(level.game.progress_names, [&](const string& event) { return IsBuilt(level, event); }))
    return false;
  const vector<string> fields = StringDivide(object);
  if (fields.size() < 2 || fields[1] == "int" || fields[1] == "dialog") return false;
  const vector<string> kinds{"rm_", "zz_", "ho_", "mg_", "inv_complex_"};
  return std::ranges::none_of(kinds,
                              [&](const string& kind) { return level.run.engine.scene.Exists(kind + fields[1]); });
}

bool StandIn::IsWanted(const engine::Config& config) { return config.On("standin") || !config.Get("bot.from").empty(); }

Script StandIn::Watch() {
  const auto& events = game.progress_names;
  const auto first_gap = std::ranges::find_if(events, [this](const string& event) { return !IsBuilt(level, event); });
  while (first_gap != events.end()) {
    co_await Wait(LOOKS_EVERY);
    if (!ld.HeldLocks().empty() || !cmn.HalfDone().empty() || level.room.IsSwitching()) continue;
    const auto next = std::ranges::find_if(events, [this](const string& event) { return !cmn.IsEventDone(event); });
    if (next >= first_gap && next != events.end() && !next->starts_with("tutorial_")) HelpWith(*next);
  }
}

void StandIn::HelpWith(const string& event) {
  if (cmn.GetShownRoom() == "ho_" + GetObjectName(event)) return;  // it is being played
  if (!IsBuilt(level, event)) {
    Trace("The stand-in does " + event);
    cmn.SetEventDone(event);
    cmn.CallEventHandler(event);
    // A minigame that is won sends the player back into its room.
    const string here = cmn.GetShownRoom();
    if (event.starts_with("win_") && Exists("gmg_" + GetObjectName(here) + "_" + GetObjectName(event)))
      level.FindScene(here)->PreOpen();
    return;
  }

  string room = "rm_" + GetObjectName(event);
  if (event.starts_with("opn_") && !level.Find(room)) room = ld.RoomOf("ho_" + GetObjectName(event));
  if (const auto known = ld.hint.find(event); known != ld.hint.end()) {
    const HintRecord& record = known->second;
    room = record.room;
    if (record.type == "use") HandOut(record.inv_obj);
    if (record.zz.starts_with("inv_complex_")) HandOut(record.zz_gate);
    // A search or minigame whose room is not built has no gate.
    if (!level.FindScene(room)) room = record.zz;
  }

  const string here = cmn.GetShownRoom();
  if (!level.FindScene(room) || here == room || !here.starts_with("rm_") || !NextOnTheWay(level, here, room).empty())
    return;
  Trace("The stand-in carries the player to " + room);
  cmn.GotoRoom(room);
}

void StandIn::HandOut(const string& item) {
  auto* inventory = interface.Added<int_inventory>();
  if (!inventory || IsGivenByBuiltEvents(item)) return;
  if (!Exists(item)) {
    Create(item, Kind::Picture,
           {.input = true, .width = ICON_SIZE, .height = ICON_SIZE, .picture = "assets/things/parcel"});
    Set(item, {.drop = [this](const string& dropped) { ld.UseItem(dropped); }});
    engine.texts.Add("pop_" + item, item);
  }
  const bool opens = Exists("inv_complex_" + GetObjectName(item));
  if (!inventory->Holds(item)) {
    Trace("The stand-in hands out " + item);
    opens ? ld.InventoryComplexItemAdd(item, "") : interface.InventoryItemAdd(item);
  }
  if (!opens) Set(item, {.drag = true});
}

// "inv_ball" comes from "get_ball" or "get_ball1", "get_ball2"...; a reward has no such event.
bool StandIn::IsGivenByBuiltEvents(const string& item) const {
  const string get = "get_" + GetObjectName(item);
  int givers = 0;
  for (const string& event : game.progress_names) {
    if (event != get && event.substr(0, event.size() - 1) != get) continue;
    if (!IsBuilt(level, event)) return false;
    ++givers;
  }
  return givers > 0;
}
