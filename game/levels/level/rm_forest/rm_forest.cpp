#include "game/levels/level/rm_forest/rm_forest.h"

#include "game/shared/level.h"

namespace {

constexpr const char* BLAST = "anm_forest_anm_boom";

constexpr const char *SOIL = "anm_barrels_use_shovel", *BARREL = "anm_barrels_use_hammer";
constexpr const char* BEHIND_FRAME = "obj_barrels_behind_frame";  // the barrel and the soil, until it is taken
constexpr double IN_FRONT = 7, BEHIND = 5;                        // layers

constexpr const char *LOCK = "obj_lodge_mmg_root", *LOCK_ZONE = "gfx_lodge_clk_onshutters_zone";

constexpr Point CUT_WICK{925, 402};

}  // namespace

rm_forest::rm_forest(Level& l) : RoomModule(l, "rm_forest"), lock_(l, [this] { Do("clk_onshutters"); }) {}

void rm_forest::Init() {
  RoomModule::Init();
  lock_.Build();
  // The zone is only for the hint to lead to: a click on it opens nothing.
  Set(LOCK_ZONE, {.press = Handler(), .enter = Handler()});
}

void rm_forest::PreOpen() {
  if (!cmn.IsEventDone("clk_anmhunchback4")) SetLight(false);
}

void rm_forest::Open() {
  RoomModule::Open();
  if (cmn.IsEventDone("clk_anmhunchback4")) Ambience();
}

void rm_forest::Story() {
  for (const char* close_up : {"zz_baggage", "zz_lodge", "zz_barrels", "zz_goaf"}) CloseUp(close_up);

  In();
  FirstVisit();
  CutScene("anmhunchback4", {.video = "vid_forest_vid_gorbun_4",
                             .sound = "aud_clk_anmhunchback4_forest",
                             .darkens = true,
                             .theme = "aud_danger_moment2_mus",
                             .on_entry = vector<string>{}})
      .Enables({"gzz_forest_baggage", "gzz_forest_lodge", "gzz_forest_barrels", "gzz_forest_goaf"})
      .Remarks();

  Goaf();
  Barrels();
  Lodge();
  Baggage();
}

void rm_forest::Goaf() {
  In("zz_goaf");
  PickUp("zodurirobag").Opens().Removes({"spr_forest_zodurirobag_tr"}).Enables({"gfx_goaf_bomb_zone"});
  Use("bomb").Plays("anm_goaf_bomb", "use_bobom").Shows({"spr_forest_bobom"}).Enables({"gfx_goaf_matches_goaf_zone"});
  Use("matches_goaf")
      .With("matches")
      .RemovesFirst({"spr_forest_tr_back5", "spr_forest_bobom"})
      .Start([this] { Set(BLAST, {.alpha = 1}); })
      .Sounds("aud_use_matches_forest")
      .Plays("anm_goaf_bomb", "use_matches")
      .Plays([this] { return use_matches_goaf(); })
      .Removes({BLAST})
      .OpensWay("grm_forest_cathedral")
      .Remarks();
}

// The player steps back from the burning wick, and sees the blast from the clearing.
Script rm_forest::use_matches_goaf() {
  ld.CloseSubRoomByItself();
  co_await Fade(BLAST, 1, 0);
  ld.SoundSfx("aud_explosion_forest");
  co_await Play(BLAST);
}

void rm_forest::Barrels() {
  const auto works_on = [this](const char* front, const char* back) {
    return [this, front, back] {
      Set(front, {.z = IN_FRONT});
      Set(back, {.z = BEHIND});
    };
  };
  In("zz_barrels");
  PickUp("frame")
      .Opens()
      .Clears(BEHIND_FRAME, "frame_in_the_way")
      .Refuses("shovel", "frame_in_the_way", BEHIND_FRAME)
      .Refuses("mallet", "frame_in_the_way", BEHIND_FRAME)
      .Enables({"gfx_barrels_shovel_barrels_zone", "gfx_barrels_mallet_zone"});
  Use("shovel_barrels")
      .With("shovel")
      .Start(works_on(SOIL, BARREL))
      .Sounds("aud_use_shovel_forest")
      .Plays(SOIL, "use_shovel")
      .Removes({SOIL, "spr_forest_soil"})
      .Shows({"spr_barrels_cane_sh"})
      .Enables({"spr_barrels_cane"});
  PickUp("cane").Removes({"spr_forest_cone"});
  Use("mallet")
      .Start(works_on(BARREL, SOIL))
      .Plays(BARREL, "use_hammer")
      .Shows({"spr_forest_tr_baller", "spr_forest_beartalisman1", "spr_barrels_beartalisman1_sh"})
      .Enables({"spr_barrels_beartalisman1"});
  PickUp("beartalisman1");
}

