#include "game/developer_report.h"

#include <utility>

#include "game/shared/level.h"

namespace {
constexpr double PATIENCE = 1;             // seconds
constexpr int UPDATES_BETWEEN_LOOKS = 20;  // for pictures of what the logic makes
}  // namespace

vector<string> NeverThere(const Level& level) {
  vector<string> names = level.run.engine.scene.AskedForButNeverThere();
  for (const string& id : level.run.engine.texts.Missing()) names.push_back("the text " + id);
  return names;
}

void DeveloperReport::AfterUpdate(const Level& level) {
  auto& engine = level.run.engine;
  if (updates_ == 0) pictures_.LookAtAll(engine);
  if (++updates_ % UPDATES_BETWEEN_LOOKS == 0) pictures_.LookAtWhatIsShown(engine);

  // In a hurried run one update may be longer than all patience: the last one does not count.
  const double patience = PATIENCE + engine.scene.Now() - std::exchange(last_update_, engine.scene.Now());
  const bool locked = !level.ld.HeldLocks().empty();
  if (!locked || !before_lock_) before_lock_ = engine.scene.Awaited();
  if (!locked) return;
  if (engine.scene.IsLevelPaused()) return;
  for (const auto& [name, stood_still] : engine.scene.Awaited())
    if (stood_still > patience && !before_lock_->contains(name) && told_.insert(name).second)
      engine.trace.Error("The player is locked out until \"" + name + "\" ends, and time stands still for it");
}

void DeveloperReport::AtTheEnd(const Level& level) {
  for (const string& name : NeverThere(level)) level.run.engine.trace("Asked for, but never there: " + name);
  updates_ = 0;
  told_.clear();
  before_lock_.reset();
}
