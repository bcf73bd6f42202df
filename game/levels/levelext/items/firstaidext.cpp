#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

void levelext_inv::FirstAidKit() {
  constexpr const char *IODINE = "spr_firstaidext_iodineext", *SHADOW = "spr_firstaidext_iodineext_sh";
  In("firstaidext");
  Idle("medicalsignext", "aud_xx_inv_firstaidext_first_aid", "anm_firstaidext_anm");
  Use("medicalsignext")
      .Uncovers({IODINE, SHADOW})
      .Plays("anm_firstaidext_anm", "use_medicalsign")
      .Shows({SHADOW})
      .End(IconBecomes(1))
      .Enables({IODINE});
  PickUp("iodineext");
}