void rm_forest::Lodge() {
  In("zz_lodge");
  Idle({.use = "bell",
        .sound = "aud_touch_raven_forest",
        .plays = {"anm_lodge_rav", "idle_rav"},
        .rests = "static_rav"});
  Use("bell")
      .Plays("anm_lodge_rav", "use_rav1")
      .Removes({"anm_lodge_rav", "anm_forest_static_rav"})
      .Shows({"spr_lodge_mallet_sh", "spr_lodge_emptycore_sh"})
      .Enables({"spr_lodge_mallet", "spr_lodge_emptycore", "gfx_lodge_helpnote_zone"});
  PickUp("mallet");
  PickUp("emptycore").Opens();
  Use("helpnote")
      .Clears("gfx_lodge_shutters_zone", "need_helpnote")
      .Plays("anm_lodge_use_cod", "use_cod")
      .Shows({"spr_forest_cod"})
      .End([this] { Set(LOCK, {.input = true}); })
      .Enables({LOCK_ZONE});
  Click("onshutters")
      .Hints([this] { lock_.Hint(); })
      .Sounds("")
      .Plays([this] { return clk_onshutters(); })
      .Uncovers({"spr_lodge_frescopiece", "spr_lodge_frescopiece_sh"})
      .Leaves("anm_lodge_door", "open_door")
      .Removes({"anm_lodge_use_cod", LOCK, "spr_forest_close1", "spr_forest_cod"})
      .Shows({"spr_forest_open_door"})
      .Enables({"spr_lodge_frescopiece"});
  PickUp("frescopiece");
}

Script rm_forest::clk_onshutters() {
  co_await Wait(0);  // the lock's last move ends first
  // The shutters' clip draws them with all that hangs on them.
  Delete(LOCK);
  Delete("anm_lodge_use_cod");
  ld.SoundSfx("aud_clk_onshutters_forest");
  co_await Play("anm_lodge_door", "open_door");
}

void rm_forest::Baggage() {
  In("zz_baggage");
  Use("gardentongs")
      .Plays("anm_baggage_anm", "use_tongs")
      .Removes({"spr_forest_cord"})
      .Shows({"gfx_baggage_wick", "spr_forest_wick"})
      .End([this] { Set("spr_forest_wick", {.x = CUT_WICK.x, .y = CUT_WICK.y}); })
      .Frees({"spr_baggage_wick"});
  // The trunk's clip draws the wick; its own picture is seen only in flight.
  PickUp("wick").Leaves("anm_baggage_anm", "idle_arrowhead", 0).Shows({"spr_baggage_wick"});
  Use("spearhead")
      .Refuses("mallet", "mallet_on_mallet_wrong", "obj_baggage_mallet_wrong")
      .Plays("anm_baggage_anm", "use_arrowhead")
      .Removes({"spr_forest_door_c"})
      .Shows({"spr_forest_lestnica", "spr_forest_close_c", "spr_baggage_pliers_sh", "spr_baggage_tile3_sh"})
      .Enables({"spr_baggage_pliers", "spr_baggage_tile3", "gfx_baggage_screwdriver_zone"});
  PickUp("pliers").Removes({"spr_forest_past"});
  PickUp("tile3").PartOf("tile").Removes({"spr_forest_detl"});
  Use("screwdriver")
      .Plays("anm_baggage_anm", "use_screwdriver")
      .Removes({"spr_forest_lestnica"})
      .Shows({"spr_baggage_stairspart3_sh", "spr_forest_stairspart3"})
      .Enables({"spr_baggage_stairspart3"});
  PickUp("stairspart3").PartOf("stairspart").Leaves("anm_baggage_anm", "idle_lid", 0);
}
