#pragma once
// What the library can do and no chapter of this game asks for.
#include "game/levels/common/dormant/diary_clues.h"
#include "game/levels/common/dormant/gate_shortcuts.h"
#include "game/levels/common/dormant/providence.h"
#include "game/levels/common/dormant/questions.h"
#include "game/levels/common/dormant/scene_odds.h"

class Dormant : public DiaryClues, public GateShortcuts, public Providence, public Questions, public SceneOdds {
 public:
  explicit Dormant(Level& level)
      : DiaryClues(level), GateShortcuts(level), Providence(level), Questions(level), SceneOdds(level) {}
};
