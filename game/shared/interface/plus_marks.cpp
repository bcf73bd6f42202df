// The plus on an item that opens: bright while something can be done in it, grey while nothing can.
#include <algorithm>

#include "game/levels/common/dormant/companion.h"
#include "game/shared/level.h"

namespace {

constexpr const char* SPARKLE = "assets/interface/resources/fx/p_hint_selection";

string Mark(const string& item) { return "spr_" + item + "_plus"; }
bool AreShown(const ProfileState& profile) { return profile.gamemode != CUSTOM || profile.gamemode_custom.plus_inv; }

}  // namespace

void interface::ArrInvPlus() {
  events_in_items_.clear();
  for (const string& event : game.progress_names) {
    const auto known = ld.hint.find(event);
    if (known != ld.hint.end() && known->second.room == "inv_complex_inv")
      events_in_items_[GetObjectName(known->second.zz_gate)].push_back(event);
  }
  CheckInvPlus();
}

void interface::CheckInvPlus() {
  const auto is_done = [this](const string& event) { return cmn.IsEventDone(event); };
  const auto can_be_done = [&](const string& event) {
    const HintRecord& record = ld.hint[event];
    if (is_done(event) || !Get(record.type == "get" ? record.get_obj : record.use_place).input) return false;
    // Not every place is named after its item.
    return record.type != "use" || CheckInvPlus_IsInvItemUsable(record.use_place) ||
           ld.SmartHint_IsInvItemUsable(record.inv_obj);
  };
  for (const auto& [item, events] : events_in_items_) {
    if (Exists(Mark(item))) Set(Mark(item), {.visible = AreShown(profile)});
    const bool carried = Exists("hub_int_inventory_" + item);
    if (carried && !std::ranges::all_of(events, is_done))
      CheckInvPlusOnOff(item, std::ranges::any_of(events, can_be_done));
  }
}

bool interface::CheckInvPlus_IsInvItemUsable(const string& use_place) const {
  const vector<string> parts = StringDivide(use_place);
  if (parts.size() < 3) return false;
  const bool is_companion = parts[2] == "elf" || parts[2] == "fairyext";
  return ld.SmartHint_IsInvItemUsable(is_companion ? companion::DRAGGED : "inv_" + parts[2]);
}

void interface::CheckInvPlusOnOff(const string& item, bool on) {
  const string mark = Mark(item), sparkle = "fx_" + item + "_plus";
  Set(mark, {.visible = AreShown(profile),
             .picture = on ? "assets/interface/resources/plus" : "assets/interface/resources/plus_na"});
  if (!on) return Delete(sparkle);
  if (Exists(sparkle)) return;
  Create(sparkle, Kind::Particles, {.width = 34, .height = 34, .picture = SPARKLE, .playing = true, .loop = true});
  Attach(sparkle, mark);
}
