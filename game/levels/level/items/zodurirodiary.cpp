#include "game/levels/level/level_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {
constexpr const char *DIARY = "anm_zodurirodiary_anm", *PAGES = "obj_zodurirodiary_mmg_root";
constexpr double PAGES_FADE = 0.5;  // seconds
}  // namespace

void level_inv::ZoduriroDiary() {
  In("zodurirodiary");
  const auto unsolved = [this] { return cmn.IsEventDone("use_pencil") && !cmn.IsEventDone("win_zodurironote"); };
  Offer("zodurirodiary_preopen", [this, unsolved](const string&) {
    if (!unsolved()) return;
    cmn.SetEventStart("win_zodurironote");
    cmn.MiniGameShow("zodurironote");
    ShowBar(false);
  });
  Offer("zodurirodiary_preclose", [this, unsolved](const string&) {
    if (unsolved()) ShowBar(true);
  });

  Idle("pencil", "aud_touch_clothes", DIARY, "idle_diary");
  Use("pencil")
      .Plays(DIARY, "use_pancel")
      .Plays(DIARY, "open")
      .Plays([this] { return OpenDiary(); })
      .End(IconBecomes(1))
      .End([this] {
        Attach(PAGES, "inv_complex_zodurirodiary");
        Set(PAGES, {.alpha = 1, .input = true});
        diary_.Load();
      })
      .Enables({"gfx_zodurirodiary_win_zodurironote_zone"})
      .Then([this] { ShowBar(false); });
  Win("zodurironote")
      .Sounds("aud_turn_page_1")
      .Plays([this] { return CloseDiaryPages(); })
      .Leaves(DIARY, "end", 0)
      .Removes({PAGES})
      .Shows({"txt_zodurirodiary_last_words", "spr_zodurirodiary_blueeye_sh", "inv_zodurirodiary_st3"})
      .End(IconBecomes(2))
      .Enables({"spr_zodurirodiary_blueeye"})
      .Then([this] { ld.ShowBbt("after_clk_zodurironote"); });
  PickUp("blueeye");
}

Script level_inv::OpenDiary() {
  Attach(PAGES, "inv_complex_zodurirodiary");
  diary_.Load();
  cmn.MiniGameShow("zodurironote");
  co_await Fade(PAGES, 1, PAGES_FADE);
}

Script level_inv::CloseDiaryPages() {
  ShowBar(true);
  Pose(DIARY, "end");
  for (const char* inside : {"spr_zodurirodiary_blueeye", "spr_zodurirodiary_blueeye_sh"})
    Set(inside, {.visible = true});
  co_await Fade(PAGES, 0, PAGES_FADE);
}

void level_inv::ShowBar(bool shown) {
  interface.WidgetSetInput(int_inventory::NAME, shown);
  interface.WidgetSetVisible(int_inventory::NAME, shown, true);
}
