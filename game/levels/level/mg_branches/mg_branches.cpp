#include "game/levels/level/mg_branches/mg_branches.h"

namespace {
constexpr const char* ROOF = "rm_roofcathedral";
}

// It leads from the roof down to the garden: whoever has not got through it is sent to the roof.
void mg_branches::Init() {
  MinigameModule::Init();
  if (!Exists(ROOF)) return;  // a replay has no room around it
  ld.hint[event].room = ROOF;
  ld.hint[event].zz_gate = GateBetween(ROOF, name);
}

void mg_branches::PreOpen() {
  MinigameModule::PreOpen();
  // In the story there is no way out but through.
  if (prg.current == "scr") Set(GateBetween(name, parent), {.visible = true, .input = true, .active = true});
}

string mg_branches::Rules(const string& /*puzzle*/) const {
  return "ifo_branches_" + std::to_string(thicket_.StageNumber());
}
