#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

namespace {
constexpr const char *POUCH = "anm_pounchext_anm", *NOTE = "spr_pounchext_note_mini";
constexpr double UNREAD_NOTE_REACH = 320;  // until it is read, a click anywhere on the pouch opens it
}  // namespace

// Two clicks open it. Its things lie under a note.
void levelext_inv::Pouch() {
  In("pounchext");
  Click("pounchext1")
      .Sounds("aud_clk_pounchext_pounchext")
      .Plays(POUCH, "click")
      .Leaves(POUCH, "click1", 0)
      .Enables({"gfx_pounchext_clk_pounchext2_zone"});
  Click("pounchext2")
      .Sounds("aud_clk_pounchext_pounchext")
      .Plays(POUCH, "click1")
      .Removes({"inv_pounchext_back"})
      .Shows({"inv_pounchext_st1", "inv_pounchext_st2", "inv_pounchext_st3", "inv_pounchext_st4", "inv_pounchext_st5"})
      .Enables({NOTE});

  Set(NOTE, {.input_rect = engine::Centred(UNREAD_NOTE_REACH, UNREAD_NOTE_REACH)});
  NoteToRead("pounchext_note", NOTE, "spr_pounchext_note")
      .At("")  // the note is its own trigger, and stays
      .Removes({"inv_pounchext_st3"})
      .Shows({"spr_pounchext_amulettoolsext1_sh", "spr_pounchext_safepartext3_sh"})
      .End([this] { Set(NOTE, {.input_rect = WHOLE}); })
      .Enables({"spr_pounchext_amulettoolsext1", "spr_pounchext_safepartext3"});
  PickUp("amulettoolsext1").Removes({"inv_pounchext_st5"});
  PickUp("safepartext3").PartOf("safepartext").Removes({"inv_pounchext_st4"});
}
