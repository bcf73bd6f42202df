/*
 * Sets up one step, in which the sharpener replaces the animated pencil with a piece that can be
 * picked up as part of "pencil".
 */
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::BluntPencil() {
  In("bluntpencil");
  Idle("sharpener", "aud_touch_pencil", "anm_bluntpencil_anm");
  Use("sharpener")
      .Plays("anm_bluntpencil_anm", "use_sharpener")
      .Removes({"anm_bluntpencil_anm"})
      .End(IconBecomes(1))
      .Enables({"spr_bluntpencil_pencil2"});
  PickUp("pencil2").PartOf("pencil");
}
