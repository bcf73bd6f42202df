/*
 * Finds the answer to a dropped item and tells what the story has finished. A drop is tried first
 * against the recorded uses that are not done yet, then against the extra reactions registered for
 * the item, and last against the place under it, which answers as if clicked. The first answer
 * ends the search, so the order of the tries matters; when none fits, a wrong-use sound and a
 * remark follow. Done events and found collectibles decide which records still count.
 */
#include "game/levels/common/item_use.h"

#include <algorithm>

#include "game/interface/dormant/int_cube.h"
#include "game/levels/common/dormant/companion.h"
#include "game/shared/level.h"

namespace {

constexpr int WRONG_SOUNDS = 3;

// "puzzle12" is satisfied by the twelfth collectible.
bool IsFound(const string& name, const string& kind, const vector<bool>& found) {
  if (!name.starts_with(kind)) return false;
  const string number = name.substr(kind.size());
  // A rest that is empty or not all digits names no collectible, so "puzzle" and "puzzle_box" stop
  // here, before stoul could throw on them.
  if (number.empty() || !std::ranges::all_of(number, [](unsigned char c) { return std::isdigit(c); })) return false;
  // At most four digits are read, which keeps stoul in range however long the name is.
  const std::size_t place = std::stoul(number.substr(0, 4));
  // Names count from 1 and the list from 0: "puzzle12" reads found[11], and "puzzle0" is never
  // found.
  return place >= 1 && place <= found.size() && found[place - 1];
}

// On the item's icon in the bar
bool LiesOnIcon(const engine::Scene& scene, const string& item, const HintRecord& use) {
  return scene.IsShown(use.zz_gate) && scene.DroppedOn(item, use.zz_gate);
}

// In the room, in its open close-up or in the open view of an item, for which its icon will do.
bool LiesOnPlace(const Level& level, const string& item, const HintRecord& use) {
  const engine::Scene& scene = level.run.engine.scene;
  // An open item view shuts out the room behind it: only records of that view can match then.
  if (const string view = level.interface.GetCurrentComplexInv(); !view.empty())
    return view == use.zz && scene.Get(view).input &&
           (scene.Overlap(item, use.use_place) || LiesOnIcon(scene, item, use));
  const bool in_close_up = !use.zz.empty() && GetObjectPrefix(use.zz) != "mg";
  return level.ld.ApplyObj(item, use.use_place, in_close_up);
}

// On the thing itself that opens as this view, which still waits to be taken.
bool LiesOnUntaken(const Level& level, const string& item, const string& view) {
  const auto taking = level.ld.hint.find("get_" + StringDivide(view).back());
  if (taking == level.ld.hint.end()) return false;
  HintRecord there = taking->second;
  // With the object itself as the place of use, LiesOnPlace can test a drop on it like any other.
  there.use_place = there.get_obj;
  return level.run.engine.scene.Get(there.get_obj).input && LiesOnPlace(level, item, there);
}

}  // namespace

void ItemUse::UseItem(const string& item) {
  // While UseItemLock is set or a close-up is still moving, no answer is tried and the drop counts
  // as wrong.
  const bool may_match = !UseItemLock && !level.subroom.IsAnim();
  if (may_match && (ByRecord(item) || ByExtraReaction(item))) return Quiet(item);
  if (may_match && ByPlace(item)) {
    Quiet(item);
  } else {
    ld.SoundSfx("aud_wrongapply" + std::to_string(engine.random.Whole(1, WRONG_SOUNDS)));
    UseItemWrong(item);
  }
  // Reached after a press by ByPlace as well as after a wrong use. The early return above skips
  // it, because ByRecord and ByExtraReaction make this call themselves in the cases that need it.
  if (item == companion::DRAGGED) interface.SimonWrongApply();
}

bool ItemUse::ByRecord(const string& item) {
  const string open_view = interface.GetCurrentComplexInv();
  for (const auto& [event, record] : ld.hint) {
    // A use that is done is passed over, so an item with two uses goes on to the second one.
    if (record.type != "use" || record.inv_obj != item || CheckRequirements({event})) continue;
    const string kind = GetObjectPrefix(record.zz);

    // On the gate of the place that holds the use: it opens, and shows what must be done there first.
    const bool may_open = !UseItemGotoZzLock && open_view.empty() && !record.zz_gate.empty() && kind != "inv";
    if (may_open && ld.ApplyCheck(item, record.zz_gate, false)) {
      if (kind == "zz") {
        cmn.GotoSubRoom(record.zz);
      } else if (auto* casket = interface.Added<int_cube>(); casket && record.zz == int_cube::ROOM) {
        if (casket->InCube) continue;
        casket->GoIn();
      } else if (kind == "mg") {
        cmn.GotoRoom(record.zz);
      }
      if (item == companion::DRAGGED) interface.SimonWrongApply();  // as an item flies home
      return true;
    }

    // On the place itself
    if (!LiesOnPlace(level, item, record) || !Get(record.use_place).input) continue;
    // Set before the call, so that the handler can already read it.
    UseItemLastPrg = event;
    // A use in a minigame goes to that scene's own module, one in an item view to "level_inv", and
    // one in a close-up to the module of its room.
    const string owner = kind == "mg" ? record.zz : record.room == "inv_complex_inv" ? "level_inv" : record.room;
    if (Module* module = level.Find(owner)) module->Call(string(event), item);
    return true;
  }
  return false;
}

