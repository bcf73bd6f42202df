#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::PenBoxView() {
  In("penbox");
  Offer("penbox_preopen", [this](const string&) {
    if (ld.CheckRequirements({"use_colorpuzzle"}) && !ld.CheckRequirements({"win_multicolored"})) PlayPenBox();
  });
  Idle("colorpuzzle", "aud_touch_small_wood", "anm_penbox_anm");
  Use("colorpuzzle")
      .Plays("anm_penbox_anm", "use_colorpuzzle1")
      .Leaves("anm_penbox_anm", "end_mmg", 0)
      .End(IconBecomes(1))
      .Enables({"obj_penbox_mmg_root"})
      .Frees({"gfx_penbox_win_multicolored_zone"})
      .Then([this] { PlayPenBox(); });
  Win("multicolored")
      .Plays([this] { return OpenPenBox(); })
      .Leaves("anm_penbox_anm", "open_box")
      .Removes({"obj_penbox_mmg_root"})
      .Shows({"spr_penbox_pencil3_sh", "spr_penbox_wheel1_sh"})
      .End(IconBecomes(2))
      .Enables({"spr_penbox_pencil3", "spr_penbox_wheel1"});
  PickUp("pencil3").PartOf("pencil");
  PickUp("wheel1");
}

void level_inv::PlayPenBox() {
  cmn.MiniGameShow("multicolored");
  pen_box_.Load();
}

Script level_inv::OpenPenBox() {
  Set("obj_penbox_mmg_root", {.visible = false, .input = false});
  for (const char* inside :
       {"spr_penbox_pencil3", "spr_penbox_pencil3_sh", "spr_penbox_wheel1", "spr_penbox_wheel1_sh"})
    Set(inside, {.visible = true});
  ld.SoundSfx("aud_open_penbox");
  co_await Play("anm_penbox_anm", "open_box");
}
