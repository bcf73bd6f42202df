#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::StrawBranches() {
  In("strawbranches");
  Click("collectbranch1")
      .Plays("anm_strawbranches_anm", "click1")
      .Sounds("aud_clk_collectbranch_strawbranches")
      .Leaves("anm_strawbranches_anm", "click2", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_strawbranches_clk_collectbranch2_zone"});
  Click("collectbranch2")
      .Refuses("wire", "wire_on_bundle")
      .Plays("anm_strawbranches_anm", "click2")
      .Sounds("aud_clk_collectbranch_strawbranches")
      .Leaves("anm_strawbranches_anm", "use_wire", 0)
      .End(IconBecomes(2))
      .Enables({"gfx_strawbranches_wire_zone"});
  Use("wire")
      .Plays("anm_strawbranches_anm", "use_wire")
      .Shows({"gfx_strawbranches_wickerhandle"})
      .End(IconBecomes(3))
      .Enables({"spr_strawbranches_wickerhandle"});
  PickUp("wickerhandle").Removes({"anm_strawbranches_anm"});
}
