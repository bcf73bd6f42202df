// A phone's back button: it closes what lies on top, or steps back from the screen that is shown.
#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* TAP_BLOCKER = "obj_port_tap_down";

}  // namespace

void port::AndroidBackPressed() {
  using Health = engine::ProfileStore::Health;
  const string shown = cmn.GetShownRoom();
  const Health profiles = engine.profiles.ListHealth();
  if (profiles == Health::None || (profiles == Health::Damaged && shown == "rm_menu")) return;
  // What is carried is put down first: used under an open window, it would hold the game for good.
  if (!back_button_enabled_ || !scene.Dragged().empty() || !ld.HeldLocks().empty()) return;

  if (interface.GetIntShown() || Get(TAP_BLOCKER).input) return;
  if (cmn.IsInSubRoom()) return ld.StepBackFromSubRoom();
  if (cmn.LeaveScreen()) return;
  const bool is_played =
      shown.starts_with("mg_") || shown.starts_with("ho_") || std::ranges::count(game.room_names, shown);
  if (is_played) engine.messages.Send(Event_ButtonMenu_Click);
}
