#include "game/levels/common/frames/item_views.h"

#include "game/shared/level.h"

namespace {
string ItemOf(const StoryEvent& event) { return event.place.substr(event.place.rfind('_') + 1); }
}  // namespace

ItemViews::ItemViews(Level& l, GatheredItems::Parts parts) : StoryModule(l, NAME), gathered_(l, std::move(parts)) {}

void ItemViews::Init() {
  StoryModule::Init();
  Offer("PartArrived", [this](const string& event) { gathered_.PartArrived(event); });
  port.VideoResizeInRoom(NAME);
  port.fixUI();
}

StoryEvent::Action ItemViews::IconBecomes(int state) {
  const string icon = "inv_" + PlaceName();
  return [this, icon, state] {
    Delete(icon + (state == 1 ? "_back" : "_st" + std::to_string(state - 1)));
    Set(icon + "_st" + std::to_string(state), {.alpha = 1});
  };
}

// What lies in the inventory changes at once, wherever the player is.
string ItemViews::RoleRoom() const { return INSTANT; }

string ItemViews::SoundOf(const StoryEvent& event) const {
  return event.sound.empty() ? "aud_" + event.name + "_" + ItemOf(event) : event.sound;
}

HintRecord ItemViews::Record(const StoryEvent& event) const {
  HintRecord record{.room = "inv_complex_inv", .zz = event.place, .zz_gate = "inv_" + ItemOf(event)};
  record.type = event.kind == "get" || event.kind == "use" ? event.kind : "click";
  if (event.kind == "get")
    record.get_obj = event.trigger;
  else
    record.use_place = event.trigger;
  if (event.kind == "use") record.inv_obj = "inv_" + event.item;
  return record;
}

void ItemViews::PlaceIsFinished(const StoryEvent& event) { interface.InventoryItemRemove("inv_" + ItemOf(event)); }

void ItemViews::LeaveFinishedPlace(const StoryEvent& event) {
  if (event.kind == "get" && ld.ZzCompleteCheck(event.name)) ld.HideComplexItem();
}
