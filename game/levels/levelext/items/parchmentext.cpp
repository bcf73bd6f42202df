#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

namespace {

constexpr double TIP_IN_HAND = 15, FIRST_TIP_LIES = 11, SECOND_TIP_LIES = 10;  // depths

constexpr const char *PAPER = "anm_parchmentext_anm_paper", *SYMBOLS = "obj_parchmentext_mmg_root";
constexpr const char* RECORDS = "spr_parchmentext_ordenrecordsext";
const vector<string> BOTH_TIPS{"use_tippartext1", "use_tippartext2"};

}  // namespace

void levelext_inv::Parchment() {
  In("parchmentext");
  Offer("parchmentext_preopen", [this](const string&) { PlayParchment(); });
  Click("parchmentext")
      .Sounds("aud_inv_parchmentext_click_scroll")
      .Plays(PAPER, "use")
      .Plays(PAPER, "zoom")
      .End(IconBecomes(1))
      .Enables({"gfx_parchmentext_tippartext2_zone", "gfx_parchmentext_tippartext1_zone"});
  ParchmentTip("1", FIRST_TIP_LIES, "inv_parchmentext_st2");
  ParchmentTip("2", SECOND_TIP_LIES, "inv_parchmentext_st3");
  Win("parchmentext")
      .Leaves(PAPER, "end_mmg", 0)
      .Removes({SYMBOLS, "anm_parchmentext_anm_use1", "anm_parchmentext_anm_use2"})
      .Shows({"gfx_parchmentext_ordenrecordsext"})
      .Frees({RECORDS});
  PickUp("ordenrecordsext").From(PAPER).Removes({RECORDS});
}

// Either scrap may come first; with the second one the symbols appear.
void levelext_inv::ParchmentTip(const string& number, double depth, const string& icon_with_it_alone) {
  const string tip = "anm_parchmentext_anm_use" + number;
  Idle({.use = "tippartext" + number, .remark = "need_tippartext"});
  Use("tippartext" + number)
      .Start([this, tip] { Set(tip, {.z = TIP_IN_HAND}); })
      .Sounds("aud_inv_parchmentext_use_papers")
      .Plays(tip, "part" + number)
      .End([this, tip, depth, icon_with_it_alone] {
        Set(tip, {.z = depth});
        const string icon = ld.CheckRequirements(BOTH_TIPS) ? "inv_parchmentext_st4" : icon_with_it_alone;
        for (const string before : {"inv_parchmentext_st1", "inv_parchmentext_st2", "inv_parchmentext_st3"})
          if (before != icon) Delete(before);
        Set(icon, {.alpha = 1});
      })
      .Needs(BOTH_TIPS)
      .Enables({SYMBOLS})
      .Frees({"gfx_parchmentext_win_parchmentext_zone"})
      .Then([this] { PlayParchment(); });
}

// Also whenever the parchment is opened while its symbols wait.
void levelext_inv::PlayParchment() {
  if (!ld.CheckRequirements(BOTH_TIPS) || cmn.IsEventDone("win_parchmentext")) return;
  cmn.MiniGameShow("parchmentext");
  symbols_.Load();
}
