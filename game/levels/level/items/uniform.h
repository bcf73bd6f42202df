#pragma once
// The guard's uniform. Its pieces have no icons: they gather on the sheet of instructions, and the last one lets the
// player put it on. A remark tells where each has gone.
#include "game/levels/common/frames/story_event.h"

inline const StoryRow::Names UNIFORM{"get_securityjacket", "get_securitypants", "get_belt", "get_securitybadge",
                                     "get_securitycap"};

// A piece may come before the sheet itself: the icon that it brings opens, too.
inline StoryEvent& UniformPiece(StoryEvent& pick_up) {
  return pick_up.With("instructions")
      .Opens()
      .Needs(UNIFORM)
      .Enables({"gfx_instructions_clk_anmcostume_zone"})
      .Remarks();
}
