#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::PhilipWallet() {
  In("philipwallet");
  Idle("wenzelf", "aud_touch_clothes", "anm_philipwallet_anm", "idle_monogramf");
  Use("wenzelf")
      .Plays("anm_philipwallet_anm", "use_monogramf")
      .Leaves("anm_philipwallet_anm", "click_paper", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_philipwallet_clk_zone"});
  Click("philipwallet")
      .At("gfx_philipwallet_clk_zone")
      .Plays("anm_philipwallet_anm", "click_paper")
      .Sounds("aud_touch_philipwallet")
      .Leaves("anm_philipwallet_anm", "end_paper", 0)
      .Shows({"gfx_philipwallet_forestmap", "spr_philipwallet_forestmap_sh"})
      .End(IconBecomes(2))
      .Enables({"spr_philipwallet_forestmap"});
  PickUp("forestmap");
}
