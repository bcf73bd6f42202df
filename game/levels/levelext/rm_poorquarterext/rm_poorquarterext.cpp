#include "game/levels/levelext/rm_poorquarterext/rm_poorquarterext.h"

#include "game/shared/level.h"

namespace {

constexpr const char *KEEPER_LEAVES = "clk_anmvillainext2", *GATE_OPENS = "clk_poorquarterextgate";
constexpr const char* FILM = "vid_poorquarterext_vid_dark_keeper_goes_away_2";
constexpr const char* GATE = "anm_poorquarterext_gate";
const vector<string> BOTH_PLATES{"use_plateext1", "use_plateext2"};
constexpr double IN_FRONT = 6;  // layer

constexpr const char *CABINET = "anm_workshopext_use_bone", *BOARD = "spr_workshopext_mmg_back";
constexpr const char* DOOR = "anm_workshopext_door";

}  // namespace

rm_poorquarterext::rm_poorquarterext(Level& l)
    : RoomModule(l, "rm_poorquarterext"), cover_(l, [this] { Do("win_workshopext"); }) {}

// The film, and the gate after its minigame, start while the black screen still fades.
void rm_poorquarterext::PreOpen() {
  if (cmn.IsEventAhead(KEEPER_LEAVES))
    Do(KEEPER_LEAVES);
  else
    RoomModule::PreOpen();
  if (cmn.IsEventDone("win_gatemgext") && cmn.IsEventAhead(GATE_OPENS)) Do(GATE_OPENS);
}

vector<string> rm_poorquarterext::ComesNext() const {
  return cmn.IsEventAhead(KEEPER_LEAVES) ? vector<string>{FILM} : RoomModule::ComesNext();
}

void rm_poorquarterext::Story() {
  CloseUp("zz_workshopext", GoesOnWith(cover_, {"use_ivoryext"}));
  for (const char* close_up : {"zz_gateext", "zz_forginext", "zz_horseext"}) CloseUp(close_up);

  Street();
  Horse();
  Forge();
  Gate();
  Workshop();

  SceneWon("ho_chainext");
  SceneWon("mg_gatemgext").OpensWay("grm_poorquarterext_richquarterext");
}

void rm_poorquarterext::Street() {
  In();
  FirstVisit();
  CutScene("anmvillainext2", {.video = FILM,
                              .sound = "aud_dark_keeper_goes_away_2",
                              .delay = 0.5,
                              .darkens = true,
                              .theme = "aud_danger_moment1_mus"})
      .Enables({"gzz_poorquarterext_workshopext", "gzz_poorquarterext_gateext", "gzz_poorquarterext_forginext",
                "gzz_poorquarterext_horseext"})
      .Remarks();
  Click("poorquarterextgate")
      .RemovesFirst({"spr_poorquarterext_gate_plate1", "spr_poorquarterext_gate_plate2", "spr_poorquarterext_gate",
                     "spr_poorquarterext_gate_tr_1"})
      .Start([this] { Set(GATE, {.alpha = 1}); })
      .Sounds("aud_rm_poorquarterext_open_gates_after_mmg")
      .Plays(GATE, "open_gate");
}

void rm_poorquarterext::Horse() {
  In("zz_horseext");
  PickUp("knifeext");
  Use("keyhorseext")
      .Sounds("aud_zz_horseext_use_left_bag_horse")
      .Plays("anm_horseext_horsehead", "use_horsehead")
      .Removes({"spr_poorquarterext_horseext_tr_bag_1"})
      .Shows({"spr_poorquarterext_bag_open_1", "spr_poorquarterext_plateext2", "spr_poorquarterext_ivoryext1"})
      .Enables({"spr_horseext_plateext2", "spr_horseext_ivoryext1"});
  PickUp("plateext2");
  PickUp("ivoryext1").PartOf("ivoryext");
  Use("horseshoeext")
      .Plays("anm_horseext_horseshoe", "use_horseshoe")
      .Removes({"spr_poorquarterext_horseext_tr_bag_2"})
      .Shows({"spr_poorquarterext_bag_open_2", "spr_poorquarterext_figurinesatyrext"})
      .Enables({"spr_horseext_figurinesatyrext"});
  PickUp("figurinesatyrext");
}

