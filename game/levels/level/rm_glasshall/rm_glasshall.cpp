#include "game/levels/level/rm_glasshall/rm_glasshall.h"

#include "game/shared/level.h"

namespace {

constexpr const char* COFFER = "anm_decorativecorner_anm_griffon";
constexpr const char* CUPBOARD = "anm_decorativecorner_anm_screw";
constexpr const char* DRAWER = "anm_cathedra_anm_griffon";
constexpr const char* BOOK = "anm_cathedra_anm_book";
constexpr const char* WICKET = "anm_stainedglass_anm_hinge";
constexpr const char* ROSETTE = "anm_stainedglass_anm_glass";

}  // namespace

void rm_glasshall::Story() {
  for (const char* close_up : {"zz_stainedglass", "zz_onroof", "zz_cathedra", "zz_decorativecorner"}) CloseUp(close_up);
  ld.NoteInit("spr_glasshall_paper", "spr_glasshall_paper_open_1", "glasshall_paper");

  GlassHall();
  DecorativeCorner();
  Cathedra();
  OnRoof();
  StainedGlass();

  // The way to the window stays open while its key lies there.
  When("win_stainedglassmg").Shows({"spr_glasshall_mmg_end", "spr_glasshall_woodenkey"});
  When("get_woodenkey").Removes({"spr_glasshall_woodenkey"}).Hides({"gmg_glasshall_stainedglassmg"});
}

void rm_glasshall::GlassHall() {
  In();
  FirstVisit();
  CutScene("anmhunchback6", {.video = "vid_glasshall_vid_gorbun_6",
                             .sound = "aud_clk_anmhunchback6_glasshall",
                             .voice = "aud_clk_anmhunchback6_glasshall_voc",
                             .darkens = true,
                             .theme = "aud_danger_moment2_mus",
                             .on_entry = vector<string>{}})
      .Enables({"gzz_glasshall_stainedglass", "gzz_glasshall_onroof", "gzz_glasshall_cathedra",
                "gzz_glasshall_decorativecorner"})
      .Remarks()
      .Then([this] { PlayMoonlight(); });
}

void rm_glasshall::DecorativeCorner() {
  In("zz_decorativecorner");
  // Both lie on the coffer's lid, where the griffin belongs.
  PickUp("cathedrahandle").Needs({"get_casket"}).Enables({"gfx_decorativecorner_griffinfigurine_zone"});
  PickUp("casket")
      .Opens()
      .Removes({"spr_decorativecorner_back_tr_2"})
      .Needs({"get_cathedrahandle"})
      .Enables({"gfx_decorativecorner_griffinfigurine_zone"});

  Idle("griffinfigurine", "aud_touch_big_stone", COFFER, "click_1");
  Use("griffinfigurine")
      .Uncovers({"spr_decorativecorner_organpipe1", "spr_decorativecorner_organpipe1_sh", "spr_decorativecorner_jewel",
                 "spr_decorativecorner_jewel_sh"})
      .Plays(COFFER, "open_1")
      .Shows({"spr_decorativecorner_jewel_sh", "spr_glasshall_cap_open", "spr_decorativecorner_organpipe1_sh"})
      .Enables({"spr_decorativecorner_organpipe1", "spr_decorativecorner_jewel"});
  PickUp("organpipe1");

  Idle("corkscrew", "aud_touch_small_door", CUPBOARD, "click_2");
  Use("corkscrew")
      .Uncovers({"spr_glasshall_organpipe2_sh", "spr_glasshall_organpipe2"})
      .Plays([this] { return use_corkscrew(); })
      .Leaves(CUPBOARD, "open_3")
      .Shows({"spr_glasshall_decorativecorner_open", "spr_glasshall_organpipe2", "spr_glasshall_organpipe2_sh"})
      .Enables({"spr_decorativecorner_organpipe2"});
  PickUp("organpipe2").Removes({"spr_glasshall_organpipe2_sh"});
  PickUp("jewel");
}

