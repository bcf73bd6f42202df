#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::FoldingBag() {
  In("foldingbag");
  // What lies in the bag is seen while it opens, before it can be taken.
  const auto uncovers = [this](const vector<string>& things) {
    return [this, things] {
      for (const string& thing : things) Set("spr_foldingbag_" + thing, {.visible = true});
    };
  };
  Idle("squarekey", "aud_touch_clothes", "anm_foldingbag_anm", "idle_needsquarekey");
  Use("squarekey")
      .Start(uncovers({"nippers", "goldcrown", "nippers_sh"}))
      .Plays("anm_foldingbag_anm", "use_squarekey")
      .Shows({"spr_foldingbag_nippers_sh"})
      .End(IconBecomes(1))
      .Enables({"spr_foldingbag_nippers", "spr_foldingbag_goldcrown", "gfx_foldingbag_roundkey_zone"});
  PickUp("nippers");
  PickUp("goldcrown");
  Idle("roundkey", "aud_touch_clothes", "anm_foldingbag_anm", "idle_needcirclekey");
  Use("roundkey")
      .Start(uncovers({"glasscutter", "glasscutter_sh"}))
      .Plays("anm_foldingbag_anm", "use_circlekey")
      .Shows({"spr_foldingbag_glasscutter_sh"})
      .End(IconBecomes(2))
      .Enables({"spr_foldingbag_glasscutter"});
  PickUp("glasscutter");
}
