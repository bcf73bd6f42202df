#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

void levelext_inv::Spray() {
  constexpr const char* SPRAY = "anm_sprayext_anm";
  In("sprayext");
  Idle("magicsolutionext", "aud_xx_inv_sprayext_syringe", SPRAY);
  Use("magicsolutionext")
      .Sounds("aud_inv_syringe_use_flask")
      .Plays(SPRAY, "use")
      .Leaves(SPRAY, "click", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_sprayext_clk_magicsolutionext_zone"});
  Click("magicsolutionext")
      .Sounds("aud_inv_syringe_fill")
      .Plays(SPRAY, "click")
      .End(IconBecomes(2))
      .Frees({"spr_sprayext_magicsprayext"});
  PickUp("magicsprayext").From(SPRAY);
}
