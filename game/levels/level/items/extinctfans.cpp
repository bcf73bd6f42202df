#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::ExtinctFans() {
  constexpr const char* FANS = "anm_complex_extinctfans_anm";
  In("extinctfans");
  Use("fuel").Plays(FANS, "use_gaz").Leaves(FANS, "idle_needspark", 0).Enables({"gfx_extinctfans_flint_zone"});
  Use("flint").Plays(FANS, "use_flint").Enables({"spr_extinctfans_fans"}).Yields("get_fans");
  // Reze must show himself before they can be used.
  PickUp("fans")
      .From(FANS)
      .Removes({"spr_extinctfans_fans"})
      .Enables({"gfx_poststation_clk_anmappearance_zone"})
      .Unlocks([this] { Set("gfx_poststation_fans_zone", {.visible = false, .input = false, .active = false}); });
}
