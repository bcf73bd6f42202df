#pragma once
// The secret room has no items. This module only stands where the core looks for a chapter's item module.
#include "game/shared/level.h"

class levelscr_inv : public SceneModule {
 public:
  explicit levelscr_inv(Level& l) : SceneModule(l, "level_inv") {}

  void Init() override { port.fixUI(); }
  // No item can be open, so these buttons have no puzzle to act on.
  void Reset() override {}
  void Skip() override {}
};
