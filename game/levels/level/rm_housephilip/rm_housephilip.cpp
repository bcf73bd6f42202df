#include "game/levels/level/rm_housephilip/rm_housephilip.h"

#include "game/shared/level.h"

namespace {

// The camera's way to the window
constexpr const char* SHADOW = "anm_housephilip_anm_shadow";
constexpr Point AT_WINDOW{-230, -30};
constexpr double AT_WINDOW_SCALE = 1.2;
constexpr double CAMERA_STARTS_AFTER = 0.3, CAMERA_TIME = 0.5;  // seconds

constexpr const char *CABINET = "anm_collection_anm", *SEARCH = "gfx_collection_search_zone";

constexpr const char* WHEELS = "obj_militarychest_recruitcipher_mmg";
constexpr const char* CACHE = "anm_militarychest_use_cipher";
constexpr double WHEELS_FADE = 0.5;  // seconds
const Combination RECRUITS_NUMBER{.wheels = "obj_militarychest_numbercrop_",
                                  .start = {3, 2, 4},
                                  .code = {1, 2, 5},
                                  .first_sign_y = 256,
                                  .sign_height = 128,
                                  .turn_sound = "aud_mmg_recruitcipher_click",
                                  .win_sound = "aud_mmg_recruitcipher_win"};

}  // namespace

rm_housephilip::rm_housephilip(Level& l)
    : RoomModule(l, "rm_housephilip"), cipher_(l, RECRUITS_NUMBER, [this] { Do("clk_recruitcipher"); }) {}

void rm_housephilip::Story() {
  CloseUp("zz_militarychest");
  CloseUp("zz_collection");
  CloseUp("zz_desk");
  ld.NoteInit("spr_militarychest_note_text", "spr_militarychest_note_open", "clk_militarychest_note");
  cipher_.Build();

  In();
  FirstVisit();
  Click("anmhunchback5")
      .Sounds("")
      .Plays([this] { return clk_anmhunchback5(); })
      .Leaves(SHADOW, "shadow")
      .Enables({"gzz_housephilip_militarychest", "gzz_housephilip_collection", "gzz_housephilip_desk",
                "gfx_housephilip_flag_zone"})
      .Remarks()
      .Then([this] { ld.SoundTheme("aud_danger_moment3_mus"); });
  Idle({.use = "flag", .remark = "star_on_flag"});
  Desk();
  Collection();
  MilitaryChest();

  SceneWon("ho_collectionho")
      .Removes({"spr_housephilip_secretaire_op", "spr_housephilip_secretaire_tr", SEARCH})
      .Shows({"spr_housephilip_secretaire_end"})
      .Leaves(CABINET, "searched");
  // The cipher is taken after the diary's win, and until then the way back to it stays.
  When("get_cipher")
      .Hides({"gmg_housephilip_philipdiary"})
      .Removes({"spr_housephilip_collec_book_op"})
      .Shows({"spr_housephilip_collec_book_end"});
}

void rm_housephilip::Desk() {
  In("zz_desk");
  PickUp("soldierfigure1")
      .PartOf("soldierfigure")
      .Removes({"spr_desk_sh_soldierfigure1", "spr_housephilip_collec_soldier", "spr_collection_soldierfigure1"});
  Use("pliers_desk")
      .With("pliers")
      .Sounds("aud_use_pliers_housephilip")
      .Plays("anm_desk_pliers", "use_pliers")
      .Removes({"spr_housephilip_collec_fork"})
      .Shows({"spr_housephilip_tuningfork"})
      .Enables({"spr_desk_tuningfork"})
      .Yields("get_tuningfork");
  PickUp("tuningfork").Removes({"anm_desk_pliers"});
  Use("officerbadge")
      .Plays("anm_desk_officerbadge", "use_officerbadge")
      .Removes({"spr_housephilip_collec_box_cl"})
      .Shows({"spr_housephilip_collec_box_badged"})
      .Enables({"gfx_desk_clk_officerbadge_zone"})
      .Remarks();
  Click("officerbadge")
      .Sounds("aud_touch_officerbadge_housephilip")
      .Plays("anm_desk_officerbadge", "click_officerbadge")
      .Removes({"spr_housephilip_collec_box_badged"})
      .Shows({"spr_housephilip_collec_box_op", "spr_housephilip_collec_box_tr"})
      .Enables({"spr_desk_silverclasp"});
  PickUp("silverclasp").Removes({"spr_housephilip_collec_box_tr"});
  Use("philipmedallion")
      .Plays("anm_desk_medallion", "use_fmedallion")
      .Removes({"spr_housephilip_collec_book_cl"})
      .Shows({"spr_housephilip_collec_book_sealed"})
      .Enables({"gfx_desk_clk_philipmedallion_zone"})
      .Remarks();
  Click("philipmedallion")
      .Sounds("aud_touch_philipmedallion_housephilip")
      .Plays("anm_desk_medallion", "click_fmedallion1")
      .Removes({"spr_housephilip_collec_book_sealed"})
      .Shows({"spr_housephilip_collec_book_op"})
      .Enables({"gmg_housephilip_philipdiary"})
      .Then([this] { cmn.GotoRoom("mg_philipdiary"); });
}

