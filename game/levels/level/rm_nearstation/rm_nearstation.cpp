#include "game/levels/level/rm_nearstation/rm_nearstation.h"

#include "game/shared/level.h"

namespace {

constexpr const char* POSTS = "spr_doorstation_back_mmg";
constexpr const char* TANGLE = nearstation::Tangle::BOARD;
constexpr double TANGLE_DEPTH = 40;

// Where the chaise's handle lies once it is unscrewed.
constexpr Point LOOSE_HANDLE{825, 447};
constexpr double LOOSE_HANDLE_ANGLE = -0.35;

}  // namespace

rm_nearstation::rm_nearstation(Level& l) : RoomModule(l, "rm_nearstation") {}

void rm_nearstation::Story() {
  CloseUp("zz_bush", {.PreOpen = [this] {
            if (IsUnderWay("win_unraveling")) PlayTangle();
          }});
  CloseUp("zz_shoeshop");
  CloseUp("zz_postchaise");
  CloseUp("zz_doorstation", {.PreOpen = [this] {
            if (cmn.IsEventDone("use_postalsign") && !cmn.IsEventDone("win_onpost")) PlayPosts();
          }});

  Street();
  StationDoor();
  PostChaise();
  ShoeShop();
  Bush();

  SceneWon("ho_mail");
  When("clk_goodbyeklod").Removes({"anm_nearstation_static_strongman", "gfx_nearstation_strongman_zone"});
}

void rm_nearstation::Street() {
  In();
  FirstVisit();
  Idle({.use = "strongman", .remark = "strongman_is_wood"});
  ld.use_add["inv_fans"].push_back({.zone = "gfx_nearstation_strongman_zone", .narration = "fans_on_strongman"});
  Use("slingshot")
      .Plays("anm_nearstation_slingshot", "az")
      .Shows({"spr_nearstation_postalsign2_sh"})
      .Enables({"spr_nearstation_postalsign2"});
  PickUp("postalsign2").PartOf("postalsign");
}

void rm_nearstation::StationDoor() {
  In("zz_doorstation");
  PickUp("wrench");
  Use("postalsign")
      .Plays("anm_doorstation_anm", "use_mailsymbol")
      .Plays([this] { return FadeInBoard(posts_, POSTS, "zz_doorstation"); })
      .Shows({"spr_nearstation_door_sign"})
      .End([this] { LayBoard(POSTS, "zz_doorstation"); })
      .Enables({"gfx_doorstation_win_onpost_zone"})
      .Then([this] { PlayPosts(); });
  Win("onpost")
      .Plays([this] { return win_onpost(); })
      .Leaves("anm_doorstation_anm", "door_open")
      .Removes({"spr_nearstation_door", POSTS})
      .Shows({"spr_nearstation_door_open"})
      .OpensWay("grm_nearstation_poststation");
}

void rm_nearstation::PostChaise() {
  In("zz_postchaise");
  PickUp("slingshotpart").Opens();
  Use("wrench")
      .Plays("anm_postchaise_use_stankhandle", "use_stankhandle")
      .Removes({"spr_nearstation_stick_tr"})
      .Shows({"spr_postchaise_stankhandle_sh"})
      .End([this] {
        Set("spr_nearstation_stankhandle", {.x = LOOSE_HANDLE.x, .y = LOOSE_HANDLE.y, .angle = LOOSE_HANDLE_ANGLE});
      })
      .Enables({"spr_postchaise_stankhandle", "gfx_postchaise_locoamulet_zone"});
  PickUp("stankhandle");
  Use("locoamulet")
      .Plays("anm_postchaise_use_locomotive", "use_locomotive")
      .Removes({"spr_nearstation_door_coach"})
      .Shows({"spr_nearstation_door_coachopen"})
      .Enables({"gho_nearstation_mail"});
}

void rm_nearstation::ShoeShop() {
  In("zz_shoeshop");
  PickUp("locoamulet");
  PickUp("fuel");
  Use("stankhandle")
      .Plays("anm_shoeshop_use_stankhandle", "use_stankhandle")
      .Shows({"spr_nearstation_shutter_open", "spr_nearstation_postalsign1"})
      .Enables({"spr_shoeshop_postalsign1"});
  PickUp("postalsign1").PartOf("postalsign");
  Use("dumbpruner")
      .Plays("anm_shoeshop_use_sharppruner", "use_sharppruner")
      .Enables({"spr_shoeshop_sharppruner"})
      .Yields("get_sharppruner");
  PickUp("sharppruner");
}

void rm_nearstation::Bush() {
  In("zz_bush");
  PickUp("stones").Removes({"spr_nearstation_stone"});
  Win("unraveling")
      .Plays([this] { return win_unraveling(); })
      .Removes({TANGLE, "spr_bush_elastic_tr"})
      .Shows({"spr_bush_elastic_sh"})
      .Enables({"spr_bush_elastic"})
      .Yields("get_elastic");
  BindClick("gfx_bush_win_unraveling_zone", CURSOR_HAND, [this] { BringTangle(); });
  PickUp("elastic");
  Use("sharppruner")
      .Refuses("dumbpruner", "pruner_is_blunt")
      .Plays("anm_bush_secateurs", "use_secateurs")
      .Removes({"spr_nearstation_branches", "spr_nearstation_branches_1"})
      .Shows({"spr_nearstation_branches_cut"})
      .Enables({"spr_bush_extinctfans"});
  PickUp("extinctfans").Opens().Removes({"spr_nearstation_extinctfan"});
}

bool rm_nearstation::IsUnderWay(const string& win) const { return cmn.IsEventStart(win) && !cmn.IsEventDone(win); }

// The lock of the station door

void rm_nearstation::PlayPosts() {
  cmn.MiniGameShow("onpost");
  posts_.Load();
}

Script rm_nearstation::win_onpost() {
  co_await Fade(POSTS, 0, BOARD_FADE);
  ld.SoundSfx("aud_open_poststation_nearstation");
  co_await Play("anm_doorstation_anm", "door_open");
}

// The elastic in the bush

Script rm_nearstation::BringTangle() {
  PlayTangle();
  Locked lock(ld);
  Set(TANGLE, {.alpha = 0});
  co_await Fade(TANGLE, 1, BOARD_FADE);
}

void rm_nearstation::PlayTangle() {
  LayBoard(TANGLE, "zz_bush");
  Set(TANGLE, {.z = TANGLE_DEPTH});
  cmn.MiniGameShow("unraveling");
  tangle_.Load();
}

Script rm_nearstation::win_unraveling() { co_await Fade(TANGLE, 0, BOARD_FADE); }
