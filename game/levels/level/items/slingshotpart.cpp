#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::SlingshotPart() {
  In("slingshotpart");
  Idle("elastic", "aud_touch_clothes", "anm_slingshotpart_anm", "idle_needelastic");
  Use("elastic")
      .Plays("anm_slingshotpart_anm", "use_elastic")
      .Leaves("anm_slingshotpart_anm", "idle", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_slingshotpart_stones_zone"});
  Idle("stones", "aud_touch_small_wood", "anm_slingshotpart_anm");
  Use("stones")
      .Plays("anm_slingshotpart_anm", "use_stone")
      .Removes({"anm_slingshotpart_anm"})
      .End([this] { Set("inv_slingshotpart_st3", {.alpha = 1}); })
      .Enables({"spr_slingshotpart_slingshot"});
  PickUp("slingshot");
}
