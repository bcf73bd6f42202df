#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::Wallet() {
  In("wallet");
  Offer("wallet_open", [this](const string&) { level.OfferTutorial("tutorial_use"); });
  Idle("wenzelj", "aud_touch_clothes", "anm_wallet_anm");
  Use("wenzelj")
      .Plays("anm_wallet_anm", "use_clips")
      .Leaves("anm_wallet_anm", "use_photo", 0)
      .End(IconBecomes(1))
      .Enables({"spr_wallet_paperclip"})
      .Then([this] { level.OfferTutorial("tutorial_hint"); });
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
