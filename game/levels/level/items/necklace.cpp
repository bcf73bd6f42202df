#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::Necklace() {
  In("necklace");
  BindClick("obj_necklace_stone", CURSOR_USE, [this] { ld.ShowBbt("necklace_stone"); });
  Click("sortballs1")
      .Plays("anm_necklace_anm", "click1")
      .Sounds("aud_clk_sortballs_necklace_1")
      .Leaves("anm_necklace_anm", "end", 0)
      .Shows({"anm_necklace_anm_click1", "anm_necklace_anm_click2"})
      .End(IconBecomes(1))
      .Enables({"gfx_necklace_clk_sortballs2_zone"});
  Click("sortballs2")
      .Plays("anm_necklace_anm_click1", "click2")
      .Sounds("aud_clk_sortballs_necklace_2")
      .Removes({"anm_necklace_anm_click1"})
      .End(IconBecomes(2))
      .Enables({"gfx_necklace_clk_sortballs3_zone"});
  Click("sortballs3")
      .Plays("anm_necklace_anm_click2", "click3")
      .Sounds("aud_clk_sortballs_necklace_3")
      .Removes({"anm_necklace_anm_click2"})
      .End(IconBecomes(3))
      .Frees({"spr_necklace_ball3"});
  PickUp("ball3").PartOf("ball").Remarks();
}
