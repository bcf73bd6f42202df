#include "game/levels/level/rm_cathedral/rm_cathedral.h"

#include "game/shared/level.h"

namespace {

constexpr const char* REZE = "anm_cathedral_anm_clode";
constexpr const char* PHOTOGRAPHS = "anm_cathedral_reze_photo";
constexpr const char* MECHANISM = "anm_glasshalldoor_anm_use_emblemcathedral";
constexpr double FIRST_PHOTOGRAPH_AFTER = 0.2, MECHANISM_RUNS_AFTER = 0.5;  // seconds

}  // namespace

rm_cathedral::rm_cathedral(Level& l) : RoomModule(l, "rm_cathedral"), gears_(l, [this] { Do("win_details"); }) {}

void rm_cathedral::Story() {
  CloseUp("zz_organ", {.Close = [this] { ld.SoundSfxStopAll(); }});
  CloseUp("zz_fresco");
  CloseUp("zz_confessional");
  CloseUp("zz_glasshalldoor", {.PreOpen = [this] { gears_.Load(); }});
  ld.NoteInit("spr_confessional_note", "spr_confessional_note_open", "clk_confessional_note");

  Nave();
  GlassHallDoor();
  Confessional();
  Fresco();
  Organ();

  SceneWon("ho_organho");
  When("win_klodcase").Hides({REZE, "gfx_cathedral_reze_zone"});
}

void rm_cathedral::Nave() {
  In();
  FirstVisit();
  Speak("reze1", [this] { return RezeShowsPhotographs(); })
      .Enables({"gzz_cathedral_glasshalldoor", "gzz_cathedral_confessional", "gzz_cathedral_fresco",
                "gzz_cathedral_organ", "gfx_cathedral_reze_zone"})
      .Remarks();
  Idle({.use = "reze", .remark = "reze_hums"});
  Speak("reze2", [this] { return RezeGivesCufflink(); }).Enables({"spr_cathedral_cufflink"}).Remarks();
  PickUp("cufflink");
}

void rm_cathedral::GlassHallDoor() {
  In("zz_glasshalldoor");
  Use("matches_glasshalldoor")
      .With("matches")
      .Sounds("aud_use_matches_cathedral")
      .Plays("anm_glasshalldoor_anm_use_matches", "use_matches")
      .Removes({"spr_cathedral_cobweb"})
      .Shows({"spr_cathedral_cobweb_burnt"})
      .Enables({"spr_glasshalldoor_stairspart1"});
  PickUp("stairspart1").PartOf("stairspart").Removes({"spr_glasshalldoor_stairspart_sh"});
  Use("emblemcathedral")
      .Plays(MECHANISM, "use_emblemcathedral1")
      .Shows({"spr_cathedral_door_emblem"})
      .Enables({"gfx_glasshalldoor_win_details_zone"})
      .Unlocks([this] { gears_.OfferZoom(); });
  Win("details")
      .Sounds("aud_mmg_details_win")
      .Plays([this] { return win_details(); })
      .Leaves(MECHANISM, "finish_mmg")
      .Shows({"spr_cathedral_door2"})
      .OpensWay("grm_cathedral_glasshall");
}

void rm_cathedral::Confessional() {
  In("zz_confessional");
  PickUp("cigarettecase").Opens().Removes({"spr_cathedral_cigaret_trash"});
  Use("dolly")
      .Plays("anm_confessional_dolly", "use_dolly")
      .Shows({"spr_cathedral_trash_box_op"})
      .Enables({"spr_confessional_dancerpendant"});
  PickUp("dancerpendant");
  Use("imagecathedral")
      .Plays("anm_confessional_door", "use_imagecathedral1")
      .Shows({"spr_cathedral_door"})
      .Enables({"spr_confessional_tile2", "spr_confessional_spearhead", "gfx_confessional_silverhacksaw_zone"});
  PickUp("tile2").PartOf("tile");
  PickUp("spearhead");
  Use("silverhacksaw")
      .Plays("anm_confessional_use_silverhacksaw", "use_silverhacksaw")
      .Removes({"spr_cathedral_bars"})
      .Enables({"spr_confessional_stairspart5"});
  PickUp("stairspart5").PartOf("stairspart");
}

