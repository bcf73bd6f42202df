#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

void levelext_inv::KeyHolder() {
  constexpr const char *HOLDER = "anm_keyholderext_anm", *KEY = "spr_keyholderext_keyworkshopext";
  In("keyholderext");
  Idle("birdext", "aud_xx_inv_keyholderext_bag_bird", HOLDER, "idle_needamulet");
  Use("birdext").Uncovers({KEY}).Plays(HOLDER, "use_birdamulet").End(IconBecomes(1)).Enables({KEY});
  PickUp("keyworkshopext");
}
