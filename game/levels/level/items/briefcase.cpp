/*
 * Sets up a single use, the silver clasp, which plays two clips in turn and then leaves the
 * medallion to be picked up.
 */
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::Briefcase() {
  In("briefcase");
  Idle("silverclasp", "aud_touch_clothes", "anm_briefcase_anm", "idle_briefcase");
  // The second clip goes through OpenBriefcase because the medallion has to be made visible just
  // before that clip starts, not after it.
  Use("silverclasp")
      .Plays("anm_briefcase_anm", "use_silverclasp1")
      .Plays([this] { return OpenBriefcase(); })
      .Leaves("anm_briefcase_anm", "clik_silverclasp2")
      .Shows({"gfx_briefcase_philipmedallion", "spr_briefcase_philipmedallion_sh"})
      .End(IconBecomes(1))
      .Enables({"spr_briefcase_philipmedallion"});
  PickUp("philipmedallion");
}

// The medallion lies under the flap, and is seen as that rises.
Script level_inv::OpenBriefcase() {
  for (const char* inside : {"spr_briefcase_philipmedallion", "spr_briefcase_philipmedallion_sh"})
    Set(inside, {.visible = true});
  co_await Play("anm_briefcase_anm", "clik_silverclasp2");
}
