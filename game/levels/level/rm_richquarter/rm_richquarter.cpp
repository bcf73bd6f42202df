#include "game/levels/level/rm_richquarter/rm_richquarter.h"

#include "game/shared/level.h"

namespace {

constexpr const char *PHILIP_STANDING = "spr_richquarter_filip", *PHILIP = "anm_richquarter_character";
constexpr const char *SEATED_PHILIP_ZONE = "obj_richquarter_bbt_richquarter_philip",
                     *PHILIP_GATE = "gzz_richquarter_philip";
const vector<string> POCKET_ITEMS{"get_matches", "get_philipwallet"};
constexpr const char *POCKETS_OPEN = "clk_pocketopen2", *NOTE_READ = "read";  // kept as that event's state

constexpr const char* PHILIP_FROM_DOOR = "spr_housephilipdoor_philip";  // his arm
constexpr const char *DOOR = "anm_housephilipdoor_plat", *FLOWER_POTS = "anm_housephilipdoor_broom";
constexpr const char* SOLDIERS_BOARD = "spr_housephilipdoor_mmg_back";

// Where the street shows them afterwards
constexpr Point FALLEN_TALISMAN{100, 290}, OPENED_HAND{118, 264};
constexpr double OPENED_HAND_ANGLE = 0.37;

}  // namespace

rm_richquarter::rm_richquarter(Level& l)
    : RoomModule(l, "rm_richquarter"),
      soldiers_(l, [this] { Do("win_toysoldiers"); }),
      plates_(l, [this] { Do("win_symbols"); }) {}

void rm_richquarter::Story() {
  CloseUp("zz_veranda", {.PreOpen = [this] { ShowPlates(); }});
  CloseUp("zz_angelstatue");
  CloseUp("zz_housephilipdoor",
          {.PreOpen = [this] { ShowSoldiers(); }, .PreClose = [this] { engine.phone.SetDrag(true); }});
  CloseUp("zz_philip", {.Close = [this] { LeavePhilip(); }});

  Street();
  Philip();
  HouseDoor();
  AngelStatue();
  Veranda();

  SceneWon("mg_trails").OpensWay("grm_richquarter_forest");
  SceneWon("ho_gardenho");
  // From then on he hangs in the cathedral's attic.
  When("clk_outro2").Hides({PHILIP, SEATED_PHILIP_ZONE, PHILIP_STANDING, PHILIP_GATE, PHILIP_FROM_DOOR});
}

void rm_richquarter::Street() {
  In();
  FirstVisit();
  CutScene("outro1", {.video = "vid_richquarter_vid_outro",
                      .sound = "aud_clk_outro1_richquarter",
                      .voice = "aud_clk_outro1_richquarter_voc",
                      .root = "obj_richquarter_vid_root",
                      .sequel = "vid_richquarter_vid_intro_h2",
                      .sequel_sound = "aud_intro_h2",
                      .theme = "aud_danger_moment1_mus"})
      .Shows({PHILIP_STANDING})
      .Hides({PHILIP})
      .Enables({"gzz_richquarter_veranda", "gzz_richquarter_angelstatue", "gzz_richquarter_housephilipdoor",
                "gzz_richquarter_philip", "gfx_richquarter_forestmap_zone"})
      .Remarks();
  Use("forestmap").Plays([this] { return use_forestmap(); }).Enables({"gmg_richquarter_trails"}).Then([this] {
    cmn.GotoRoom("mg_trails");
  });
}

// The drop is over before the player sets off.
Script rm_richquarter::use_forestmap() { co_await Wait(0); }

// Philip

void rm_richquarter::Philip() {
  // It tells where he was going: he is not left for good before it was read.
  ld.NoteInit("spr_philip_note", "spr_philip_note_big",
              {.phrase = "clk_philip_note",
               .func_open = [this] { cmn.Record(POCKETS_OPEN)->state = NOTE_READ; },
               .func_close =
                   [this] {
                     if (IsPhilipDone()) ld.CloseSubRoomByItself();
                   }});
  BindClick(SEATED_PHILIP_ZONE, CURSOR_HAND, [this] { ld.ShowBbt("richquarter_philip"); });

  In("zz_philip");
  Click("pocketopen")
      .Plays("anm_philip_anm", "click")
      .Shows({"spr_richquarter_collarpilip"})
      .Enables({"gfx_philip_clk_pocketopen2_zone"});
  Click("pocketopen2")
      .Plays("anm_philip_anm", "click1")
      .Sounds("aud_clk_pocketopen_richquarter2")
      .Shows({"spr_richquarter_philipwallet", "spr_richquarter_matches", "spr_philip_note",
              "spr_philip_philipwallet_sh", "spr_philip_matches_sh"})
      .Enables({"spr_philip_matches", "spr_philip_philipwallet"})
      .Frees({"spr_philip_note"})
      .Remarks();
  for (const string item : {"matches", "philipwallet"})
    PickUp(item)
        .RemovesFirst({"spr_philip_" + item + "_sh", "spr_richquarter_" + item})
        .Live([this, item](const string&) { TakeFromPocket("get_" + item); })
        .End([this] { SeatPhilip(); });
  Row("get_philipwallet").Opens();
}

Script rm_richquarter::TakeFromPocket(string event) {
  Locked lock(ld);
  Begin(event);
  if (ld.CountRequirements(POCKET_ITEMS) == std::ssize(POCKET_ITEMS) - 1 && IsNoteRead()) {
    ld.CloseSubRoomByItself();
    co_await SitDown();
  }
  Finish(event);
}

