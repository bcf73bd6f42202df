#pragma once
// One of the thicket's three puzzles. Its moves hold the full lock and end in the thicket's `SaveProgress` or `Solved`.
#include "game/levels/level/mg_branches/thicket_rules.h"
#include "game/shared/stagehand.h"

namespace branches {

inline constexpr const char* SCENE = "mg_branches";

class Thicket;

class Stage : public Stagehand {
 public:
  Stage(Level& for_level, Thicket& in, Escape& so_far) : Stagehand(for_level), thicket(in), progress(so_far) {}

  virtual void Load() = 0;  // as the progress has it: not begun, being played or behind the player
  virtual Script Reset() = 0;
  virtual Script Skip() = 0;
  virtual Script GiveWay() = 0;  // solved, it falls or parts and bares what lies behind it

 protected:
  Thicket& thicket;
  Escape& progress;
};

}  // namespace branches
