#include "game/shared/save_watch.h"

#include "game/shared/interface/int_window.h"
#include "game/shared/level.h"

namespace {

constexpr double TRY_AGAIN_AFTER = 5;  // seconds

// A window that opens over a carried item, a film or a talk would be in their way.
bool IsQuiet(Level& level) {
  const engine::Scene& scene = level.run.engine.scene;
  const auto* windows = level.interface.Added<int_window>();
  if (!windows || !windows->Top().empty() || level.room.IsSwitching() || level.subroom.IsAnim()) return false;
  if (level.cmn.is_inmenunow) return level.cmn.GetShownRoom() == "rm_menu";
  return scene.Dragged().empty() && level.ld.HeldLocks().empty() && scene.PressPoint("obj_int_button_menu");
}

}  // namespace

bool SaveWatch::HasUnsaved(const engine::Engine& engine) {
  return engine.profiles.HasUnsaved() || engine.settings.unsaved;
}

void SaveWatch::TryAgain(engine::Engine& engine) {
  engine.profiles.SaveUnsaved();
  if (engine.settings.unsaved) engine.settings.Save(engine.saves);
}

void SaveWatch::AfterUpdate(Level& level, double seconds) {
  engine::Engine& engine = level.run.engine;
  if (HasUnsaved(engine) && (since_last_try_ += seconds) >= TRY_AGAIN_AFTER) {
    since_last_try_ = 0;
    TryAgain(engine);
  }
  if (!HasUnsaved(engine)) failure_told_ = false;

  const bool failure = HasUnsaved(engine) && !failure_told_;
  const bool damage = engine.profiles.ListHealth() == engine::ProfileStore::Health::Damaged;
  if (!(failure || damage || engine.settings.damaged) || !IsQuiet(level)) return;
  if (engine.config.Get("bot.start") != "") return;  // nobody is there to read it
  if (damage) {
    level.cmn.TellOfDamage();
  } else if (std::exchange(engine.settings.damaged, false)) {
    level.cmn.DialogWindowShow("common", "corrupt_settings");
  } else {
    failure_told_ = true;
    level.cmn.DialogWindowShow("common", "unsaved");
  }
}
