#include "game/shared/cheater/botcontroller_impl.h"

#include "game/shared/cheater/botcontroller.h"
#include "game/shared/level.h"

namespace {

// Each is done by its room's operation of the same name.
constexpr const char* DONE_BY_ROOM[] = {
    // Locks and puzzles that are played inside their close-ups
    "win_mouse",
    "clk_combination",
    "clk_onshutters",
    "clk_recruitcipher",
    "clk_fireplaceext",
    // Talks that begin with the magic sphere
    "dlg_circussquareext_keeperext3",
    "dlg_richquarterext_keeperext4",
    "dlg_headquarterext_keeperext5",
};

}  // namespace

void botcontroller_impl::Init() {
  for (const string event : DONE_BY_ROOM)
    level.Find<botcontroller>()->AddActionHandler(event, [this, event] {
      Trace("AddActionHandler " + event + "!");
      if (Module* module = level.Find(ld.hint[event].room)) module->Call(event);
      return true;
    });
}
