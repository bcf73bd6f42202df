#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

namespace {

constexpr const char* FRAME = "anm_frame_anm_open";
// They stand in for the frame's clip while portraits go in.
const vector<string> OVERLAYS{"anm_frame_anm_tr", "anm_frame_anm_tr2"};
const vector<string> FILLED_FRAME{OVERLAYS[0], OVERLAYS[1], "anm_frame_anm_portrait1", "anm_frame_anm_portrait2"};
const vector<string> PORTRAITS{"use_portrait1", "use_portrait2"};

const Memory LAST_DANCE{.root = "dlg_frame_flashback",
                        .portrait = "cloude",
                        .pages = {{"vid_frame_vid_flashback_01", "str_frame_vid_flashback_1",
                                   "aud_flashback_zoduriro_01_voc", "aud_flashback_zoduriro_01"},
                                  {"vid_frame_vid_flashback_02", "str_frame_vid_flashback_2",
                                   "aud_flashback_zoduriro_02_voc", "aud_flashback_zoduriro_02"}}};
constexpr double WINDOW_FADES = 1, FRAME_OPENS_AFTER = 0.5;  // seconds

}  // namespace

void level_inv::Frame() {
  In("frame");
  Portrait("1", "use2");
  Portrait("2", "use1");
  Click("portraitstory")
      .Live([this](const string&) { clk_portraitstory(); })
      .Leaves(FRAME, "use")
      .Removes(FILLED_FRAME)
      .Shows({"gfx_frame_helpnote"})
      .End([this] { Set(FRAME, {.visible = true}); })
      .End(IconBecomes(5))
      .Enables({"spr_frame_helpnote"})
      .Remarks();
  PickUp("helpnote").Leaves(FRAME, "end", 0);
}

// Either portrait may come first; the second one wakes the memory.
void level_inv::Portrait(const string& number, const string& function) {
  BindClick("gfx_frame_portrait" + number + "_zone", CURSOR_USE, [this, number] { RattleFrame(number); });
  Use("portrait" + number)
      .Start([this] {
        for (const string& overlay : OVERLAYS) Set(overlay, {.visible = true});
        Set(FRAME, {.visible = false});
      })
      .Plays("anm_frame_anm_portrait" + number, function)
      .Shows(OVERLAYS)
      .Removes({"inv_frame_back"})
      .End([this, number] {
        const bool both = ld.CheckRequirements(PORTRAITS);
        if (both)
          for (const char* half : {"inv_frame_st1", "inv_frame_st2"}) Delete(half);
        Set("inv_frame_st" + (both ? "4" : number), {.alpha = 1});
      })
      .Needs(PORTRAITS)
      .Enables({"gfx_frame_clk_portraitstory_zone"})
      .Then([this] {
        if (ld.CheckRequirements(PORTRAITS)) Do("clk_portraitstory");
      });
}

Script level_inv::RattleFrame(string portrait) {
  ld.ShowBbt("need_portrait" + portrait);
  if (ld.CountRequirements(PORTRAITS) > 0) co_return;
  Locked lock(ld);
  ld.SoundSfx("aud_touch_small_metal");
  co_await Play(FRAME, "idle");
}

Script level_inv::clk_portraitstory() {
  Begin("clk_portraitstory");
  co_await flashbacks_.Tell(LAST_DANCE);
  {
    Locked lock(ld);
    ld.SoundTheme("aud_danger_moment1_mus");
    for (const string& part : FILLED_FRAME) Set(part, {.visible = false});
    Set(FRAME, {.visible = true});
    Pose(FRAME, "use");
    co_await Wait(WINDOW_FADES);

    flashbacks_.Forget(LAST_DANCE);
    co_await Wait(FRAME_OPENS_AFTER);
    ld.SoundSfx("aud_clk_portraitstory_frame2");
    co_await Play(FRAME, "use");
    Finish("clk_portraitstory");
  }
  FollowUp("clk_portraitstory");
}
