#include "game/developer_report.h"

#include "game/shared/level.h"

namespace {
constexpr double PATIENCE = 1;  // seconds
}

void DeveloperReport::AfterUpdate(const Level& level) {
  auto& engine = level.run.engine;
  if (engine.scene.IsLevelPaused() || level.ld.HeldLocks().empty()) return;
  for (const string& name : engine.scene.AwaitedButStill(PATIENCE))
    if (told_.insert(name).second)
      engine.trace.Error("The player is locked out until \"" + name + "\" ends, and time stands still for it");
}

void DeveloperReport::AtTheEnd(const Level& level) {
  for (const string& name : level.run.engine.scene.AskedForButNeverThere())
    level.run.engine.trace("Asked for, but never there: " + name);
  told_.clear();
}
