#include "game/levels/common/frames/gathered_items.h"

#include <algorithm>

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

GatheredItems::GatheredItems(Level& for_level, Parts parts) : Stagehand(for_level), parts_(std::move(parts)) {
  for (const auto& [item, events] : parts_)
    Set("inv_" + item, {.enter = [this](const string& icon) {
          if (Get(icon).drag) interface.PopupShow("pop_" + icon + "_all");
        }});
}

void GatheredItems::PartArrived(const string& event) {
  for (const auto& [item, events] : parts_) {
    const auto part = std::ranges::find(events, event);
    if (part == events.end()) continue;
    const string icon = "inv_" + item, number = std::to_string(part - events.begin() + 1);
    Set(icon + number, {.visible = true});
    if (const string steps = "anm_" + item; Exists(steps)) Set(steps, {.frame = Get(steps).player.frame + 1});

    const bool whole = IsWhole(item, event);
    Set(icon, {.drag = whole});
    if (whole) Set(icon, {.press = nullptr});  // the pointer over it tells more than its name
    interface.CheckInvPlus();
  }
}

bool GatheredItems::IsWhole(const string& item, const string& arriving) const {
  const auto* inventory = interface.Added<int_inventory>();
  if (inventory && inventory->InventoryItemAddFly("inv_" + item) > 0) return false;  // the next to land decides
  return std::ranges::all_of(parts_.at(item),
                             [&](const string& event) { return event == arriving || ld.CheckRequirements({event}); });
}
