#include "game/levels/level/rm_circussquare/rm_circussquare.h"

#include "game/shared/level.h"

using circussquare::CodeWheels;

namespace {

constexpr const char* BERNARD = "anm_circussquare_anm_bernard";
constexpr const char* CASH_BOX = "anm_cashbox_combination";
constexpr const char* BARS = "gfx_cashbox_bars_zone";  // answers for the rope until the palette is taken

Talk Welcome() {
  return {.conversation = {.name = "bernard1",
                           .dialog_character_loc = BERNARD,
                           .voc_list = {"aud_bernard_1_voc", "aud_bernard_2_voc", "aud_bernard_3_voc"}},
          .gives = "get_vostralpendant",
          .speaker = "anm_circussquare_bernard1",
          .holds_out = "give"};
}

Talk Farewell() {
  return {.conversation = {.name = "bernard2", .dialog_character_loc = BERNARD, .voc_list = {"aud_bernard_4_voc"}},
          .gives = "get_wagonkey",
          .speaker = "anm_circussquare_bernard2",
          .holds_out = "give1"};
}

}  // namespace

rm_circussquare::rm_circussquare(Level& l)
    : RoomModule(l, "rm_circussquare"), wheels_(l, [this] { Do("clk_combination"); }) {}

void rm_circussquare::Story() {
  ld.NoteInit("spr_cashbox_note_tr", "spr_cashbox_note_open", "clk_cashbox_note");
  CloseUp("zz_trailerdoor");
  CloseUp("zz_cashbox");
  CloseUp("zz_carousel");

  Square();
  Carousel();
  CashBox();
  TrailerDoor();

  SceneWon("mg_riddle").Enables({"gfx_circussquare_dlg_circussquare_bernard2_zone"});
  SceneWon("ho_onscene").Removes({"spr_circussquare_ho_tr"}).Shows({"spr_circussquare_door_open"});
}

void rm_circussquare::Square() {
  In();
  FirstVisit().Then([this] { ld.SoundTheme("aud_danger_moment1_mus"); });
  Speak("bernard1", Welcome)
      .Enables({"spr_circussquare_vostralpendant", "gfx_circussquare_firecard_zone", "gfx_circussquare_rope_zone",
                "gzz_circussquare_trailerdoor", "gzz_circussquare_cashbox", "gzz_circussquare_carousel"});
  Speak("bernard2", Farewell).Removes({BERNARD}).Enables({"spr_circussquare_wagonkey"});
  PickUp("wagonkey");
  PickUp("vostralpendant");
  Use("rope")
      .Refuses("wire", "wire_on_circussquare_rope_zone")
      .Plays("anm_circussquare_anm_rope", "rope_use")
      .Leaves("anm_circussquare_anm_rope", "rope_stand_open", 0)
      .Enables({"gho_circussquare_onscene"});
  Use("firecard")
      .Plays(BERNARD, "use_card")
      .LeavesPlaying(BERNARD, "st")
      .Enables({"gmg_circussquare_riddle"})
      .Then([this] { cmn.GotoRoom("mg_riddle"); });
}

void rm_circussquare::Carousel() {
  In("zz_carousel");
  PickUp("umbrella");
  PickUp("colorpuzzle3").PartOf("colorpuzzle");
  Idle("bicyclespoke", "", "anm_carousel_anm", "idle");
  // The clip shows the wing until it is taken.
  Use("bicyclespoke")
      .Plays("anm_carousel_anm", "cockwing_use")
      .Removes({"spr_circussquare_nut_tr"})
      .Shows({"gfx_carousel_cockwing"})
      .Frees({"spr_carousel_cockwing"});
  PickUp("cockwing").Removes({"anm_carousel_anm"}).Shows({"spr_carousel_cockwing"});
}

void rm_circussquare::CashBox() {
  In("zz_cashbox");
  PickUp("palette").Clears(BARS, "palette_first").Enables({"gfx_cashbox_umbrella_zone"});
  Use("umbrella")
      .Plays("anm_cashbox_use_umbrella", "use_umbrella")
      .Removes({"spr_circussquare_rope_behind"})
      .Shows({"spr_circussquare_rope"})
      .Enables({"spr_cashbox_rope"});
  PickUp("rope").Removes({"anm_cashbox_use_umbrella"});
  Use("button")
      .Plays("anm_cashbox_button", "button_use")
      .Shows({"spr_circussquare_machine_open", "spr_circussquare_colorpuzzle4"})
      .Enables({"spr_cashbox_colorpuzzle4"});
  PickUp("colorpuzzle4").PartOf("colorpuzzle");
  CashBoxLock();
  PickUp("firecard").Removes({"spr_cashbox_firecard_tr"});
}

void rm_circussquare::CashBoxLock() {
  wheels_.Build();
  for (const string wheel : {"1", "2"}) {
    Idle({.use = "wheel" + wheel, .remark = "need_wheel"});
    Use("wheel" + wheel)
        .Refuses(wheel == "1" ? "wheel2" : "wheel1", "wheel_in_wrong_hole")
        .Plays("anm_cashbox_wheel_use_" + wheel, "wheel_use_" + wheel)
        .Shows({wheel == "1" ? "spr_circussquare_cashbox_tr2" : "spr_circussquare_cashbox_tr1"})
        .End([this] { AssembleLock(); })
        .Needs({"use_wheel1", "use_wheel2"})
        .Enables({CodeWheels::ZONE})
        .Unlocks([this] { wheels_.OfferZoom(); })
        .Then([this] {
          if (HasBothWheels()) ld.mmgZoomShow(CodeWheels::EVENT);
        });
  }
  Click("combination")
      .Hints([this] { wheels_.Hint(); })
      .RemovesFirst({"spr_cashbox_number_1", "spr_cashbox_number_2", "spr_cashbox_number_3", "spr_cashbox_number_4",
                     "spr_cashbox_number_5"})
      .Start([this] { ld.mmgZoomReset(CodeWheels::EVENT); })
      .Sounds("aud_cashbox_win_circussquare")
      .Plays(CASH_BOX, "whell_open")
      .Shows({"spr_circussquare_cashbox_tr3", "spr_circussquare_firecard", "spr_cashbox_firecard_tr"})
      .Enables({"spr_cashbox_firecard"});
}

void rm_circussquare::TrailerDoor() {
  In("zz_trailerdoor");
  Use("wagonkey")
      .Plays("anm_trailerdoor_door", "use_wagonkey")
      .Shows({"spr_circussquare_trailerdoor_open"})
      .OpensWay("grm_circussquare_circustrailer");
}

// Bernard pays his debt as soon as he has lost.
void rm_circussquare::Open() {
  RoomModule::Open();
  if (cmn.IsEventDone("win_riddle") && !cmn.IsEventDone("dlg_circussquare_bernard2")) Do("dlg_circussquare_bernard2");
}

bool rm_circussquare::HasBothWheels() const { return ld.CheckRequirements({"use_wheel1", "use_wheel2"}); }

void rm_circussquare::AssembleLock() {
  if (!HasBothWheels()) return;
  Delete("anm_cashbox_wheel_use_1");
  Delete("anm_cashbox_wheel_use_2");
  Pose(CASH_BOX, "whell_open");
}
