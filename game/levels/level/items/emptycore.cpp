#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::EmptyCore() {
  const string shell = "anm_emptycore_anm";
  In("emptycore");
  Idle("gunpowder", "aud_touch_weed", shell, "idle_dynamite");
  Use("gunpowder")
      .Plays(shell, "use_dynamite1")
      .Plays(shell, "click1")
      .Plays(shell, "click2")
      .Leaves(shell, "use_rope", 0)
      .Enables({"gfx_emptycore_wick_zone"});
  Idle("wick", "aud_touch_clothes", shell, "idle_filled");
  Use("wick")
      .Plays(shell, "use_rope")
      .Shows({"inv_emptycore_st_2", "gfx_emptycore_bomb"})
      .Hides({"inv_emptycore_back"})
      .Enables({"spr_emptycore_bomb"});
  PickUp("bomb").Removes({shell});
}
