#pragma once
// The level-design library: what every room, scene, puzzle and widget is built with. Each subject has a file of
// its own; `ld` offers them all under one name.
#include "game/levels/common/cursors.h"
#include "game/levels/common/gates.h"
#include "game/levels/common/item_use.h"
#include "game/levels/common/locks.h"
#include "game/levels/common/scene_endings.h"

class common_impl : public Cursors, public Gates, public ItemUse, public Locks, public SceneEndings {
 public:
  explicit common_impl(Level& level);
  void Init();

  std::map<string, HintRecord> hint;  // by story event; modules add theirs when they start
  bool is_in_map = false;
};
