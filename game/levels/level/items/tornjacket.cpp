#include "game/levels/level/items/uniform.h"
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

namespace {

constexpr const char* JACKET = "anm_tornjacket_anm_jackat";
constexpr const char *NEEDLE = "anm_tornjacket_anm_jackat_needle", *THREAD = "anm_tornjacket_anm_jackat_thread";
constexpr double TOOLS_FADE = 0.5;  // seconds

}  // namespace

void level_inv::TornJacket() {
  In("tornjacket");
  for (const char* find : {"opener", "coppertracery"})
    PickUp(find)
        .Needs({"get_opener", "get_coppertracery"})
        .Enables({"gfx_tornjacket_thread_zone", "gfx_tornjacket_needle_zone"});
  for (const string tool : {"needle", "thread"}) {
    const string other = tool == "needle" ? "use_thread" : "use_needle";
    Idle(tool, "aud_touch_clothes", JACKET, "idle_useneedlethread");
    Use(tool)
        .Plays(tool == "needle" ? NEEDLE : THREAD, tool)
        .Plays([this, other] { return MendJacket(other); })
        .End([this, other] {
          if (!cmn.IsEventDone(other)) return;
          for (const char* clip : {NEEDLE, THREAD, JACKET}) Delete(clip);
        })
        .Needs({"use_needle", "use_thread"})
        .Enables({"spr_tornjacket_securityjacket"});
  }
  UniformPiece(PickUp("securityjacket"));
}

// Needle and thread come in either order; the second one sews.
Script level_inv::MendJacket(string other_use) {
  if (!cmn.IsEventDone(other_use)) co_return;
  for (const char* tool : {NEEDLE, THREAD}) Fade(tool, 0, TOOLS_FADE);
  ld.SoundSfx("aud_touch_tornjacket");
  co_await Play(JACKET, "repair");
  ld.ShowBbt("jacket_is_mended");
}