void rm_housephilip::Collection() {
  In("zz_collection");
  PickUp("briefcase").Opens().Removes({"spr_collection_sh_briefcase"});
  Use("soldierfigure")
      .Plays(CABINET, "use_soldier")
      .Removes({"spr_housephilip_secretaire_soldier"})
      .Shows({"spr_housephilip_secretaire_op", "spr_housephilip_secretaire_tr"})
      .Enables({"gho_housephilip_collectionho", SEARCH});
  BindClick(SEARCH, CURSOR_LOUPE, [this] { cmn.GotoRoom("ho_collectionho"); });
}

void rm_housephilip::MilitaryChest() {
  In("zz_militarychest");
  PickUp("stairspart2")
      .PartOf("stairspart")
      .Removes({"spr_housephilip_miliit_stairs"})
      .Enables({"gfx_militarychest_tuningfork_zone"});
  Use("tuningfork")
      .Plays("anm_militarychest_anm", "use_fork")
      .Removes({"spr_housephilip_miliit_lock_op", "spr_housephilip_miliit_lock_cl", "spr_housephilip_miliit_chest_cl"})
      .Shows({"spr_housephilip_miliit_chest_op"})
      .Enables({"spr_militarychest_screwdriver", "spr_militarychest_signetstatue", "spr_militarychest_soldierfigure2",
                "gfx_militarychest_cipher_zone"});
  PickUp("screwdriver").Removes({"spr_housephilip_miliit_screw"});
  PickUp("signetstatue").Removes({"spr_militarychest_ring_sh", "spr_housephilip_miliit_ring"});
  PickUp("soldierfigure2").PartOf("soldierfigure").Removes({"spr_housephilip_miliit_soldier"});
  Use("cipher")
      .Plays(CACHE, "use_cipher")
      .Plays([this] { return ShowWheels(); })
      .Shows({"spr_housephilip_miliit_note"})
      .End([this] {
        cipher_.Place();
        Set(WHEELS, {.alpha = 1, .input = true});
      })
      .Frees({"gfx_militarychest_clk_recruitcipher_zone"});
  Click("recruitcipher")
      .Hints([this] { cipher_.Hint(); })
      .Sounds("")
      .Plays([this] { return clk_recruitcipher(); })
      .Leaves(CACHE, "open_covercache")
      .Removes({WHEELS, "spr_housephilip_miliit_note", "spr_housephilip_miliit_safe_cl"})
      .Shows({"spr_housephilip_miliit_safe_op"})
      .Enables({"spr_militarychest_emblemcathedral", "spr_militarychest_note_text"});
  PickUp("emblemcathedral")
      .Removes({"spr_housephilip_miliit_amulet"})
      .Enables({"gfx_cathedral_dlg_cathedral_reze2_zone"});
}

Script rm_housephilip::clk_anmhunchback5() {
  co_await Wait(CAMERA_STARTS_AFTER);
  co_await MoveCamera(AT_WINDOW, AT_WINDOW_SCALE, CAMERA_TIME, SLOWING_DOWN);
  ld.SoundSfx("aud_clk_anmhunchback5_housephilip");
  co_await Play(SHADOW, "shadow");
  co_await MoveCamera({0, 0}, 1, CAMERA_TIME, SOFT);
}

Ending rm_housephilip::MoveCamera(Point to, double scale, double seconds, int way) const {
  Grow(name, scale, seconds, way);
  return Move(name, to, seconds, way);
}

Script rm_housephilip::ShowWheels() {
  cipher_.Place();
  co_await Fade(WHEELS, 1, WHEELS_FADE);
}

Script rm_housephilip::clk_recruitcipher() {
  Pose(CACHE, "open_covercache");
  co_await Fade(WHEELS, 0, WHEELS_FADE);
  co_await PlayLast("clk_recruitcipher", CACHE, "open_covercache");
}