// He was emptied first, and his note was read last.
Script rm_richquarter::LeavePhilip() {
  if (!IsPhilipDone() || !Exists(PHILIP_STANDING)) co_return;
  Locked lock(ld);
  co_await SitDown();
  SeatPhilip();
}

bool rm_richquarter::IsNoteRead() const { return cmn.Record(POCKETS_OPEN)->state == NOTE_READ; }
bool rm_richquarter::IsPhilipDone() const { return ld.CheckRequirements(POCKET_ITEMS) && IsNoteRead(); }

// With nothing left to tell he sags on to the step.
Script rm_richquarter::SitDown() {
  Set(PHILIP, {.alpha = 0, .visible = true});
  Pose(PHILIP, "filip_sitting");
  ld.Light(PHILIP_STANDING, false);
  co_await ld.Light(PHILIP, true);
  ld.ShowBbt("richquarter_philip");
}

void rm_richquarter::SeatPhilip() {
  if (!IsPhilipDone()) return;
  Set(PHILIP_GATE, {.visible = false, .input = false});
  Set(PHILIP, {.alpha = 1, .visible = true, .loop = true});
  Play(PHILIP, "filip_sitting");
  Delete(PHILIP_STANDING);
  Delete(PHILIP_FROM_DOOR);
  Set(SEATED_PHILIP_ZONE, {.input = true});
}

// The door of his house

void rm_richquarter::HouseDoor() {
  BindClick(FLOWER_POTS, CURSOR_HAND, [this] { Play(FLOWER_POTS, "idle_flowerpots"); });

  In("zz_housephilipdoor");
  PickUp("goldensymbol");
  Use("ribbon")
      .Plays(FLOWER_POTS, "use_broom")
      .Leaves(FLOWER_POTS, "idle_flowerpots", 0)
      .Removes({"spr_richquarter_flowerpots_tr"})
      .Shows({"spr_richquarter_broom"})
      .End([this] { Set(FLOWER_POTS, {.input = true}); })
      .Enables({"spr_housephilipdoor_broom"})
      .Yields("get_broom");
  PickUp("broom");
  Use("tile")
      .Sounds("aud_use_decorative_tile_richquarter")
      .Plays(DOOR, "use_plat")
      .Plays([this] { return FadeInBoard(soldiers_, SOLDIERS_BOARD, "zz_housephilipdoor"); })
      .Shows({"spr_richquarter_tile_set"})
      .End([this] { LayBoard(SOLDIERS_BOARD, "zz_housephilipdoor"); })
      .Enables({"gfx_housephilipdoor_win_toysoldiers_zone"})
      .Then([this] { PlaySoldiers(); });
  Win("toysoldiers")
      .Plays([this] { return win_toysoldiers(); })
      .Leaves(DOOR, "opendoor")
      .Removes({SOLDIERS_BOARD, "spr_richquarter_doorclosed"})
      .Shows({"spr_richquarter_dooropen"})
      .OpensWay("grm_richquarter_housephilip");
}

// Whenever the door is looked at while its lock still waits.
void rm_richquarter::ShowSoldiers() {
  if (!cmn.IsEventDone("use_tile") || cmn.IsEventDone("win_toysoldiers")) return;
  PlaySoldiers();
  soldiers_.Load();
}

void rm_richquarter::PlaySoldiers() {
  cmn.MiniGameShow("toysoldiers");
  engine.phone.SetDrag(false);
}

Script rm_richquarter::win_toysoldiers() {
  engine.phone.SetDrag(true);
  Set(SOLDIERS_BOARD, {.input = false});
  Pose(DOOR, "opendoor");
  co_await Animate(SOLDIERS_BOARD, Track::Alpha, {{0, STRAIGHT, 1}, {0.4, STRAIGHT, 1}, {0.8, STRAIGHT, 0}});
  ld.SoundSfx("aud_open_housephilipdoor_forest");
  co_await Play(DOOR, "opendoor");
}

// The angel

void rm_richquarter::AngelStatue() {
  In("zz_angelstatue");
  Idle({.use = "broom",
        .sound = "aud_touch_weed",
        .plays = {"anm_angelstatue_broom", "idle_silversymbol"},
        .rests = "static"});
  Use("broom")
      .Plays("anm_angelstatue_broom", "use_broom")
      .Removes({"spr_richquarter_web"})
      .Enables({"spr_angelstatue_silversymbol"});
  PickUp("silversymbol").End([this] { Set("obj_angelstatue_silversymbol", {.alpha = 0}); });
  Use("cane")
      .Plays("anm_angelstatue_cane", "use_cane")
      .Shows({"spr_angelstatue_beartalisman2_sh"})
      .End([this] { Set("spr_richquarter_beartalisman2", {.x = FALLEN_TALISMAN.x, .y = FALLEN_TALISMAN.y}); })
      .Enables({"spr_angelstatue_beartalisman2"});
  PickUp("beartalisman2").Leaves("anm_angelstatue_cane", "beartalisman").Then([this] { LetGoOfTalisman(); });
  Use("signetstatue")
      .Plays("anm_angelstatue_ring", "use_ring")
      .Shows({"spr_richquarter_ring"})
      .End([this] {
        Set("spr_richquarter_handleft", {.x = OPENED_HAND.x, .y = OPENED_HAND.y, .angle = OPENED_HAND_ANGLE});
      })
      .Enables({"spr_angelstatue_soldierfigure3"});
  PickUp("soldierfigure3").PartOf("soldierfigure");
}

Script rm_richquarter::LetGoOfTalisman() {
  Locked lock(ld);
  co_await Play("anm_angelstatue_cane", "beartalisman");
}
