#include "game/levels/level/rm_circustrailer/rm_circustrailer.h"

#include "game/shared/level.h"

namespace {

constexpr const char* SOUVENIR_BOX = "anm_souvenirs_anm_suvenir";
constexpr const char *BLUE_DOOR = "anm_wardrobe_anm_blueeye", *GREEN_DOOR = "anm_wardrobe_anm_greeneye";
constexpr double PUZZLE_FADES = 0.5;  // seconds

}  // namespace

rm_circustrailer::rm_circustrailer(Level& l)
    : RoomModule(l, "rm_circustrailer"),
      figurines_(l, [this] { Do("win_figurines"); }),
      rings_(l, [this] { Do("win_wardrobedoor"); }) {}

void rm_circustrailer::Story() {
  ld.NoteInit("spr_pierglass_note_tr", "spr_pierglass_note_open", "clk_pierglass_note");
  ld.NoteInit("spr_trashcan_note_m", "spr_trashcan_note", "clk_trashcan_note");
  CloseUp("zz_shutters");
  CloseUp("zz_wardrobe", {.PreOpen = [this] { rings_.Load(); }});
  CloseUp("zz_trashcan");
  CloseUp("zz_souvenirs", {.PreOpen = [this] { figurines_.Load(); }});
  CloseUp("zz_pierglass");

  In();
  FirstVisit();
  CutScene("wagonclose", {.video = "vid_circustrailer_vid_vagon_zoduriro",
                          .sound = "aud_clk_wagonclose_circustrailer",
                          .voice = "aud_clk_wagonclose_circustrailer_voc",
                          .theme = "aud_danger_moment3_mus"})
      .Removes({"spr_circustrailer_pers"})
      .Shows({"obj_zz_shutters_tr_root"})
      .Enables({"gzz_circustrailer_shutters", "gzz_circustrailer_wardrobe", "gzz_circustrailer_trashcan",
                "gzz_circustrailer_souvenirs", "gzz_circustrailer_pierglass"})
      .Unlocks([this] { BarDoor(); })
      .Remarks()
      .Then([this] { interface.ButtonMapLock("shut_in"); });
  PierGlass();
  Souvenirs();
  TrashCan();
  Wardrobe();
  Shutters();

  SceneWon("ho_makeuproom");
  When("opn_poorquarter").Removes({"spr_circustrailer_door_barred"});
}

void rm_circustrailer::PierGlass() {
  In("zz_pierglass");
  PickUp("zodurirodiary").Opens().Removes({"spr_circustrailer_pierdiary"});
  Locker(1, "vostralpendant", "vostral", {"spr_pierglass_feather"});
  PickUp("feather");
  Locker(2, "elephant", "elephan", {"spr_pierglass_pencil4"});
  PickUp("pencil4").PartOf("pencil");
  Locker(3, "lion", "lion", {"spr_pierglass_glove", "spr_pierglass_greeneye"});
  PickUp("glove");
  PickUp("greeneye");
}

void rm_circustrailer::Souvenirs() {
  In("zz_souvenirs");
  Idle({.use = "photographs", .remark = "two_photographs"});
  Idle("feather", "aud_touch_small_plastic", "anm_souvenirs_anm", "idle_inkwell1");
  Releases(Use("feather"), {"spr_souvenirs_elephant"})
      .Plays("anm_souvenirs_anm", "use_inkwell")
      .Shows({"spr_circustrailer_souv_pen", "spr_circustrailer_souv_inkwellop", "spr_circustrailer_souv_inkwell"});
  PickUp("elephant").Removes({"spr_circustrailer_souv_inkwell"});

  Idle({.use = "use_souvenirfigutine",
        .sound = "aud_touch_small_wood",
        .plays = {SOUVENIR_BOX, "idle_souvenir1"},
        .zone = "gfx_souvenirs_souvenirfigutine_zone",
        .remark = "need_souvenirfigutine"});
  StartsPuzzle(Use("souvenirfigutine"), "gfx_souvenirs_win_figurines_zone", "win_figurines")
      .Plays(SOUVENIR_BOX, "use_souvenir")
      .Removes({"spr_circustrailer_souv_game_close"})
      .Shows({"spr_circustrailer_souv_game_open"});
  Win("figurines")
      .Plays([this] { return win_figurines(); })
      .Leaves(SOUVENIR_BOX, "use_box")
      .Shows({"spr_souvenirs_ball2_sh", "spr_circustrailer_souv_ball", "spr_circustrailer_souv_opbox"})
      .Enables({"spr_souvenirs_ball2"});
  PickUp("ball2").PartOf("ball").Removes({"spr_circustrailer_souv_ball"});
}

void rm_circustrailer::TrashCan() {
  In("zz_trashcan");
  PickUp("dolly").Removes({"spr_circustrailer_trash_1"});
  Idle({.use = "use_glove",
        .sound = "aud_touch_weed",
        .plays = {"anm_trashcan_anm", "idle"},
        .zone = "gfx_trashcan_glove_zone",
        .remark = "need_glove"});
  Releases(Use("glove"), {"spr_trashcan_shovel"})
      .Plays("anm_trashcan_anm", "use_glove")
      .Removes({"spr_circustrailer_trash_in"})
      .Shows({"spr_circustrailer_trash_2", "spr_circustrailer_trash_3"});
  PickUp("shovel").Removes({"spr_circustrailer_trash_shovel"});
}