bool ItemUse::ByExtraReaction(const string& item) {
  auto reactions = use_add.find(item);
  if (reactions == use_add.end()) return false;
  const string open_view = interface.GetCurrentComplexInv();
  for (const ExtraReaction& reaction : reactions->second) {
    const bool hit = open_view.empty() ? ld.ApplyCheck(item, reaction.zone, cmn.IsInSubRoom())
                                       : open_view == reaction.zz && ld.ObjIntersectCheck(item, reaction.zone);
    if (!hit) continue;
    // Copied before it runs, so the function stays alive even if it changes use_add. An action
    // takes precedence over a narration.
    if (const auto action = reaction.action) {
      action();
    } else {
      ld.ShowBbt(reaction.narration);
      if (item == companion::DRAGGED) interface.SimonWrongApply();
    }
    return true;
  }
  return false;
}

// The place where it was dropped tells what it wants instead, or first, as it does when it is clicked.
bool ItemUse::ByPlace(const string& item) {
  bool belongs_there = false;
  string place;
  double nearest = 0;  // of places that overlap
  for (const auto& [event, record] : ld.hint) {
    // Records of other items count here too, since it is the place that answers and not the item.
    if (record.type != "use" || CheckRequirements({event})) continue;
    const bool in_shut_view = GetObjectPrefix(record.zz) == "inv" && record.zz != interface.GetCurrentComplexInv();
    if (record.inv_obj == item && in_shut_view) {
      const bool in_bar = LiesOnIcon(scene, item, record);
      if (in_bar || LiesOnUntaken(level, item, record.zz)) {
        ld.ShowBbt(in_bar ? "open_it_first" : "take_it_first");
        return true;
      }
    }
    if (in_shut_view || !LiesOnPlace(level, item, record)) continue;

    belongs_there |= record.inv_obj == item;
    const Object& there = Get(record.use_place);
    const double distance = Distance(scene.OnScreen(item), scene.OnScreen(record.use_place));
    // Of several places that can be pressed the nearest wins: with distances 80, 30 and 50 the
    // second replaces the first and the third is passed over. On a tie the earlier record stays.
    if (!there.input || !there.press || (!place.empty() && distance >= nearest)) continue;
    place = record.use_place;
    nearest = distance;
  }
  if (!place.empty())
    Get(place).press(place);
  else if (belongs_there)
    ld.ShowBbt("not_yet");
  return !place.empty() || belongs_there;
}

void ItemUse::UseItemWrong(const string& item) {
  Quiet(item);
  ld.WrongApply();
}

// An item that moves in the hand comes to rest.
void ItemUse::Quiet(const string& item) {
  if (!Exists(item)) return;
  if (Get(item).kind == Kind::Video && Get(item).player.loop) scene.Pause(item);
  if (const string sparkle = "fx_" + GetObjectName(item); Exists(sparkle)) Set(sparkle, {.active = false});
}

int ItemUse::CountRequirements(const vector<string>& names) const {
  const auto& events = profile.Current().events;
  return static_cast<int>(std::ranges::count_if(names, [&](const string& name) {
    auto record = events.find(name);
    return (record != events.end() && record->second.done) || IsFound(name, "puzzle", profile.achievements.puzzle) ||
           IsFound(name, "card", profile.achievements.card);
  }));
}

// An empty list is satisfied, as 0 equals 0.
bool ItemUse::CheckRequirements(const vector<string>& names) const {
  return CountRequirements(names) == static_cast<int>(names.size());
}

bool ItemUse::ProcessMultiUseAll(const string& item, const string& except) {
  const string object = item.starts_with("inv_") ? item : "inv_" + item;
  int uses = 0;
  for (const auto& [event, record] : ld.hint) {
    if (record.type != "use" || record.inv_obj != object) continue;
    ++uses;
    // The use that is playing may not be marked done yet, so it is let through by name; any other
    // open use keeps the item.
    if (event != "use_" + except && !CheckRequirements({event})) return false;
  }
  interface.InventoryItemRemove(object);
  // False has two meanings: the item is still needed, or it had exactly one use and has just been
  // removed.
  return uses != 1;
}
