// The plus on an item that opens: bright while something can be done in it, grey while nothing can.
#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* SPARKLE = "assets/interface/resources/fx/p_hint_selection";

}  // namespace

void interface::ArrInvPlus() {
  events_in_items_.clear();
  for (const string& event : game.progress_names) {
    const auto known = ld.hint.find(event);
    if (known != ld.hint.end() && known->second.room == "inv_complex_inv" && !cmn.IsEventDone(event))
      events_in_items_[GetObjectName(known->second.zz_gate)].push_back(event);
  }
  CheckInvPlus();
}

void interface::CheckInvPlus() {
  for (const auto& [item, events] : events_in_items_) {
    const auto is_done = [this](const string& event) { return cmn.IsEventDone(event); };
    const auto can_be_done = [this](const string& event) { return ld.SmartHint_IsActivePrg(event); };
    const bool carried = Exists("hub_int_inventory_" + item);
    if (carried && !std::ranges::all_of(events, is_done))
      CheckInvPlusOnOff(item, std::ranges::any_of(events, can_be_done));
  }
}

void interface::CheckInvPlusOnOff(const string& item, bool on) {
  const string mark = "spr_" + item + "_plus", sparkle = "fx_" + item + "_plus";
  const bool wanted = profile.gamemode != CUSTOM || profile.gamemode_custom.plus_inv;
  Set(mark,
      {.visible = wanted, .picture = on ? "assets/interface/resources/plus" : "assets/interface/resources/plus_na"});
  if (!on) return Delete(sparkle);
  if (Exists(sparkle)) return;
  Create(sparkle, Kind::Particles, {.width = 34, .height = 34, .picture = SPARKLE, .playing = true, .loop = true});
  Attach(sparkle, mark);
}