void rm_circustrailer::Wardrobe() {
  In("zz_wardrobe");
  PickUp("ribbon").Removes({"spr_circustrailer_ward_tape"}).Enables({"gfx_wardrobe_blueeye_zone"});
  Idle("blueeye", "aud_touch_small_door", BLUE_DOOR, "idle_blueeye1");
  StartsPuzzle(Use("blueeye"), "gfx_wardrobe_win_wardrobedoor_zone", "win_wardrobedoor")
      .Plays(BLUE_DOOR, "use_blueeye")
      .Leaves(BLUE_DOOR, "end_blueeye1", 0)
      .Removes({"spr_circustrailer_wardr_cloth"})
      .Shows({"spr_circustrailer_ward_eye1"});
  Win("wardrobedoor")
      .Plays([this] { return win_wardrobedoor(); })
      .Leaves(BLUE_DOOR, "click", 0)
      .Removes({"spr_circustrailer_ward_doorcl", "spr_circustrailer_ward_hand2"})
      .Shows({"spr_circustrailer_wardr_doorop", "spr_circustrailer_wardr_doorop1"})
      .Enables({"gfx_wardrobe_clk_wardrobedoor_zone"});
  Click("wardrobedoor")
      .Sounds("aud_touch_dress_circustrailer")
      .Plays(BLUE_DOOR, "click")
      .Leaves(BLUE_DOOR, "end_blueeye2", 0)
      .Removes({"spr_circustrailer_ward_dress"})
      .Shows({"spr_circustrailer_ward_dress1", "spr_wardrobe_hanger_tr"})
      .Enables({"spr_wardrobe_hanger"});
  PickUp("hanger").Removes({"spr_circustrailer_ward_hanger"});

  Idle("greeneye", "aud_touch_small_door", GREEN_DOOR, "idle_greeneye1");
  Use("greeneye")
      .Plays(GREEN_DOOR, "use_greeneye")
      .Leaves(GREEN_DOOR, "end_greeneye1", 0)
      .Removes({"spr_circustrailer_ward_hand1", "spr_circustrailer_make_door"})
      .Shows({"spr_circustrailer_ward_eye2", "spr_circustrailer_make_door_op", "spr_circustrailer_make_box"})
      .Enables({"gho_circustrailer_makeuproom"})
      .Then([this] {
        if (ld.ZzCompleteCheck("use_greeneye")) cmn.GotoRoom("ho_makeuproom");
      });
}

void rm_circustrailer::Shutters() {
  In("zz_shutters");
  Idle("hanger", "aud_touch_big_door", "anm_shutters_anm");
  Use("hanger")
      .Refuses("wire", "wire_on_shutters")
      .Plays("anm_shutters_anm", "use_hanger")
      .Removes({"spr_circustrailer_shutters_tr", "spr_circustrailer_shutters_1", "spr_circustrailer_shutters_2"})
      .OpensWay("grm_circustrailer_poorquarter")
      .Then([this] { interface.ButtonMapUnLock(); });
}

// Each of the three lockers below the mirror opens to a token of its own.
StoryEvent& rm_circustrailer::Locker(int number, const string& key, const string& clip, const vector<string>& inside) {
  const string door = "anm_pierglass_anm_" + clip, small = "spr_circustrailer_pierocker" + std::to_string(number);
  Idle(key, "aud_touch_small_wood", door, clip + "_click");
  return Releases(Use(key), inside).Plays(door, clip + "_use").Removes({small + "cl"}).Shows({small + "op"});
}

// The things are seen while the clip above them plays, and can be taken after it.
StoryEvent& rm_circustrailer::Releases(StoryEvent& use, const vector<string>& things) {
  for (const string& thing : things) use.Uncovers({thing, thing + "_sh"});
  return use.Enables(things);
}

StoryEvent& rm_circustrailer::StartsPuzzle(StoryEvent& use, const string& zone, const string& win) {
  return use.Enables({zone}).Unlocks([this, win] { ld.mmgZoomInit(win); }).Then([this, win] { ld.mmgZoomShow(win); });
}

// Until the first visit of the poor quarter binds the gate again
void rm_circustrailer::BarDoor() {
  Set("grm_circustrailer_circussquare", {.press = [this] { ld.ShowBbt("circustrailer_gate_back"); }});
}

void rm_circustrailer::PreOpen() {
  RoomModule::PreOpen();
  if (cmn.IsEventDone("clk_wagonclose") && !cmn.IsEventDone("use_hanger")) interface.ButtonMapLock("shut_in");
}

Script rm_circustrailer::win_figurines() {
  Pose(SOUVENIR_BOX, "use_box");
  ld.mmgZoomShow("win_figurines");
  co_await Wait(PUZZLE_FADES);
  for (const char* inside : {"spr_souvenirs_ball2", "spr_souvenirs_ball2_sh"}) Set(inside, {.visible = true});
  ld.SoundSfx("aud_open_figurines_circustrailer");
  co_await Play(SOUVENIR_BOX, "use_box");
}

Script rm_circustrailer::win_wardrobedoor() {
  Pose(BLUE_DOOR, "use_blueeye1");
  ld.mmgZoomShow("win_wardrobedoor");
  co_await Wait(PUZZLE_FADES);
  ld.SoundSfx("aud_open_wardrobedoor_circustrailer");
  co_await Play(BLUE_DOOR, "use_blueeye1");
}
