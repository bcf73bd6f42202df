#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

namespace {
constexpr const char *PHOTO = "spr_zodurirobag_photo", *KEY = "spr_zodurirobag_goldenkey";
constexpr const char* KEY_SHADOW = "spr_zodurirobag_goldenkey_sh";
}  // namespace

// The key can be taken once the photograph has been looked at and put back.
void level_inv::ZodurirosBag() {
  const auto put_back = [this] {
    if (cmn.IsEventDone("clk_zodurirobagnote")) return;
    Begin("clk_zodurirobagnote");
    Finish("clk_zodurirobagnote");
  };
  Offer("clk_zodurirobagnote_end", [put_back](const string&) { put_back(); });
  ld.NoteInit(PHOTO, "spr_zodurirobag_photo_big", {.phrase = "zodurirobag_photo_clk", .func_preclose = put_back});
  ld.NoteRelaseLock(PHOTO);

  In("zodurirobag");
  Idle("dancerpendant", "aud_touch_clothes", "anm_zodurirobag_anm");
  Use("dancerpendant")
      .Start([this] {
        for (const char* inside : {KEY, KEY_SHADOW}) Set(inside, {.visible = true});
      })
      .Plays("anm_zodurirobag_anm", "use_dancerpendart")
      .Shows({KEY, KEY_SHADOW, "spr_zodurirobag_bag_tr"})
      .End(IconBecomes(1))
      .Enables({PHOTO, "gfx_zodurirobag_clk_zodurirobagnote_zone"});
  Click("zodurirobagnote").Live([this](const string&) { ld.NoteMDown(PHOTO); }).Frees({KEY});
  PickUp("goldenkey");
}
