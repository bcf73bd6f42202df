#include "game/levels/level/level_inv.h"

#include "game/shared/level.h"

namespace {

// A later room adds the items whose parts lie in it.
const GatheredItems::Parts GATHERED{
    {"circussymbol", {"get_circussymbol1", "get_circussymbol2", "get_circussymbol3"}},
    {"colorpuzzle", {"get_colorpuzzle1", "get_colorpuzzle2", "get_colorpuzzle3", "get_colorpuzzle4"}},
    {"pencil", {"get_pencil1", "get_pencil2", "get_pencil3", "get_pencil4"}},
};

}  // namespace

level_inv::level_inv(Level& l) : ItemViews(l, GATHERED), pen_box_(l, [this] { Do("win_multicolored"); }) {}

void level_inv::Story() {
  Wallet();
  LeatherPackage();
  BluntPencil();
  PenBoxView();
}

void level_inv::Wallet() {
  In("wallet");
  Idle("wenzelj", "aud_touch_clothes", "anm_wallet_anm");
  Use("wenzelj")
      .Plays("anm_wallet_anm", "use_clips")
      .Leaves("anm_wallet_anm", "use_photo", 0)
      .End(IconBecomes(1))
      .Enables({"spr_wallet_paperclip"})
      .Then([this] { level.Find("level")->Call("tutorial_hint"); });
  Click("opnwallet1")
      .Plays("anm_wallet_anm", "use_photo")
      .Sounds("aud_clk_opnwallet_wallet")
      .Leaves("anm_wallet_anm", "click_photo1", 0)
      .Enables({"gfx_wallet_clk_opnwallet2_zone"});
  Click("opnwallet2")
      .Plays("anm_wallet_anm", "click_photo1")
      .Sounds("aud_clk_opnwallet_wallet")
      .End(IconBecomes(2))
      .Enables({"spr_wallet_portrait1"});
  PickUp("portrait1").Leaves("anm_wallet_anm", "end", 0).Then([this] { ld.ShowBbt("after_get_portrait1"); });
  PickUp("paperclip").Enables({"gfx_wallet_clk_opnwallet1_zone"});
}

void level_inv::LeatherPackage() {
  In("leatherpackage");
  Idle("shardglass", "aud_touch_clothes", "anm_leatherpackage_anm");
  Use("shardglass")
      .Plays("anm_leatherpackage_anm", "use_shardglass")
      .Leaves("anm_leatherpackage_anm", "click1", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_leatherpackage_clk_zone"});
  Click("leatherpackage")
      .At("gfx_leatherpackage_clk_zone")
      .Plays("anm_leatherpackage_anm", "click1")
      .Plays("anm_leatherpackage_anm", "click2")
      .Plays("anm_leatherpackage_anm", "click3")
      .Sounds("aud_touch_leatherpackage")
      .Enables({"spr_leatherpackage_badge2"});
  PickUp("badge2").Leaves("anm_leatherpackage_anm", "end", 0);
}

void level_inv::BluntPencil() {
  In("bluntpencil");
  Idle("sharpener", "aud_touch_pencil", "anm_bluntpencil_anm");
  Use("sharpener")
      .Plays("anm_bluntpencil_anm", "use_sharpener")
      .Removes({"anm_bluntpencil_anm"})
      .End(IconBecomes(1))
      .Enables({"spr_bluntpencil_pencil2"});
  PickUp("pencil2").PartOf("pencil");
}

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

// Whenever the box is opened while its lid still waits.
void level_inv::PlayPenBox() {
  cmn.MiniGameShow("multicolored");
  pen_box_.Load();
}

Script level_inv::OpenPenBox() {
  Set("obj_penbox_mmg_root", {.visible = false, .input = false});
  for (const char* inside : {"spr_penbox_pencil3", "spr_penbox_wheel1"}) Set(inside, {.visible = true});
  ld.SoundSfx("aud_open_penbox");
  co_await Play("anm_penbox_anm", "open_box");
}