void rm_cathedral::Fresco() {
  In("zz_fresco");
  Use("goldenkey")
      .Plays("anm_fresco_lock", "use_goldenkey")
      .Removes({"spr_cathedral_trash_lockcover", "spr_cathedral_trash_lock", "spr_glasshalldoor_tabernacle"})
      .Shows({"spr_cathedral_keyed_lockcover", "spr_glasshalldoor_tabernacle_keyed"})
      .Enables({"gfx_fresco_clk_goldenkey_zone"})
      .Remarks();
  Click("goldenkey")
      .Sounds("aud_touch_goldenkey_cathedral")
      .Plays("anm_fresco_lock", "click_goldenkey")
      .Removes({"spr_cathedral_keyed_lockcover", "spr_glasshalldoor_tabernacle_keyed"})
      .Shows({"spr_cathedral_op_lockcover", "spr_cathedral_trash_daggerhandle", "spr_cathedral_tr_portrait2",
              "spr_cathedral_tr_daggerhandle", "spr_glasshalldoor_tabernacle_open", "spr_glasshalldoor_portrait2",
              "spr_glasshalldoor_daggerhandle"})
      .Enables({"spr_fresco_daggerhandle", "spr_fresco_portrait2"});
  PickUp("portrait2").Removes({"spr_cathedral_tr_portrait2", "spr_glasshalldoor_portrait2"});
  PickUp("daggerhandle")
      .Removes({"spr_cathedral_trash_daggerhandle", "spr_cathedral_tr_daggerhandle", "spr_glasshalldoor_daggerhandle"});
  Use("frescopiece")
      .Plays("anm_fresco_use_frescopiece", "use_frescopiece")
      .Removes({"spr_cathedral_trash_cover1", "spr_glasshalldoor_plaster"})
      .Shows({"spr_cathedral_tr_op_freska", "spr_cathedral_trash_imagecathedral", "spr_glasshalldoor_plaster_open",
              "spr_glasshalldoor_imagecathedral"})
      .Enables({"spr_fresco_imagecathedral"});
  PickUp("imagecathedral").Removes({"spr_cathedral_trash_imagecathedral", "spr_glasshalldoor_imagecathedral"});
}

void rm_cathedral::Organ() {
  In("zz_organ");
  Click("breakhinge")
      .Refuses("hinge", "hinge_on_hinge_wrong")
      .Plays("anm_organ_hinge", "click_hinge")
      .Leaves("anm_organ_hinge", "idle_hinge1", 0)
      .Hides({"spr_cathedral_trash_hinge"})
      .Enables({"gfx_organ_hinge_zone"})
      .Then([this] { ld.ShowBbt("need_hinge"); });
  Use("hinge")
      .Plays("anm_organ_hinge", "use_hinge2")
      .Removes({"spr_cathedral_trash_hinge1", "spr_cathedral_trash_hinge"})
      .Enables({"spr_organ_griffinfigurine"});
  PickUp("griffinfigurine");
  for (const string pipe : {"organpipe1", "organpipe2"}) {
    Use(pipe)
        .Plays("anm_organ_" + pipe, "use_" + pipe)
        .Shows({"spr_cathedral_" + pipe + "_set"})
        .Needs({"use_organpipe1", "use_organpipe2"})
        .Enables({"gho_cathedral_organho"});
  }
}

// Reze does not wait to be asked once the emblem is found.
void rm_cathedral::Open() {
  RoomModule::Open();
  if (ld.CheckRequirements({"get_emblemcathedral"}) && !cmn.IsEventDone("dlg_cathedral_reze2"))
    Do("dlg_cathedral_reze2");
}

Talk rm_cathedral::RezeShowsPhotographs() {
  const auto show_photograph = [this](int phrase) {
    if (phrase == 1) Wait(FIRST_PHOTOGRAPH_AFTER).Then([this] { Play(PHOTOGRAPHS, "photo"); });
    if (phrase == 2) Play(PHOTOGRAPHS, "photo1");
  };
  return {.conversation = {.name = "reze1",
                           .dialog_character_loc = REZE,
                           .voc_list = {"aud_clode_1_voc", "aud_clode_2_voc"},
                           .after_phrase = show_photograph}};
}

Talk rm_cathedral::RezeGivesCufflink() const {
  return {.conversation = {.name = "reze2", .dialog_character_loc = REZE, .voc_list = {"aud_clode_3_voc"}},
          .gives = "get_cufflink",
          .speaker = "anm_cathedral_reze2",
          .holds_out = "giv1",
          .rests = "statick"};
}

Script rm_cathedral::win_details() {
  gears_.CloseZoom();
  Pose(MECHANISM, "finish_mmg");
  co_await Wait(MECHANISM_RUNS_AFTER);
  co_await Play(MECHANISM, "finish_mmg");
}
