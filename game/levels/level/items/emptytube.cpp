#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::EmptyTube() {
  In("emptytube");
  Idle("tobacco", "aud_touch_clothes", "anm_emptytube_anm");
  Use("tobacco")
      .Plays("anm_emptytube_anm", "use_taback")
      .Shows({"gfx_emptytube_smokingpipe"})
      .Enables({"spr_emptytube_smokingpipe"})
      .Remarks();
  PickUp("smokingpipe").Removes({"anm_emptytube_anm"});
}
