/*
 * Sets up the case as a chain: the cufflink brings up the tile puzzle, winning it starts the note
 * and its flashback, and after that three things can be picked up. The animated case and the tile
 * puzzle share one spot and fade into each other. In the steps, Plays and Live hold what is seen
 * happening, and End sets the resulting state.
 */
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

namespace {

constexpr const char* CASE = "anm_cigarettecase_anm";
constexpr const char* NOTE = "anm_cigarettecase_anm_text";
constexpr const char* TILES = "obj_cigarettecase_mmg_root";
const vector<string> CONTENTS{"spr_cigarettecase_corkscrew", "spr_cigarettecase_stamp", "spr_cigarettecase_tobacco"};
// Built from CONTENTS, which must stay defined above it: globals in one source file are
// initialised from top to bottom.
const vector<string> SHADOWS{CONTENTS[0] + "_sh", CONTENTS[1] + "_sh", CONTENTS[2] + "_sh"};
constexpr double CROSS_FADE = 0.5, LID_RESTS_AFTER = 0.2, MEMORY_FADES = 1, PAUSE_AFTER_MEMORY = 0.5;  // seconds

const Memory REZES_STORY{.root = "dlg_cigarettecase_flashback",
                         .portrait = "claude",
                         .pages = {{.film = "vid_cigarettecase_vid_flashback_01",
                                    .text = "str_cigarettecase_vid_flashback_1",
                                    .voice = "aud_flashback_clode_01_voc",
                                    .sound = "aud_flashback_clode_01"},
                                   {.film = "vid_cigarettecase_vid_flashback_02",
                                    .text = "str_cigarettecase_vid_flashback_2",
                                    .voice = "aud_flashback_clode_02_voc",
                                    .sound = "aud_flashback_clode_02"}}};

}  // namespace

void level_inv::CigaretteCase() {
  In("cigarettecase");
  // Brings the puzzle back on opening the case if the cufflink has been used but the tiles are not
  // yet solved.
  Offer("cigarettecase_preopen", [this](const string&) {
    if (ld.CheckRequirements({"use_cufflink"}) && !ld.CheckRequirements({"win_klodcase"})) PlayCaseTiles();
  });
  Idle("cufflink", "aud_touch_very_small_metal", CASE);
  Use("cufflink")
      .Sounds("")
      .Plays(CASE, "use")
      .Plays([this] { return ShowCaseTiles(); })
      .End([this] {
        // Repeats the outcome of ShowCaseTiles as plain values and also moves the input from the
        // case to the tiles, which the fades do not touch.
        Set(CASE, {.alpha = 0, .input = false});
        Attach(TILES, "inv_complex_cigarettecase");
        Set(TILES, {.alpha = 1, .input = true});
      })
      .End(IconBecomes(1))
      .Enables({"gfx_cigarettecase_win_klodcase_zone"})
      .Then([this] { PlayCaseTiles(); });
  Win("klodcase")
      .Plays([this] { return HideCaseTiles(); })
      .Leaves(CASE, "open", 0)
      .Removes({TILES})
      .End([this] { Set(CASE, {.alpha = 1, .input = true}); })
      .End(IconBecomes(2))
      .Enables({"gfx_cigarettecase_clk_klodnote_zone"})
      .Then([this] { Do("clk_klodnote"); });
  Click("klodnote")
      .Live([this](const string&) { clk_klodnote(); })
      .Leaves(CASE, "end", 0)
      .Removes({NOTE})
      .Shows(SHADOWS)
      .Shows({"inv_cigarettecase_st4", "inv_cigarettecase_st5", "inv_cigarettecase_st6"})
      .End(IconBecomes(3))
      .Enables(CONTENTS)
      .Remarks()
      .Then([this] { ld.SoundTheme("aud_danger_moment1_mus"); });
  PickUp("corkscrew").Removes({"inv_cigarettecase_st6"});
  PickUp("stamp").Removes({"inv_cigarettecase_st5"});
  PickUp("tobacco").Removes({"inv_cigarettecase_st4"});
}

// During the cufflink step this loads the tiles a second time, after ShowCaseTiles, so Load must
// bear being repeated.
void level_inv::PlayCaseTiles() {
  cmn.MiniGameShow("klodcase");
  case_tiles_.Load();
}

Script level_inv::ShowCaseTiles() {
  case_tiles_.Load();
  Attach(TILES, "inv_complex_cigarettecase");
  Fade(CASE, 0, CROSS_FADE);
  co_await Fade(TILES, 1, CROSS_FADE);
}

Script level_inv::HideCaseTiles() {
  // The case is posed open while still transparent, so the fade shows it in the right position
  // from the start.
  Pose(CASE, "open");
  Fade(CASE, 1, CROSS_FADE);
  co_await Fade(TILES, 0, CROSS_FADE);
}

Script level_inv::clk_klodnote() {
  // The lid opens on a note
  Begin("clk_klodnote");
  {
    Locked lock(ld);
    // The things and their shadows are made visible before the lid moves, as they come into view
    // during the clip.
    for (const string& thing : CONTENTS)
      for (const string& picture : {thing, thing + "_sh"}) Set(picture, {.visible = true});
    co_await Play(CASE, "open");
    // Not awaited: the lid changes to its last pose 0.2 seconds into the note's clip, which starts
    // at once.
    Wait(LID_RESTS_AFTER).Then([this] { Pose(CASE, "end"); });
    co_await Play(NOTE, "text");
  }

  // The first Locked has ended with its block, so the story is told without this script holding a
  // lock.
  co_await flashbacks_.Tell(REZES_STORY);

  // Back to the case
  {
    Locked lock(ld);
    // The note goes before the memory is forgotten, so that it is no longer there when the case is
    // seen again.
    Delete(NOTE);
    co_await Wait(MEMORY_FADES);
    flashbacks_.Forget(REZES_STORY);
    co_await Wait(PAUSE_AFTER_MEMORY);
  }
  Finish("clk_klodnote");
  FollowUp("clk_klodnote");
}
