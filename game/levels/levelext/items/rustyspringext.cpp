#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

void levelext_inv::RustySpring() {
  constexpr const char* RUST = "anm_rustyspringext_anm";
  In("rustyspringext");
  Idle("oilcanext", "aud_xx_inv_rustyspringext_rust_spring", RUST);
  Use("oilcanext").Plays(RUST, "use").Removes({RUST}).End(IconBecomes(1)).Enables({"spr_rustyspringext_springext"});
  PickUp("springext");
}
