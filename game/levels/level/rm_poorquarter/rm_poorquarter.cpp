#include "game/levels/level/rm_poorquarter/rm_poorquarter.h"

#include "game/shared/level.h"

namespace {

constexpr const char* TOWER = "anm_poorquarter_open";
constexpr const char* PORTCULLIS = "obj_poorquarter_portcullis";
constexpr const char* SLAB = "anm_flowerbed_use_balls";
constexpr const char* BOARD = "obj_flowerbed_balls_mmg_root";

}  // namespace

rm_poorquarter::rm_poorquarter(Level& l) : RoomModule(l, "rm_poorquarter"), balls_(l, [this] { Do("win_balls"); }) {}

void rm_poorquarter::Story() {
  CloseUp("zz_tower");
  CloseUp("zz_parking");
  CloseUp("zz_flowerbed", {.PreOpen = [this] { OpenFlowerBed(); }, .PreClose = [this] { engine.phone.SetDrag(true); }});
  ld.NoteInit("spr_flowerbed_note_min", "spr_flowerbed_note");
  ld.NoteRelaseLock("spr_flowerbed_note_min");

  Street();
  FlowerBed();
  Parking();
  Tower();
  SceneWon("mg_neartower");
}

void rm_poorquarter::Street() {
  In();
  FirstVisit().Unlocks([this] { ReopenTrailer(); });
  CutScene("anmhunchback3", {.video = "vid_poorquarter_vid_gorbun_kolokol",
                             .sound = "aud_gorbun_kolokol",
                             .voice = "aud_gorbun_kolokol_voc",
                             .theme = "aud_danger_moment2_mus"})
      .Removes({"spr_poorquarter_belltop", "spr_poorquarter_belltop_tr"})
      .Leaves(TOWER, "open_st", 0)
      .Enables({"gzz_poorquarter_tower", "gzz_poorquarter_parking", "gzz_poorquarter_flowerbed", PORTCULLIS})
      .Remarks();
  BindClick(PORTCULLIS, CURSOR_USE, [this] { ld.ShowBbt(GateRemark()); });
  Click("towerwheelchain")
      .Plays(TOWER, "open_use_chain")
      .Sounds("aud_touch_chain_poorquarter")
      .Leaves(TOWER, "open", 0)
      .Enables({"gmg_poorquarter_neartower"})
      .Remarks();
  Click("towerwheel")
      .Plays(TOWER, "open")
      .Sounds("aud_touch_wheel_poorquarter")
      .Leaves(TOWER, "open_end", 0)
      .Removes({"gmg_poorquarter_neartower", PORTCULLIS})
      .OpensWay("grm_poorquarter_richquarter");
}

void rm_poorquarter::FlowerBed() {
  In("zz_flowerbed");
  PickUp("grease");
  PickUp("lion");
  Use("heart")
      .Plays("anm_flowerbed_use_heart", "use_heart")
      .Shows({"gfx_flowerbed_souvenirfigutine", "gfx_flowerbed_goldscissors", "spr_poorquarter_cascet_open",
              "spr_poorquarter_souvenirfigutine", "spr_poorquarter_goldscissors"})
      .Enables({"spr_flowerbed_souvenirfigutine", "spr_flowerbed_goldscissors"});
  PickUp("souvenirfigutine");
  PickUp("goldscissors");
  Use("ball")
      .Plays(SLAB, "use_balls1")
      .Plays([this] { return FadeInBoard(balls_, BOARD, "zz_flowerbed"); })
      .Removes({"spr_poorquarter_mmg_close"})
      .Shows({"spr_poorquarter_mmg_filled"})
      .End([this] { LayBoard(BOARD, "zz_flowerbed"); })
      .Frees({"gfx_flowerbed_win_balls_zone"})
      .Then([this] { PlayBalls(); });
  Win("balls")
      .Plays([this] { return win_balls(); })
      .Leaves(SLAB, "open_plita")
      .Removes({"spr_poorquarter_mmg_filled", BOARD})
      .Enables({"spr_flowerbed_thickchain"});
  PickUp("thickchain");
}

