#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::Net() {
  const string net = "anm_complex_net_anm";
  In("net");
  Use("netring")
      .Plays(net, "use_netring")
      .Hides({"inv_net_back"})
      .Shows({"spr_inv_net_st_2"})
      .Enables({"gfx_net_clk_netconnect_zone"})
      .Remarks();
  Click("netconnect")
      .Refuses("stick", "after_use_netring")
      .Sounds("aud_touch_ring_net")
      .Plays(net, "click_netring2")
      .Hides({"spr_inv_net_st_2"})
      .Shows({"spr_inv_net_st_3"})
      .Enables({"gfx_net_stick_zone"});
  Use("stick")
      .Plays(net, "use_stick")
      .Hides({"spr_inv_net_st_3"})
      .Shows({"spr_inv_net_st_4"})
      .Frees({"spr_net_scoopnet"});
  PickUp("scoopnet").Removes({net}).Shows({"spr_net_scoopnet"});
}
