// A phone's back button: it closes what lies on top, or steps back from the screen that is shown.
#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char *FULL_LOCK = "obj_int_lock", *TAP_BLOCKER = "obj_port_tap_down";

enum class Way { ToRoomOrExtras, ToMenu, CreditsEnd, MenuStepsBack };
const std::map<string, Way> WAYS_BACK{
    {"rm_achievements", Way::ToRoomOrExtras},
    {"rm_secretroom", Way::ToRoomOrExtras},
    {"rm_collectibles", Way::ToRoomOrExtras},
    {"rm_collectibles2", Way::ToRoomOrExtras},
    {"rm_screensaver", Way::ToRoomOrExtras},
    {"rm_collectable", Way::ToRoomOrExtras},
    {"rm_collectable2", Way::ToRoomOrExtras},
    {"rm_credits", Way::CreditsEnd},
    {"rm_moregames", Way::ToMenu},
    {"rm_extra", Way::MenuStepsBack},
    {"rm_sequel", Way::ToMenu},
    {"rm_menu", Way::MenuStepsBack},
};

void LeaveScreen(Level& level, const string& screen, Way way) {
  const string room = level.cmn.GetCurrentRoom();
  Module* module = level.Find(screen);
  if (way == Way::ToRoomOrExtras) level.cmn.GotoRoom(room.empty() ? "rm_extra" : room);
  if (way == Way::ToMenu) level.cmn.GotoRoom("rm_menu");
  if (way == Way::CreditsEnd && module) module->Call("Exit");
  if (way == Way::MenuStepsBack && module) module->Call("StepBack");
}

}  // namespace

void port::AndroidBackPressed() {
  using Health = engine::ProfileStore::Health;
  const string shown = cmn.GetShownRoom();
  const Health profiles = engine.profiles.ListHealth();
  if (profiles == Health::None || (profiles == Health::Damaged && shown == "rm_menu")) return;
  // What is carried is put down first: used under an open window, it would hold the game for good.
  if (!back_button_enabled_ || !scene.Dragged().empty()) return;

  if (Exists(FULL_LOCK)) Set(FULL_LOCK, {.input = false});
  if (interface.GetIntShown() || Get(TAP_BLOCKER).input) return;
  if (cmn.IsInSubRoom()) return cmn.CloseSubRoom();
  if (const auto way = WAYS_BACK.find(shown); way != WAYS_BACK.end()) return LeaveScreen(level, shown, way->second);
  const bool is_played =
      shown.starts_with("mg_") || shown.starts_with("ho_") || std::ranges::count(game.room_names, shown);
  if (is_played) engine.messages.Send(Event_ButtonMenu_Click);
}
