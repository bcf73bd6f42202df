#include "game/levels/level/rm_seafront/rm_seafront.h"

#include "engine/picture_rules.h"
#include "game/shared/level.h"

namespace {

constexpr const char *LOOKS = "vid_seafront_vid_cat_static_far_01", *DOZES = "vid_seafront_vid_cat_static_far_02";
constexpr const char* SITS = "vid_seafront_vid_cat_static_close";
// Only the first of each take has a sound: a cat is mostly silent.
const VideoTakes FAR_CAT{LOOKS, DOZES, LOOKS, DOZES, LOOKS, DOZES, LOOKS, DOZES};
const VideoTakes NEAR_CAT{SITS, SITS, SITS, SITS};
constexpr const char* CAT_COMES = "vid_seafront_vid_cat_come_183";
constexpr double CAT_RESTS_MIN = 0.5, CAT_RESTS_MAX = 2, CAT_FADE = 0.5;  // seconds

constexpr const char *SUITCASE = "spr_boat_mmg_back", *BOAT = "anm_seafront_anm_boat";
constexpr double LID_OPENS = 0.2;  // seconds

constexpr const char* INTRO = "vid_seafront_intro";

}  // namespace

rm_seafront::rm_seafront(Level& l) : RoomModule(l, "rm_seafront"), suitcase_(l, [this] { Do("win_suitcase"); }) {}

void rm_seafront::Story() {
  CloseUp("zz_boat", {.PreOpen = [this] { ShowSuitcase(); }});
  CloseUp("zz_pawnshop");
  CloseUp("zz_bridge");

  ld.NoteInit("spr_boat_note_small_mmg", "spr_boat_note_big_mmg");
  ld.NoteRelaseLock("spr_boat_note_small_mmg");
  ld.NoteInit("obj_boat_notes_m", "spr_boat_notes", "clk_boat_notes");
  ld.NoteInit("spr_bridge_afisha", "spr_bridge_afisha_big", "clk_note_afisha");
  ld.NoteRelaseLock("spr_bridge_afisha");
  ld.NoteInit("spr_pawnshop_newspaper_m", "spr_pawnshop_newspaper", "clk_pawnshop_newspaper");
  ld.NoteRelaseLock("spr_pawnshop_newspaper_m");

  ld.VidStaticInit(FAR_CAT, {.place = name,
                             .sfx = {"aud_cat_1_seafront", "aud_cat_2_seafront"},
                             .wait_min = CAT_RESTS_MIN,
                             .wait_max = CAT_RESTS_MAX,
                             .when = {{"opn_seafront"}, {"use_mechmouse"}}});
  ld.VidStaticInit(NEAR_CAT, {.place = name,
                              .sfx = {"aud_cat_1_seafront"},
                              .wait_min = CAT_RESTS_MIN,
                              .wait_max = CAT_RESTS_MAX,
                              .when = {{"use_mechmouse"}, {"get_cat"}}});

  Seafront();
  Bridge();
  Pawnshop();
  Boat();

  SceneWon("mg_firevostral").Removes({"spr_seafront_mmg_tr"}).Enables({"gfx_seafront_lair_zone"});
  SceneWon("ho_shop");
}

void rm_seafront::Seafront() {
  In();
  FirstVisit().Enables({"gfx_seafront_dlg_seafront_mari1_zone"});
  Speak("mari1", [this] { return Mari(); })
      .Removes({"anm_seafront_mari_st"})
      .OpensWay("grm_seafront_housemari")
      .Enables({"spr_seafront_wallet", "gzz_seafront_boat", "gzz_seafront_pawnshop", "gzz_seafront_bridge",
                "gfx_seafront_mechmouse_zone"})
      .Remarks();
  PickUp("wallet").Opens();
  Click("anmseafrontgate")
      .Clears("gfx_seafront_strings_zone", "gate_is_bound")
      .Live([this](const string&) { clk_anmseafrontgate(); })
      .Leaves("anm_seafront_anm_avenues", "avenues_open_st")
      .OpensWay("grm_seafront_avenue");
  Use("mechmouse").Plays([this] { return use_mechmouse(); }).Removes({LOOKS, DOZES}).Frees({"spr_seafront_cat"});
  PickUp("cat").Start([this] { ld.VidStaticDetach(NEAR_CAT); }).Removes({SITS});
  Idle({.use = "lair", .remark = "vostral_has_left"});
}

