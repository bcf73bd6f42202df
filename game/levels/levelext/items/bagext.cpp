#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

// The piece of the disc can be taken once the letter has been read.
void levelext_inv::Bag() {
  constexpr const char *BAG = "anm_bagext_anm", *NOTE = "spr_bagext_note_tr", *DISC = "spr_bagext_woodendiscext3";
  In("bagext");
  Idle("snakeheadext", "aud_xx_inv_bagext_bag_cell_snake", BAG, "idle_needsnakehead");
  Use("snakeheadext")
      .Uncovers({DISC, NOTE})
      .Plays(BAG, "use_snakehead")
      .End(IconBecomes(1))
      .Enables({"gfx_bagext_clk_bagext_note_zone", NOTE});
  NoteToRead("bagext_note", NOTE, "spr_bagext_note").Enables({DISC});
  PickUp("woodendiscext3").PartOf("woodendiscext");
}
