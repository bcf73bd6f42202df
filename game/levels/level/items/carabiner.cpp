/*
 * Sets up one use, the thick chain, after which the joined hook and chain can be picked up, taking
 * the animation with it.
 */
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::Carabiner() {
  In("carabiner");
  Idle("thickchain", "aud_touch_very_small_metal", "anm_carabiner_anm", "idle_hook");
  Use("thickchain")
      .Plays("anm_carabiner_anm", "use_chain")
      .Leaves("anm_carabiner_anm", "end", 0)
      .Shows({"gfx_carabiner_hookchain"})
      .End(IconBecomes(1))
      .Enables({"spr_carabiner_hookchain"});
  PickUp("hookchain").Removes({"anm_carabiner_anm"});
}
