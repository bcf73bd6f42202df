#include "game/levels/levelext/rm_entrypointext/rm_entrypointext.h"

#include "game/levels/levelext/magic_sphere.h"
#include "game/shared/level.h"

namespace {

constexpr double GIVES_AFTER = 0.5;  // seconds
constexpr double OVER_THE_CLOTH = 3, OVER_THE_DOOR = 32;

constexpr const char* WOUNDED_KEEPER = "vid_entrypointext_vid_stat_good_keeper";
constexpr const char* KEEPER = "anm_entrypointext_character";
constexpr const char* GIVING_KEEPER = "anm_entrypointext_keeperext2";
constexpr const char *FIRST_TALK = "dlg_entrypointext_keeperext1", *SECOND_TALK = "dlg_entrypointext_keeperext2";

constexpr const char* BOARD = "spr_templeexitext_mmg_back";
const vector<string> BOTH_HALVES{"use_vostrorderext1", "use_vostrorderext2"};

}  // namespace

rm_entrypointext::rm_entrypointext(Level& l)
    : RoomModule(l, "rm_entrypointext"), dominoes_(l, [this] { Do("win_templeexitext"); }) {}

void rm_entrypointext::Story() {
  CloseUp("zz_libraryext");
  CloseUp("zz_templeexitext", GoesOnWith(dominoes_, BOTH_HALVES));
  CloseUp("zz_keeperext", {.Close = [this] { KeeperWakes(); }});
  CloseUp("zz_safeext");
  CloseUp("zz_artifactsext");
  ld.NoteInit("spr_artifactsext_note_tr", "spr_artifactsext_note", "artifactsext_note_clk");

  Hall();
  Artifacts();
  Safe();
  Keeper();
  TempleExit();
  Library();

  // The safe's gate stays until the seal has been fetched out of it.
  When("win_safedoorext")
      .Removes({"spr_entrypointext_closesafe", "spr_entrypointext_mg_tr"})
      .Shows({"spr_entrypointext_opensafe"});
  When("get_goldensealext").Removes({"spr_entrypointext_goldensealext"}).Hides({"gmg_entrypointext_safedoorext"});
  SceneWon("ho_storyext");
  When("clk_viddarkkeeperext")
      .Hides({KEEPER, "gfx_entrypointext_keeper_zone", "gfx_entrypointext_flame_zone"})
      .Shows({"spr_entrypointext_dark_keeper", "spr_entrypointext_reeling_keeper"})
      .Enables({"gfx_entrypointext_magicswordext_zone"});
}

void rm_entrypointext::Hall() {
  In();
  FirstVisit()
      .End([this] {
        Set(WOUNDED_KEEPER, {.active = true});
        Play(WOUNDED_KEEPER);
      })
      .Enables({"gfx_entrypointext_dlg_entrypointext_ericext2_zone"});

  Speak("keeperext1", [this] { return KeeperGivesAmulet(); })
      .Enables({"spr_entrypointext_amuletbookext", "gfx_entrypointext_signhydraext_zone"})
      .Remarks();
  PickUp("amuletbookext");

  Use("signhydraext")
      .Sounds("")
      .Enables({"gfx_entrypointext_dlg_entrypointext_keeperext2_zone",
                "obj_entrypointext_dlg_entrypointext_keeperext2_zone"})
      .Then([this] { Do(SECOND_TALK); });
  Speak("keeperext2", [this] { return KeeperGivesOrderAndSphere(); })
      .Enables(
          {"spr_entrypointext_vostrorderext2", "spr_entrypointext_magicsphereext", "gfx_entrypointext_keeper_zone"})
      .Remarks()
      .Then([this] {
        FinishHandOver("get_vostrorderext2");
        FinishHandOver("get_magicsphereext");
      });
  PickUp("vostrorderext2");
  PickUp("magicsphereext").Unlocks([this] { Set(MAGIC_SPHERE, {.drag = false}); });
  Idle({.use = "keeper", .remark = "keeper_watches"});
  Idle({.use = "flame", .remark = "vostral_flame"});

  Use("magicswordext")
      .Live([this](const string& dragged) { use_magicswordext(dragged); })
      .Enables({"gfx_entrypointext_clk_outroext_zone"});
  Click("outroext").Live([this](const string&) { clk_outroext(); });
}

