#include "game/shared/cheater/botcontroller_impl.h"

#include "game/shared/cheater/botcontroller.h"
#include "game/shared/level.h"

namespace {

// Each is done by its room's operation of the same name.
constexpr struct {
  const char *event, *room;
} DONE_BY_ROOM[] = {
    // Locks and puzzles that are played inside their close-ups
    {"win_mouse", "rm_housemari"},
    {"clk_combination", "rm_circussquare"},
    {"clk_onshutters", "rm_forest"},
    {"clk_recruitcipher", "rm_housephilip"},
    {"clk_fireplaceext", "rm_basementext"},
    // Talks that begin with the magic sphere
    {"dlg_circussquareext_keeperext3", "rm_circussquareext"},
    {"dlg_richquarterext_keeperext4", "rm_richquarterext"},
    {"dlg_headquarterext_keeperext5", "rm_headquarterext"},
};

}  // namespace

void botcontroller_impl::Init() {
  for (const auto& [event, room] : DONE_BY_ROOM)
    level.Find<botcontroller>()->AddActionHandler(event, [this, event = string(event), room = string(room)] {
      Trace("AddActionHandler " + event + "!");
      if (Module* module = level.Find(room)) module->Call(event);
      return true;
    });
}
