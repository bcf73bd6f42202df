#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::LeatherPackage() {
  In("leatherpackage");
  Idle("shardglass", "aud_touch_clothes", "anm_leatherpackage_anm");
  Use("shardglass")
      .Plays("anm_leatherpackage_anm", "use_shardglass")
      .Leaves("anm_leatherpackage_anm", "click1", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_leatherpackage_clk_zone"});
  Click("leatherpackage")
      .At("gfx_leatherpackage_clk_zone")
      .Plays("anm_leatherpackage_anm", "click1")
      .Plays("anm_leatherpackage_anm", "click2")
      .Plays("anm_leatherpackage_anm", "click3")
      .Sounds("aud_touch_leatherpackage")
      .Enables({"spr_leatherpackage_badge2"});
  PickUp("badge2").Leaves("anm_leatherpackage_anm", "end", 0);
}