void rm_glasshall::Cathedra() {
  In("zz_cathedra");
  PickUp("stairspart4").PartOf("stairspart").Removes({"spr_onroof_stairspart4"}).Enables({"gfx_cathedra_jewel_zone"});
  Click("cathedra")
      .At("gfx_cathedra_clk_zone")
      .Sounds("aud_touch_cathedra_glasshall")
      .Plays(DRAWER, "click1")
      .Leaves(DRAWER, "click2", 0)
      .Removes({"spr_glasshall_stairspart4", "spr_glasshall_shelf"})
      .Shows({"spr_glasshall_shelf_bared"})
      .Enables({"gfx_cathedra_cathedrahandle_zone"});

  Idle("cathedrahandle", "aud_touch_small_door", DRAWER, "click2");
  Use("cathedrahandle")
      .Uncovers({"spr_cathedra_piecestainedglass2", "spr_cathedra_griffinfigurine_sh"})
      .Plays(DRAWER, "open")
      .Removes({"spr_glasshall_shelf_bared"})
      .Shows({"spr_cathedra_griffinfigurine_sh", "spr_glasshall_griffinfigurine", "spr_glasshall_shelf_open"})
      .Enables({"spr_cathedra_piecestainedglass2"});
  PickUp("piecestainedglass2")
      .PartOf("piecestainedglass")
      .Removes({"spr_cathedra_griffinfigurine_sh", "spr_glasshall_griffinfigurine"});

  Idle("jewel", "aud_touch_clothes", BOOK, "click_book");
  Use("jewel")
      .Plays(BOOK, "use_book")
      .Leaves(BOOK, "stand_book", 0)
      .Shows({"spr_glasshall_book_jewelled", "spr_onroof_book_jewelled"})
      .Enables({"gfx_cathedra_book_clk_zone"})
      .Remarks();
  Click("book_cathedra")
      .At("gfx_cathedra_book_clk_zone")
      .Uncovers({"spr_cathedra_piecestainedglass3", "spr_cathedra_piecestainedglass3_sh"})
      .Sounds("aud_touch_jewel_glasshall")
      .Plays(BOOK, "open_book")
      .Removes({"spr_glasshall_book_jewelled", "spr_onroof_book_jewelled"})
      .Shows({"spr_cathedra_piecestainedglass3_sh", "spr_glasshall_book_open", "spr_glasshall_piecestainedglass3",
              "spr_onroof_book_open", "spr_onroof_piecestainedglass3"})
      .Enables({"spr_cathedra_piecestainedglass3"});
  PickUp("piecestainedglass3").PartOf("piecestainedglass").Removes({"spr_onroof_piecestainedglass3"});
}

void rm_glasshall::OnRoof() {
  In("zz_onroof");
  PickUp("piecestainedglass1").PartOf("piecestainedglass").Enables({"gfx_onroof_stairspart_zone"});
  Use("stairspart")
      .Plays("anm_onroof_anm", "stairs_use")
      .Shows({"spr_glasshall_stairspart"})
      .OpensWay("grm_glasshall_roofcathedral");
}

void rm_glasshall::StainedGlass() {
  In("zz_stainedglass");
  Idle("pliers_stainedglass", "aud_touch_small_door", WICKET, "click");
  Use("pliers_stainedglass")
      .With("pliers")
      .Uncovers({"spr_stainedglass_hinge"})
      .Sounds("aud_use_pliers_glasshall")
      .Plays(WICKET, "use")
      .Shows({"spr_glasshall_door_open"})
      .Enables({"spr_stainedglass_hinge"})
      .Yields("get_hinge");
  PickUp("hinge").Enables({"gfx_stainedglass_piecestainedglass_zone"});

  Idle("piecestainedglass", "aud_touch_stainedglass_glasshall", ROSETTE, "click_mmg");
  Use("piecestainedglass")
      .Plays(ROSETTE, "use_glass")
      .Shows({"spr_glasshall_rosette"})
      .Enables({"gmg_glasshall_stainedglassmg"})
      .Then([this] { cmn.GotoRoom("mg_stainedglassmg"); });
}

void rm_glasshall::PreOpen() {
  RoomModule::PreOpen();
  if (HunchbackIsGone()) PlayMoonlight();
}

void rm_glasshall::Open() {
  if (HunchbackIsGone()) ld.SoundEnvAdd("aud_glasshall_candles_env");
  RoomModule::Open();
}

void rm_glasshall::Ambience() {
  if (HunchbackIsGone()) RoomModule::Ambience();
}

bool rm_glasshall::HunchbackIsGone() const { return cmn.IsEventDone("clk_anmhunchback6"); }

void rm_glasshall::PlayMoonlight() const { Play("anm_glasshall_anm_light", "click0_st"); }

Script rm_glasshall::use_corkscrew() {
  co_await Play(CUPBOARD, "open_2");
  Set("spr_decorativecorner_organpipe2", {.visible = true});
  co_await Play(CUPBOARD, "open_3");
}
