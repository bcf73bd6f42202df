/*
 * Keeps the inventory icon of an item that is gathered in parts up to date. Init sets the hints,
 * and PartArrived then runs for each landing part: it shows the part, decides whether the item may
 * be dragged and writes the count. The arriving event is passed down to each test, so that it
 * counts even if it is not yet marked done.
 */
#include "game/levels/common/frames/gathered_items.h"

#include <algorithm>

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr Point COUNT_AT{32, -37};
constexpr double COUNT_FONT = 17, COUNT_OUTLINE = 2;

}  // namespace

GatheredItems::GatheredItems(Level& for_level, Parts parts) : Stagehand(for_level), parts_(std::move(parts)) {}

void GatheredItems::Init() {
  for (const auto& [item, events] : parts_)
    Set("inv_" + item,
        {.enter = [this](const string& icon) { interface.PopupShow("pop_" + icon + (Get(icon).drag ? "_all" : "")); }});
}

void GatheredItems::PartArrived(const string& event) {
  for (const auto& [item, events] : parts_) {
    const auto part = std::ranges::find(events, event);
    if (part == events.end()) continue;
    // Parts are numbered from 1 in the order of their events: the third one shows "inv_<item>3".
    const string icon = "inv_" + item, number = std::to_string(part - events.begin() + 1);
    Set(icon + number, {.visible = true});
    // The clip, where there is one, moves on one frame for each arrival, whichever part it was.
    if (const string steps = "anm_" + item; Exists(steps)) Set(steps, {.frame = Get(steps).player.frame + 1});
    AllowDragOfWhole(item, event);
    ShowCount(item, event);
    interface.CheckInvPlus();
  }
}

void GatheredItems::AllowDragOfWhole(const string& item, const string& arriving) {
  const string icon = "inv_" + item;
  const bool whole = IsWhole(item, arriving);
  Set(icon, {.drag = whole});
  // Pressing an incomplete item tells its name and that parts are missing.
  const Handler refuse = [this, icon] {
    interface.PopupShow("pop_" + icon);
    ld.ShowBbt("parts_missing");
  };
  // An empty handler takes the refusal off again once the item is whole.
  Set(icon, {.press = whole ? Handler() : refuse});  // the pointer over a whole one tells more than its name
}

// "2/4" on the icon
void GatheredItems::ShowCount(const string& item, const string& arriving) {
  const vector<string>& parts = parts_.at(item);
  // Counts events and not arrivals, so parts that were in before are included: with two of four
  // done and a third landing it writes "3/4".
  const auto in = std::ranges::count_if(parts, [&](const string& part) { return IsIn(part, arriving); });
  const string count = "txt_" + item + "_parts";
  Create(count, Kind::Text,
         {.x = COUNT_AT.x,
          .y = COUNT_AT.y,
          .raw_text = std::to_string(in) + "/" + std::to_string(parts.size()),
          .font_size = COUNT_FONT,
          .outline = COUNT_OUTLINE});
  Attach(count, "inv_" + item);
}

bool GatheredItems::IsIn(const string& part, const string& arriving) const {
  return part == arriving || ld.CheckRequirements({part});
}

bool GatheredItems::IsWhole(const string& item, const string& arriving) const {
  const auto* inventory = interface.Added<int_inventory>();
  // Parts on their way may have their events done already; without this test the item could be
  // dragged before they land. With no inventory added, the events alone decide.
  if (inventory && inventory->InventoryItemAddFly("inv_" + item) > 0) return false;  // the next to land decides
  return ProcessUseChecker(item, arriving);
}

bool GatheredItems::ProcessUseChecker(const string& item, const string& arriving) const {
  return std::ranges::all_of(parts_.at(item), [&](const string& event) { return IsIn(event, arriving); });
}