void rm_seafront::Bridge() {
  In("zz_bridge");
  PickUp("badge1").Enables({"gfx_bridge_vostralprint_zone"});
  Use("vostralprint")
      .Plays("anm_bridge_anm", "use_vostralprint")
      .Removes({"spr_seafront_door"})
      .Enables({"gmg_seafront_firevostral"})
      .Then([this] { cmn.GotoRoom("mg_firevostral"); });
}

void rm_seafront::Pawnshop() {
  In("zz_pawnshop");
  PickUp("penbox").Opens();
  for (const string badge : {"badge1", "badge2"}) {
    const string event = "use_" + badge, other = badge == "badge1" ? "use_badge2" : "use_badge1";
    Use(badge)
        .Plays([this, event, other] { return use_badge(event, other); })
        .Leaves("anm_pawnshop_anm_use_" + badge, event)
        .Shows({"spr_seafront_" + badge + "_set"})
        .End([this, other] {
          if (!cmn.IsEventDone(other)) return;
          Pose("anm_pawnshop_anm_badge", "use_opengoal", LAST_FRAME);
          Delete("spr_seafront_shop_door");
        })
        .Needs({"use_badge1", "use_badge2"})
        .Enables({"gho_seafront_shop"})
        .Then([this, other] {
          if (cmn.IsEventDone(other) && !cmn.IsEventDone("get_penbox")) Do("get_penbox");
        });
  }
}

void rm_seafront::Boat() {
  In("zz_boat");
  Click("breaksping")
      .Refuses("spring", "spring_on_old_spring")
      .Plays("anm_boat_anm", "click")
      .Enables({"gfx_boat_spring_zone"})
      .Remarks();
  Use("spring")
      .Plays("anm_boat_anm", "use_spring")
      .Leaves(BOAT, "boat_up")
      .Enables({"gfx_boat_suitcasecode_zone"})
      .Then([this] { Play(BOAT, "boat_up"); });  // seen once the close-up has closed
  Use("suitcasecode")
      .Plays("anm_boat_anm", "use_suitcasecode")
      .Plays([this] { return FadeInBoard(suitcase_, SUITCASE, "zz_boat"); })
      .End([this] { LayBoard(SUITCASE, "zz_boat"); })
      .Frees({"gfx_boat_win_suitcase_zone"})
      .Then([this] { PlaySuitcase(); });
  Win("suitcase")
      .Plays([this] { return win_suitcase(); })
      .Leaves("anm_boat_anm", "open_suitcasecode1")
      .Leaves(BOAT, "boat_up_open")
      .Removes({"spr_boat_mmg_back"})
      .Shows({"spr_boat_colorpuzzle_sh", "spr_seafront_earrings", "spr_seafront_colorpuzzle1"})
      .Enables({"spr_boat_earrings", "spr_boat_colorpuzzle1", "obj_boat_notes_m"})
      .Then([this] { OpenSuitcaseInBoat(); });
  PickUp("earrings");
  PickUp("colorpuzzle1").PartOf("colorpuzzle").Removes({"spr_boat_colorpuzzle_sh"});
}

void rm_seafront::PreOpen() {
  if (!cmn.IsEventDone("opn_seafront")) {
    Intro();
    return;
  }
  RoomModule::PreOpen();
  for (const char* tutorial : {"tutorial_question", "tutorial_dialog", "tutorial_gate"}) OfferTutorial(tutorial);
}

void rm_seafront::Open() {
  if (cmn.IsEventDone("opn_seafront")) RoomModule::Open();  // the first visit is the intro's
  if (cmn.IsEventDone("win_firevostral") && !cmn.IsEventDone("clk_anmseafrontgate")) clk_anmseafrontgate();
}

