#include "game/levels/level/items/uniform.h"
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

namespace {

constexpr const char* NEED_CLOTHES = "gfx_instructions_need_clothes";
constexpr const char* COSTUME = "anm_instructions_anm";
constexpr Point COSTUME_AT{512, 384};
constexpr double COSTUME_LAYER = 100;

}  // namespace

void level_inv::Instructions() {
  In("instructions");
  for (const string& piece : UNIFORM) When(piece).Shows({"spr_instructions_" + GetObjectName(piece) + "_tr"});
  BindClick(NEED_CLOTHES, CURSOR_HAND, [this] { ld.ShowBbt("need_clothes"); });
  Click("anmcostume")
      .Live([this](const string&) { clk_anmcostume(); })
      .Removes({COSTUME})
      .Enables({"gfx_backdoor_clk_backdooropn_zone"})
      .Unlocks([this] { Set("anm_backdoor_anm_backdoor", {.input = false}); })
      .Remarks();

  // With the whole uniform, the player changes as soon as the sheet is put away, in whatever manner; but not on the way
  // to the map or to another screen, where nobody would see it.
  Offer("instructions_preopen", [this](const string&) {
    if (ld.CheckRequirements(UNIFORM)) Delete(NEED_CLOTHES);
  });
  Offer("instructions_preclose", [this](const string&) {
    ld.SoundSfx("aud_touch_instructions");
    changes_clothes_ = ld.CheckRequirements(UNIFORM) && !cmn.IsEventDone("clk_anmcostume") && !ld.is_in_map;
    if (changes_clothes_) ld.Lock(1);
  });
  Offer("instructions_close", [this](const string&) {
    if (!changes_clothes_) return;
    if (level.room.IsSwitching())
      ld.Lock(0);
    else
      clk_anmcostume();
  });
}

Script level_inv::clk_anmcostume() {
  if (!interface.GetCurrentComplexInv().empty()) {
    ld.HideComplexItem();  // its closing comes back here
    co_return;
  }
  Begin("clk_anmcostume");
  ld.Lock(1);  // held since the view began to close
  Attach(COSTUME, cmn.GetShownRoom());
  Set(COSTUME, {.x = COSTUME_AT.x, .y = COSTUME_AT.y, .z = COSTUME_LAYER, .visible = true, .active = true});
  ld.SoundSfx("aud_clk_anmcostume_instructions");
  co_await Play(COSTUME, "default");

  Finish("clk_anmcostume");
  ld.Lock(0);
  FollowUp("clk_anmcostume");
}
