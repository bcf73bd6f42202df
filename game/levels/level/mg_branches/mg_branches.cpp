#include "game/levels/level/mg_branches/mg_branches.h"

void mg_branches::PreOpen() {
  MinigameModule::PreOpen();
  // In the story there is no way out but through.
  if (prg.current == "scr") Set(GateBetween(name, parent), {.visible = true, .input = true, .active = true});
}

string mg_branches::Rules(const string& /*puzzle*/) const {
  return "ifo_branches_" + std::to_string(thicket_.StageNumber());
}
