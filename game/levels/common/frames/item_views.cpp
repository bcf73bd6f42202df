/*
 * Makes the story frame work for items in the inventory. Init loads the scene data of each item
 * folder and starts the gathered items and the story rows; the overrides then derive icon, sound
 * and hint from the place, "inv_complex_<item>".
 */
#include "game/levels/common/frames/item_views.h"

#include "game/shared/level.h"

namespace {
constexpr double VIEW_GOES = 0.5;  // seconds until it has closed
// "inv_complex_wallet" gives "wallet", so an item's name must not contain an underscore.
string ItemOf(const StoryEvent& event) { return event.place.substr(event.place.rfind('_') + 1); }
}  // namespace

ItemViews::ItemViews(Level& l, GatheredItems::Parts parts) : StoryModule(l, NAME), gathered_(l, std::move(parts)) {}

void ItemViews::Init() {
  // Each item that opens or is gathered in parts has a folder of its own.
  const string items = "assets/levels/" + level.point + "/items/";
  // With an error code, a chapter without this folder gives an empty loop instead of an exception.
  std::error_code none;
  for (const auto& folder : std::filesystem::directory_iterator(engine.root / items, none))
    level.LoadSceneData(items + folder.path().filename().string());
  gathered_.Init();
  StoryModule::Init();
  Offer("PartArrived", [this](const string& event) { gathered_.PartArrived(event); });
  port.VideoResizeInRoom(level.point + "_inv");
  port.fixUI();
}

StoryEvent::Action ItemViews::IconBecomes(int state) {
  // Read now, because the next In changes the place before the action runs.
  const string icon = "inv_" + PlaceName();
  return [this, icon, state] {
    // State 1 replaces "_back", state 3 replaces "_st2", so states must follow one another without
    // gaps.
    Delete(icon + (state == 1 ? "_back" : "_st" + std::to_string(state - 1)));
    Set(icon + "_st" + std::to_string(state), {.alpha = 1});
  };
}

// What lies in the inventory changes at once, wherever the player is.
string ItemViews::HandlerRoom() const { return INSTANT; }

string ItemViews::SoundPlace(const StoryEvent& event) const { return ItemOf(event); }

HintRecord ItemViews::Whereabouts(const StoryEvent& event) const {
  return {.room = "inv_complex_inv", .zz = event.place, .zz_gate = "inv_" + ItemOf(event)};
}

void ItemViews::PlaceIsFinished(const StoryEvent& event) { interface.InventoryItemRemove("inv_" + ItemOf(event)); }

void ItemViews::LeaveFinishedPlace(const StoryEvent& event) {
  if (event.kind != EventKind::Get || !ld.ZzCompleteCheck(event.name)) return;
  ld.GoesByItself(event.place, VIEW_GOES);
  ld.HideComplexItem();
}
