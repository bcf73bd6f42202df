#include "game/levels/levelext/rm_circussquareext/rm_circussquareext.h"

#include "game/shared/level.h"

namespace {

constexpr const char* FLYING = "vid_circussquareext_vid_staticfly_28";
constexpr const char* ATTACKING = "vid_circussquareext_vid_fenix_attack_90";
constexpr const char* LANDING = "vid_circussquareext_vid_incage_248";
constexpr const char* CAGED = "vid_circussquareext_vid_staticcage_99";
constexpr const char* PHOENIX_ZONE = "obj_circussquareext_clk_phoenix_zone";
constexpr const char* DRAGON_BEHIND_CASE = "gfx_backstageext_dragonheadext_zone_behind";
constexpr const char* CAGE = "anm_cellext_cellext";
constexpr const char* CAGE_DOOR = "anm_circussquareext_close";
constexpr const char* FAR_COAL = "spr_circussquareext_zz_fenix_4";
constexpr const char* SPIDER = "anm_wagonext_brush";

constexpr int WING_SOUNDS = 9;
constexpr double ATTACK_FADE = 0.2, LANDING_FADE = 0.5;  // seconds

}  // namespace

void rm_circussquareext::Story() {
  for (const char* close_up : {"zz_wagonext", "zz_treeintabext", "zz_backstageext", "zz_cellext"}) CloseUp(close_up);

  In();
  FirstVisit();
  Phoenix();
  Backstage();
  Tree();
  Wagon();
  Cage();
  SceneWon("ho_wagonhoext");
  SceneWon("mg_backstagemgext")
      .Shows({"spr_circussquareext_backstage_open"})
      .OpensWay("grm_circussquareext_behindsceneext");
}

void rm_circussquareext::Ambience() {
  if (!cmn.IsEventDone("clk_vidphoenixext")) return;
  RoomModule::Ambience();
  ld.SoundEnvAdd("aud_rm_circussquareext_situation_env", {.since = {"clk_vidphoenixext"}});
}

void rm_circussquareext::Phoenix() {
  // One flight, with another beat of the wings each time.
  VideoTakes flights(FLYING);
  flights.resize(WING_SOUNDS, FLYING);
  vector<string> wings;
  for (int n = 1; n <= WING_SOUNDS; ++n) wings.push_back("aud_rm_circussquareext_phoenix_wings_" + std::to_string(n));
  ld.VidStaticInit(flights, {.place = name, .sfx = wings, .when = {{"clk_vidphoenixext"}, {"use_coalext"}}});
  ld.VidStaticInit(CAGED, {.place = name, .when = {.since = {"use_coalext"}}});

  CutScene("vidphoenixext", {.video = "vid_circussquareext_vid_fenix_rise",
                             .sound = "aud_fenix_rise",
                             .darkens = true,
                             .theme = "aud_danger_moment2_mus",
                             .on_entry = vector<string>{}})
      .End([this] {
        Attach(ATTACKING, name);
        Set(ATTACKING, {.visible = false, .active = false});
      })
      .Frees({PHOENIX_ZONE})
      .Then([this] { ld.VidStaticShow(FLYING); });
  KeeperCalls(FLYING).Enables({"gzz_circussquareext_wagonext", "gzz_circussquareext_treeintabext",
                               "gzz_circussquareext_backstageext", "gzz_circussquareext_cellext",
                               "gfx_circussquareext_flames_zone"});
  BindClick(PHOENIX_ZONE, CURSOR_HAND, [this] { PhoenixAttacks(); });
}

Script rm_circussquareext::PhoenixAttacks() {
  Locked lock(ld);
  ld.VidStaticHide(FLYING, ATTACK_FADE);
  Set(ATTACKING, {.alpha = 0, .visible = true, .active = true});
  co_await Fade(ATTACKING, 1, ATTACK_FADE, SLOWING_DOWN);
  ld.SoundSfx("aud_xx_rm_circussquareext_phoenix");
  co_await Play(ATTACKING);

  ld.VidStaticShow(FLYING, ATTACK_FADE);
  ld.ShowBbt("circussquareext_clk_phoenix");
  co_await Fade(ATTACKING, 0, ATTACK_FADE, SLOWING_DOWN);
  Set(ATTACKING, {.visible = false, .active = false});
}

void rm_circussquareext::Backstage() {
  In("zz_backstageext");
  PickUp("caseext")
      .Opens()
      .Refuses("dragonheadext", "case_first", DRAGON_BEHIND_CASE)
      .RemovesFirst({"spr_backstageext_caseext_sh_top"})
      .Sounds("aud_zz_backstageext_click_off_stuff_rope")
      .Plays("anm_backstageext_cascet", "cascet")
      .Enables({"gfx_backstageext_dragonheadext_zone"});
  Use("dragonheadext")
      .Plays("anm_backstageext_anm", "use")
      .Shows({"spr_circussquareext_backstageext"})
      .Enables({"gmg_circussquareext_backstagemgext"})
      .Then([this] { cmn.GotoRoom("mg_backstagemgext"); });
}