void rm_entrypointext::Artifacts() {
  In("zz_artifactsext");
  PickUp("bandageext")
      .Removes({"spr_artifactsext_b_shadow"})
      .Enables({"gfx_artifactsext_goldensealext_zone", "gfx_artifactsext_silverprintext_zone"});
  PickUp("safepartext1")
      .PartOf("safepartext")
      .Removes({"spr_artifactsext_s_shadow", "spr_entrypointext_tr_safepartext1"});

  Use("goldensealext")
      .Plays("anm_artifactsext_goldseal", "use_goldseal")
      .Shows({"spr_entrypointext_goldensealset"})
      .Enables({"gfx_artifactsext_clk_goldensealext_zone"});
  Click("goldensealext")
      .Sounds("aud_zz_artifactsext_open_cell_x2")
      .Plays("anm_artifactsext_goldseal", "click_goldseal")
      .Removes({"spr_entrypointext_goldensealset"})
      .Shows({"spr_entrypointext_artefact_door_tr2"})
      .Enables({"spr_artifactsext_amulettoolsext2"})
      .Frees({"spr_artifactsext_note_tr"});
  PickUp("amulettoolsext2").Removes({"spr_artifactsext_a_shadow"});

  Use("silverprintext")
      .Sounds("aud_use_goldensealext_entrypointext")
      .Plays("anm_artifactsext_silverseal", "use_silverseal")
      .Shows({"spr_entrypointext_silverprintset"})
      .Enables({"gfx_artifactsext_clk_silverprintext_zone"});
  Click("silverprintext")
      .Sounds("aud_zz_artifactsext_open_cell_x2")
      .Plays("anm_artifactsext_silverseal", "click_silverseal")
      .Removes({"spr_entrypointext_silverprintset"})
      .Shows({"spr_entrypointext_artefact_door_tr"})
      .Enables({"spr_artifactsext_dragonheadext3"});
  PickUp("dragonheadext3").PartOf("dragonheadext").Removes({"spr_artifactsext_d_shadow"});
}

void rm_entrypointext::Safe() {
  In("zz_safeext");
  PickUp("firstaidext").Opens().Removes({"spr_entrypointext_hold_tr", "spr_safeext_hold_tr", "spr_safeext_fa_tr"});

  Use("safekeyext")
      .Plays("anm_safeext_use_safekey", "use_safekey")
      .Removes({"spr_entrypointext_cover_tr_safeclose"})
      .Shows({"spr_entrypointext_cover_tr_safekeyed"})
      .Enables({"gfx_safeext_clk_safekeyext_zone"});
  Click("safekeyext")
      .Sounds("aud_zz_safeext_open_cell_key")
      .Plays("anm_safeext_use_safekey", "use_clickkey")
      .Removes({"spr_entrypointext_cover_tr_safekeyed", "spr_libraryext_locker"})
      .Shows({"spr_entrypointext_cover_tr_safe", "spr_libraryext_locker_open"})
      .Enables({"spr_safeext_medicalsignext", "spr_safeext_vostrorderext1"});
  PickUp("medicalsignext").Removes({"spr_safeext_m_shadow"});
  PickUp("vostrorderext1").Removes({"spr_safeext_ch_shadow"});

  Use("safepartext")
      .Plays("anm_safeext_use_safeparts", "use_safeparts")
      .Shows({"spr_entrypointext_mg_tr"})
      .Enables({"gmg_entrypointext_safedoorext"})
      .Then([this] { cmn.GotoRoom("mg_safedoorext"); });
}

void rm_entrypointext::Keeper() {
  constexpr const char *IODINE = "anm_keeperext_use_jod", *BANDAGE = "anm_keeperext_use_bandage";
  In("zz_keeperext");
  PickUp("broochext")
      .Clears("gfx_keeperext_cloth_zone", "brooch_first")
      .Removes({"spr_keeperext_brooch_trash"})
      .Enables({"gfx_keeperext_clk_keeperclothext_zone"});
  Click("keeperclothext")
      .Sounds("aud_zz_keeperext_move_cloth")
      .Plays("anm_keeperext_cklik", "cklik")
      .Removes({"spr_entrypointext_keepercloth"})
      .Shows({"spr_entrypointext_keepercloth_aside"})
      .Enables({"gfx_keeperext_iodineext_zone"});
  Use("iodineext")
      .Start([this] { Set(IODINE, {.alpha = 1}); })
      .Plays(IODINE, "use_jod")
      .Enables({"gfx_keeperext_bandageext_zone"});
  Use("bandageext")
      .Start([this] {
        Set(IODINE, {.z = OVER_THE_CLOTH});
        Set(BANDAGE, {.alpha = 1});
      })
      .Plays(BANDAGE, "use_bandage")
      .Removes({WOUNDED_KEEPER, "spr_entrypointext_keepercloth_aside"})
      .Shows({KEEPER})
      .Enables({"gfx_entrypointext_dlg_entrypointext_keeperext1_zone",
                "obj_entrypointext_dlg_entrypointext_keeperext1_zone"});
}

