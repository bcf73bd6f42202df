#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

// The hacksaw is part of the open casket's picture; its own is seen only as it flies into the bar.
void level_inv::Casket() {
  In("casket");
  Use("woodenkey")
      .Plays("anm_casket_anm", "use_woodenkey")
      .Hides({"inv_casket_back"})
      .Shows({"spr_inv_casket_st_3"})
      .Frees({"spr_casket_silverhacksaw"});
  PickUp("silverhacksaw")
      .Leaves("anm_casket_anm", "anm_casket_anm", 0)
      .Hides({"spr_inv_casket_st_3"})
      .Shows({"spr_inv_casket_st_4", "spr_casket_silverhacksaw"});
}