void rm_poorquarterext::Forge() {
  In("zz_forginext");
  Use("knifeext")
      .Plays("anm_forginext_bush", "use_knife")
      .Removes({"spr_poorquarterext_forgin_bush2"})
      .Enables({"spr_forginext_plateext1", "gfx_forginext_forgingpartext_zone"});
  PickUp("plateext1").Removes({"spr_forginext_plateext1_tr"});
  Use("forgingpartext")
      .Plays("anm_forginext_shield", "use_shield_part")
      .Removes({"spr_poorquarterext_forginext"})
      .Enables({"spr_forginext_ivoryext4"});
  PickUp("ivoryext4").PartOf("ivoryext");
}

// The gate

void rm_poorquarterext::Gate() {
  In("zz_gateext");
  PickUp("clockhandsext");
  Plate("1");
  Plate("2");
}

// Whichever comes second leads straight into the lock's minigame.
void rm_poorquarterext::Plate(const string& number) {
  const string clip = "anm_gateext_plate_" + number, zone = "gfx_gateext_plateext" + number + "_zone";
  BindClick(zone, CURSOR_USE, [this, zone] { RattleGate(zone); });
  Use("plateext" + number)
      .Start([this, clip] { Set(clip, {.z = IN_FRONT}); })
      .Sounds("aud_use_plate1ext_poorquarterext")
      .Plays(clip, "use_" + number)
      .Removes({clip})
      .Shows({"spr_poorquarterext_gate_plate" + number, "spr_gateext_plate" + number})
      .Enables({"gmg_poorquarterext_gatemgext"})
      .Needs(BOTH_PLATES)
      .Then([this] {
        if (ld.CheckRequirements(BOTH_PLATES)) cmn.GotoRoom("mg_gatemgext");
      });
}

// Here the remark follows the rattling.
Script rm_poorquarterext::RattleGate(string zone) {
  ld.SoundSfx("aud_xx_zz_gateext_gates");
  co_await ld.Need("anm_gateext_gate", "idle", "need_" + StringDivide(zone).at(2));
}

// The workshop

void rm_poorquarterext::Workshop() {
  In("zz_workshopext");
  Use("ivoryext")
      .Plays(CABINET, "use_bone")
      .Plays([this] { return FadeInBoard(cover_, BOARD, "zz_workshopext"); })
      .Shows({"spr_poorquarterext_ivoryext", "spr_horseext_cover_inlaid"})
      .End([this] { LayBoard(BOARD, "zz_workshopext"); })
      .Frees({"gfx_workshopext_win_workshopext_zone"})
      .Then([this] { cmn.MiniGameShow("workshopext"); });
  Win("workshopext")
      .Uncovers({"spr_workshopext_bellowsext"})
      .Plays([this] { return win_workshopext(); })
      .Leaves(CABINET, "open_cover")
      .Removes({BOARD, "spr_poorquarterext_workshopext_tr_1", "spr_horseext_cover_shut"})
      .Shows({"spr_poorquarterext_workshopext_tr_2", "spr_horseext_cover_open"})
      .Enables({"spr_workshopext_bellowsext"});
  PickUp("bellowsext");
  Use("keyworkshopext")
      .Plays(DOOR, "use_key1")
      .Removes({"spr_poorquarterext_door_shut"})
      .Shows({"spr_poorquarterext_door_keyed"})
      .Enables({"gfx_workshopext_clk_keyworkshopext_zone"});
  Click("keyworkshopext")
      .Sounds("aud_use_keyworkshopext_poorquarterext_click_open")
      .Plays(DOOR, "use_key")
      .Removes({"spr_poorquarterext_door_keyed"})
      .Shows({"spr_poorquarterext_door_ho_chainext"})
      .Enables({"gho_poorquarterext_chainext"});
}

Script rm_poorquarterext::win_workshopext() {
  Pose(CABINET, "open_cover");
  co_await Fade(BOARD, 0, BOARD_FADE);
  ld.SoundSfx("aud_zz_workshopext_open_after_win");
  co_await Play(CABINET, "open_cover");
}