vector<string> rm_seafront::ComesNext() const {
  return cmn.IsEventDone("opn_seafront") ? RoomModule::ComesNext() : vector<string>{INTRO};
}

Script rm_seafront::Intro() {
  HideHud(false);
  SetLight(false);  // until the film has told how the detective came
  co_await PlayFilm({.video = INTRO, .sound = "aud_intro", .voice = "aud_intro_voc"});

  ld.VidStaticPlay(FAR_CAT);
  ld.ShowBbt("after_intro");
  Ambience();
  cmn.SetEventDone("opn_seafront");
  cmn.CallEventHandler("opn_seafront");
  ld.SoundTheme("aud_danger_moment1_mus");
}

Talk rm_seafront::Mari() {
  return {.conversation = {.name = "mari1",
                           .dialog_character_loc = "anm_seafront_mari_st",
                           .voc_list = {"aud_marie_1_voc", "aud_marie_2_voc", "aud_marie_3_voc"}},
          .gives = "get_wallet",
          .speaker = "anm_seafront_mari1",
          .leaves = {"anm_seafront_mari_st", "mari_exit"},
          .leaving_sound = "aud_marie_away_seafront"};
}

Script rm_seafront::clk_anmseafrontgate() {
  Begin("clk_anmseafrontgate");
  Locked lock(ld);
  co_await Play("anm_seafront_anm_avenues", "avenues_open");
  Finish("clk_anmseafrontgate");
}

Script rm_seafront::use_mechmouse() {
  Attach(CAT_COMES, name);
  ld.VidStaticHide(FAR_CAT, 0);
  co_await Fade(CAT_COMES, 1, 0);
  ld.VidStaticDetach(FAR_CAT);
  co_await Play(CAT_COMES);

  ld.VidStaticShow(NEAR_CAT, CAT_FADE);
  co_await Fade(CAT_COMES, 0, CAT_FADE);
  Detach(CAT_COMES);
}

// Either badge may come first; the second one opens the shop's lock.
Script rm_seafront::use_badge(string event, string other) {
  co_await Play("anm_pawnshop_anm_" + event, event);
  if (!cmn.IsEventDone(other)) co_return;
  if (event == "use_badge1") Delete("anm_pawnshop_badge_2");
  ld.SoundSfx("aud_touch_badge_seafront");
  co_await Play("anm_pawnshop_anm_badge", "use_opengoal");
}

// Whenever the boat is opened while the lock still waits.
void rm_seafront::ShowSuitcase() {
  if (!cmn.IsEventDone("use_suitcasecode") || cmn.IsEventDone("win_suitcase")) return;
  suitcase_.Load();
  PlaySuitcase();
}

void rm_seafront::PlaySuitcase() {
  cmn.MiniGameShow("suitcase");
  OfferTutorial("tutorial_mg");
}

Script rm_seafront::win_suitcase() {
  Set(SUITCASE, {.input = false});
  Pose("anm_boat_anm", "open_suitcasecode1");
  co_await Animate(SUITCASE, Track::Alpha, {{0, STRAIGHT, 1}, {0.4, STRAIGHT, 1}, {0.8, STRAIGHT, 0}});
  ld.SoundSfx("aud_open_suitacse_seafront");
  co_await PlayLast("win_suitcase", "anm_boat_anm", "open_suitcasecode1");
}

// Seen from the quay, once the close-up has closed: what lies in it comes to light with the lid.
void rm_seafront::OpenSuitcaseInBoat() {
  Play(BOAT, "boat_up_open");
  const double opens = engine::LastPictureComes(Get(BOAT), "boat_up_open");
  for (const char* thing : {"spr_seafront_earrings", "spr_seafront_colorpuzzle1"})
    Animate(thing, Track::Alpha, {{0, STRAIGHT, 0}, {opens - LID_OPENS, STRAIGHT, 0}, {opens, STRAIGHT, 1}});
}