void rm_entrypointext::TempleExit() {
  In("zz_templeexitext");
  PickUp("pliersext")
      .Removes({"spr_templeexitext_n_shadow", "spr_entrypointext_tr", "spr_templeexitext_pliersext_tr"})
      .Enables({"gfx_templeexitext_vostrorderext1_zone", "gfx_templeexitext_vostrorderext2_zone"});
  Use("broochext")
      .Start([this] { Set("anm_templeexitext_broochext", {.z = OVER_THE_DOOR}); })
      .Plays("anm_templeexitext_broochext", "use_brooch")
      .Enables({"spr_templeexitext_safekeyext"})
      .Yields("get_safekeyext");
  PickUp("safekeyext").Removes({"spr_entrypointext_key_tr"});

  for (const string half : {"1", "2"}) {
    Idle("vostrorderext" + half, "aud_xx_zz_templeexitext_door", "anm_templeexitext_door", "idle_order");
    Use("vostrorderext" + half)
        .Sounds("aud_use_vostrorder1ext_entrypointext")
        .Plays([this, half] { return use_vostrorder(half); })
        .Removes({"anm_templeexitext_use_order" + half})
        .Shows({"spr_templeexitext_" + half + "vostrorder",
                half == "1" ? "spr_entrypointext_tr2_vostral" : "spr_entrypointext_tr_vostral"})
        .End([this] {
          if (DominoesWait()) LayBoard(BOARD, "zz_templeexitext");
        })
        .Needs(BOTH_HALVES)
        .Frees({"gfx_templeexitext_win_templeexitext_zone"})
        .Then([this] {
          if (DominoesWait()) cmn.MiniGameShow("templeexitext");
        });
  }
  Win("templeexitext")
      .Plays([this] { return win_templeexitext(); })
      .Removes({BOARD})
      .Shows({"spr_entrypointext_door_tr"})
      .OpensWay("grm_entrypointext_avenueext");
}

void rm_entrypointext::Library() {
  In("zz_libraryext");
  PickUp("safepartext2")
      .PartOf("safepartext")
      .Removes({"spr_libraryext_sf_shadow", "spr_entrypointext_tr_safepartext2"})
      .Enables({"gfx_libraryext_amuletbookext_zone"});
  Use("amuletbookext")
      .Plays("anm_libraryext_anm", "use_amulet")
      .Removes({"spr_entrypointext_cover"})
      .Shows({"spr_entrypointext_tr_cover_op"})
      .Enables({"gho_entrypointext_storyext"})
      .Then([this] { cmn.GotoRoom("ho_storyext"); });
}

void rm_entrypointext::PreOpen() {
  if (cmn.IsEventDone("opn_entrypointext"))
    RoomModule::PreOpen();
  else
    SeeIntro();
}

// The keeper speaks

// As his close-up closes over the bandage.
void rm_entrypointext::KeeperWakes() {
  if (cmn.IsEventDone("use_bandageext") && !cmn.IsEventDone(FIRST_TALK) && !ld.IsTalking()) Do(FIRST_TALK);
}

Talk rm_entrypointext::KeeperGivesAmulet() {
  return {
      .conversation = {.name = "keeperext1", .dialog_character_loc = KEEPER, .voc_list = {"aud_light_keeper_1_voc"}},
      .gives = "get_amuletbookext",
      .speaker = "anm_entrypointext_keeperext1",
      .rests = "statick"};
}

// One gift with each phrase; who skips gets all that is left.
Talk rm_entrypointext::KeeperGivesOrderAndSphere() {
  const auto give_next = [this](int phrase) {
    if (phrase == 1) HoldOutOrder();
    if (phrase == 2) GiveOrderAndHoldOutSphere();
  };
  const auto give_the_rest = [this] {
    GiveOrder();
    HandOver("get_magicsphereext");
    Play(GIVING_KEEPER, "hand").Then([this] { Play(GIVING_KEEPER, "statick"); });
  };
  return {.conversation = {.name = "keeperext2",
                           .dialog_character_loc = KEEPER,
                           .voc_list = {"aud_light_keeper_2_voc", "aud_light_keeper_3_voc"},
                           .after_phrase = give_next,
                           .hand_over = give_the_rest}};
}

Script rm_entrypointext::HoldOutOrder() {
  Locked lock(ld);
  co_await Wait(GIVES_AFTER);
  ld.SoundSfx("aud_get_to_us");
  co_await Play(GIVING_KEEPER, "giv1");
}

Script rm_entrypointext::GiveOrderAndHoldOutSphere() {
  GiveOrder();
  Locked lock(ld);
  co_await Play(GIVING_KEEPER, "hand");
  ld.SoundSfx("aud_get_to_us");
  co_await Play(GIVING_KEEPER, "giv2");
}

void rm_entrypointext::GiveOrder() {
  if (!std::exchange(order_given_, true)) HandOver("get_vostrorderext2");
}

// The door

// Either half may come first; the second one brings the dominoes.
Script rm_entrypointext::use_vostrorder(string half) {
  co_await Play("anm_templeexitext_use_order" + half, "use_order" + half);
  if (cmn.IsEventDone(half == "1" ? "use_vostrorderext2" : "use_vostrorderext1"))
    co_await FadeInBoard(dominoes_, BOARD, "zz_templeexitext");
}

bool rm_entrypointext::DominoesWait() const {
  return ld.CheckRequirements(BOTH_HALVES) && !cmn.IsEventDone("win_templeexitext");
}

Script rm_entrypointext::win_templeexitext() {
  co_await Fade(BOARD, 0, BOARD_FADE);
  co_await Play("anm_templeexitext_glow", "glow");
}