void rm_poorquarter::Parking() {
  In("zz_parking");
  BindClick("obj_parking_clk_c_bbt", CURSOR_USE, [this] { ld.ShowBbt("need_grease"); });
  PickUp("bell").End([this] { Set("obj_parking_clk_c_bbt", {.input = true}); }).Enables({"gfx_parking_grease_zone"});
  PickUp("heart").Enables({"gfx_parking_wickerhandle_zone"});
  Use("grease")
      .Plays("anm_parking_carabiner", "use_greasee")
      .Leaves("anm_parking_carabiner", "click_ring", 0)
      .Removes({"spr_poorquarter_carabiner_on_ring"})
      .Shows({"spr_poorquarter_carabiner_greased"})
      .Enables({"gfx_parking_clk_carabiner_zone"});
  Click("carabiner")
      .Plays("anm_parking_carabiner", "click_ring")
      .Sounds("aud_touch_ring_poorquarter")
      .Removes({"spr_poorquarter_carabiner_greased"})
      .Shows({"gfx_parking_carabiner", "spr_poorquarter_carabiner"})
      .Enables({"spr_parking_carabiner"});
  PickUp("carabiner").Opens();
  Idle("wickerhandle", "", "anm_parking_wickerhandle", "idle");
  Use("wickerhandle")
      .Plays("anm_parking_wickerhandle", "use_wickerhandle")
      .Shows({"gfx_parking_ball4", "spr_parking_ball_sh", "spr_poorquarter_basket_open", "spr_poorquarter_ball4"})
      .Enables({"spr_parking_ball4"});
  PickUp("ball4").PartOf("ball").Removes({"spr_parking_ball_sh"});
}

void rm_poorquarter::Tower() {
  In("zz_tower");
  PickUp("ball1").PartOf("ball");
  Idle("goldscissors", "", "anm_tower_use_goldscissors", "idle");
  Use("goldscissors")
      .Plays("anm_tower_use_goldscissors", "use_goldscissors")
      .Removes({"spr_poorquarter_willow"})
      .Shows({"spr_poorquarter_strawbranches"})
      .Enables({"spr_tower_strawbranches"});
  PickUp("strawbranches").Opens().Enables({"gfx_tower_hookchain_zone"});
  Idle("hookchain", "", "anm_tower_use_chain", "idle");
  Use("hookchain")
      .Plays("anm_tower_use_chain", "use_hookchain")
      .Leaves(TOWER, "open_use_chain", 0)
      .Enables({"gfx_poorquarter_clk_towerwheelchain_zone"});
}

// Winning the lock only frees the wheel.
void rm_poorquarter::Open() {
  RoomModule::Open();
  if (IsWheelFree()) ld.ShowBbt("towerwheel_free");
}

bool rm_poorquarter::IsWheelFree() const {
  return cmn.IsEventDone("win_neartower") && !cmn.IsEventDone("clk_towerwheel");
}

string rm_poorquarter::GateRemark() const {
  if (IsWheelFree()) return "towerwheel_free";
  return cmn.IsEventDone("clk_towerwheelchain") ? "after_clk_towerwheelchain" : "portcullis";
}

// Once the player has come out of the trailer, its barred door leads to the square again.
void rm_poorquarter::ReopenTrailer() {
  Set("grm_circustrailer_circussquare", {.press = [this](const string& gate) { ld.Gate_MDown(gate); }});
}

Script rm_poorquarter::win_balls() {
  engine.phone.SetDrag(true);
  Pose(SLAB, "open_plita");
  Set(BOARD, {.input = false});
  co_await Fade(BOARD, 0, BOARD_FADE);
  ld.SoundSfx("aud_open_stash_poorquarter");
  co_await PlayLast("win_balls", SLAB, "open_plita");
}

void rm_poorquarter::OpenFlowerBed() {
  if (cmn.IsEventDone("use_ball") && !cmn.IsEventDone("win_balls")) PlayBalls();
}

void rm_poorquarter::PlayBalls() {
  cmn.MiniGameShow("balls");
  engine.phone.SetDrag(false);
  balls_.Load();
}
