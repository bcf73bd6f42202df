#pragma once
// Watches over the saves for the whole run: what could not be written is tried again, and the player is told of it,
// and of damaged files, at the first quiet moment.
#include "engine/engine.h"

struct Level;

class SaveWatch {
 public:
  void AfterUpdate(Level& level, double seconds);
  static bool HasUnsaved(const engine::Engine& engine);
  static void TryAgain(engine::Engine& engine);

 private:
  double since_last_try_ = 0;  // seconds
  bool failure_told_ = false;  // until all was written again
};