// All that can be had here is seen from the start.
void rm_circussquareext::Tree() {
  In("zz_treeintabext");
  PickUp("ropeladderext").Enables({"gfx_treeintabext_chiselext_zone"});
  PickUp("brushext").Clears("gfx_treeintabext_ladder_zone", "brush_first").Frees({"spr_treeintabext_ropeladderext"});
  Use("honeyext")
      .Plays("anm_treeintabext_crowbarext", "crowbarext_use")
      .Removes({"spr_circussquareext_bees"})
      .Shows({"spr_circussquareext_honey_tr_3"})
      .Frees({"spr_treeintabext_crowbarext"});
  PickUp("crowbarext");
  Use("chiselext")
      .Plays("anm_treeintabext_resinext", "resinext_use")
      .Enables({"spr_treeintabext_resinext"})
      .Yields("get_resinext");
  PickUp("resinext").Removes({"anm_treeintabext_resinext"});
}

void rm_circussquareext::Wagon() {
  In("zz_wagonext");
  Idle({.use = "brushext",
        .sound = "aud_xx_zz_wagonext_spider",
        .plays = {SPIDER, "dragonheadext_click"},
        .rests = "dragonheadext_st"});
  Offer("clk_brushext_zone", [this](const string&) { Call("clk_idle_brushext_zone"); });
  Use("brushext")
      .Plays(SPIDER, "dragonheadext_use")
      .Removes({"spr_circussquareext_zz_wagonext_spider"})
      .Frees({"spr_wagonext_dragonheadext2"})
      .Enables({"gfx_wagonext_coinext_zone"});
  PickUp("dragonheadext2").PartOf("dragonheadext").Removes({"spr_circussquareext_zz_wagonext_dragonheadext2"});
  Use("coinext")
      .Clears("gfx_wagonext_blind_zone", "need_coinext")
      .Plays("anm_wagonext_screw", "screw_use")
      .Removes({"spr_circussquareext_zz_wagonext_tr_off"})
      .Shows({"spr_circussquareext_zz_wagonext_on"})
      .Enables({"gho_circussquareext_wagonhoext"});
}

void rm_circussquareext::Cage() {
  In("zz_cellext");
  Click("brokencageext")
      .Refuses("rodext", "bent_bars_first")
      .Refuses("resinext", "bent_bars_first")
      .Refuses("coalext", "bent_bars_first")
      .Sounds("aud_zz_cellext_off_broken_sticks")
      .Plays(CAGE, "use_broken1")
      .Removes({"spr_circussquareext_zz_fenix_5"})
      .Enables({"gfx_cellext_rodext_zone"});
  Use("rodext")
      .Sounds("aud_use_rodext_brokencageext")
      .Plays(CAGE, "use_rods")
      .Shows({"spr_circussquareext_zz_fenix_6"})
      .Enables({"gfx_cellext_resinext_zone"});
  Use("resinext")
      .Sounds("aud_use_resinext_brokencageext")
      .Plays(CAGE, "use_resin")
      .Removes({"spr_circussquareext_zz_fenix_6"})
      .Shows({"spr_circussquareext_bars_sealed"})
      .Enables({"gfx_cellext_coalext_zone"});
  Use("coalext")
      .Sounds("aud_use_coalext_brokencageext")
      .Clears("gfx_circussquareext_flames_zone", "flames_bar_the_way")
      .Plays([this] { return use_coalext(); })
      .Leaves(CAGE, "use_charcoal")
      .Leaves(CAGE_DOOR, "close")
      .Removes({LANDING, FLYING, ATTACKING, PHOENIX_ZONE, "spr_circussquareext_flames"})
      .Shows({FAR_COAL})
      .OpensWay("grm_circussquareext_poorquarterext");
}

Script rm_circussquareext::use_coalext() {
  ld.VidStaticDetach(FLYING);  // for good: else its wings would be heard again when the close-up closes
  Delete(FLYING);
  Attach(LANDING, name);
  co_await Play(CAGE, "use_charcoal");

  Set(FAR_COAL, {.visible = true});
  Set(LANDING, {.alpha = 1});  // it begins where the phoenix flew
  ld.CloseSubRoomByItself();
  co_await scene.Wait(LANDING, 0);
  ld.SoundSfx("aud_rm_circussquareext_anim_phoenix_cage");
  co_await Play(LANDING);

  ld.VidStaticShow(CAGED, LANDING_FADE);
  Fade(LANDING, 0, LANDING_FADE, SLOWING_DOWN);
  co_await Play(CAGE_DOOR, "close");
}
