// A phone's back button: it closes what lies on top, or steps back from the screen that is shown.
#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char *TAP_BLOCKER = "obj_port_tap_down", *MENU_BUTTON = "obj_int_button_menu";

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
  // In a story only where a tap could do the same: the end of a film would lock the options that lie over it. The other
  // chapters have no films, and not every room of theirs has the button.
  const bool has_no_films = !prg.IsStory() && std::ranges::count(game.room_names, shown);
  if (has_no_films || scene.PressPoint(MENU_BUTTON)) engine.messages.Send(Event_ButtonMenu_Click);
}
