#include "game/levels/levelext/rm_basementext/rm_basementext.h"

#include "game/shared/level.h"

namespace {

constexpr const char* FIRE_CRACKLES = "aud_zz_fireplaceext_env";
constexpr const char* GRATE = "anm_fireplaceext_anm_fireiron";
constexpr double OVER_THE_HEARTH = 29;  // the grate's layer while it is raked
constexpr const char* CODE_ZONE = "gfx_fireplaceext_clk_fireplaceext_zone";
constexpr const char* AMULET_BOX = "anm_candlesticksext_anm_amulet";
constexpr const char* RAKE_ZONE = "gfx_skullsext_rakeext_zone";

}  // namespace

rm_basementext::rm_basementext(Level& l)
    : RoomModule(l, "rm_basementext"), code_lock_(l, [this] { Do("clk_fireplaceext"); }) {}

void rm_basementext::Init() {
  RoomModule::Init();
  code_lock_.Init();
  BindClick(CODE_ZONE, CURSOR_DEFAULT, {});  // only the code opens the door
}

void rm_basementext::Story() {
  CloseUp("zz_skullsext");
  CloseUp("zz_tableext");
  CloseUp("zz_candlesticksext");
  CloseUp("zz_fireplaceext", {.PreOpen = [this] { ld.SoundEnvAdd(FIRE_CRACKLES); },
                              .PreClose = [this] { ld.SoundEnvRemove(FIRE_CRACKLES); }});

  In();
  FirstVisit();
  Fireplace();
  Candlesticks();
  Table();
  Skulls();
  SceneWon("ho_alchemyext");
}

void rm_basementext::Fireplace() {
  In("zz_fireplaceext");
  PickUp("parchmentext").Opens();
  PickUp("sprayext").Opens();

  Idle("rakeext", "aud_xx_zz_fireplaceext_sieve", GRATE, "idle_fireiron");
  Use("rakeext")
      .Start([this] { Set(GRATE, {.z = OVER_THE_HEARTH}); })
      .Plays(GRATE, "use_fireiron")
      .Removes({GRATE, "spr_basementext_metalsieveext_tr"})
      .Shows({"spr_fireplaceext_metalsieveext_sh", "spr_fireplaceext_lattice1", "spr_basementext_lattice1",
              "spr_basementext_metalsieveext"})
      .Enables({"spr_fireplaceext_metalsieveext"});
  PickUp("metalsieveext");

  Idle("ordenrecordsext", "aud_xx_zz_fireplaceext_clocks", "anm_fireplaceext_anm_ordenrecords", "idle_door");
  Use("ordenrecordsext")
      .Clears("gfx_fireplaceext_signs_zone", "need_ordenrecordsext")
      .Sounds("aud_zz_fireplaceext_use_scroll_mmg")
      .Plays("anm_fireplaceext_anm_ordenrecords", "use_ordenrecords")
      .Shows({"spr_basementext_ordenrecords"})
      .End([this] { Set(basementext::CodeLock::BUTTONS, {.input = true}); })
      .Enables({CODE_ZONE})
      .Then([this] {
        cmn.SetEventDone("clk_fireplaceext");  // a game that ends during the code finds the door open
        code_lock_.EnterCode();
      });
  Click("fireplaceext")
      .Hints([this] { code_lock_.HintAtNextSymbol(); })
      .Start([this] { code_lock_.HideSymbols(); })
      .Sounds("aud_mmg_zz_fireplaceext_win")
      .Plays("anm_fireplaceext_anm_door", "open_door")
      .Removes({"spr_basementext_door"})
      .Shows({"spr_basementext_door_open", "spr_fireplaceext_photopartext3_sh"})
      .End([this] { code_lock_.LeaveOpen(); })
      .Enables({"spr_fireplaceext_photopartext3"});
  PickUp("photopartext3").PartOf("photopartext");
}

void rm_basementext::Candlesticks() {
  In("zz_candlesticksext");
  PickUp("photopartext1").PartOf("photopartext").Enables({"gfx_candlesticksext_twofeathersext_zone"});

  Idle("twofeathersext", "aud_xx_zz_candlesticksext_up_cell", "anm_candlesticksext_anm_feather", "idle_click");
  Use("twofeathersext")
      .Uncovers({"spr_candlesticksext_inkext"})
      .Plays("anm_candlesticksext_anm_feather", "use_twofeathers2")
      .Removes({"spr_basementext_upper_cover"})
      .Shows({"spr_basementext_open_cover"})
      .Enables({"spr_candlesticksext_inkext"});
  PickUp("inkext");

  // The pictures are counted from the other side.
  const AmuletHalf first{"amuletfireext1", "use_amuletfire", "spr_candlesticksext_amuletfire2",
                         "spr_basementext_amuletfire2"};
  const AmuletHalf second{"amuletfireext2", "use_amuletfire2", "spr_candlesticksext_amuletfire1",
                          "spr_basementext_amuletfire1"};
  AmuletSocket(first, second);
  AmuletSocket(second, first);
  PickUp("tippartext2");
}

// Either half may come first; the second one opens the box.
void rm_basementext::AmuletSocket(const AmuletHalf& half, const AmuletHalf& other) {
  Use(half.item)
      .Uncovers({half.in_socket})
      .Sounds("aud_use_amuletfire1ext_basementext")
      .Plays(AMULET_BOX, half.clip)
      .Plays([this, other] { return OpenAmuletBox("use_" + other.item); })
      .End([this, half, other] { LeaveAmuletBox(half, other); })
      .Needs({"use_amuletfireext1", "use_amuletfireext2"})
      .Enables({"spr_candlesticksext_tippartext2"});
  BindClick(Row("use_" + half.item).trigger, CURSOR_USE, [this] { RattleAmuletBox(); });
}

Script rm_basementext::OpenAmuletBox(string other_use) {
  if (!cmn.IsEventDone(other_use)) co_return;
  ld.SoundSfx("aud_zz_candlesticksext_open_down_cell");
  Set("spr_candlesticksext_tippartext2", {.visible = true});
  co_await Play(AMULET_BOX, "open_box");
}

void rm_basementext::LeaveAmuletBox(const AmuletHalf& half, const AmuletHalf& other) {
  if (!cmn.IsEventDone("use_" + other.item)) {
    Pose(AMULET_BOX, other.clip);
    Set(half.in_room, {.visible = true});
    return;
  }
  Pose(AMULET_BOX, "open_box", LAST_FRAME);
  for (const string& shut : {string("spr_basementext_cover"), half.in_room, other.in_room}) Delete(shut);
  Set("spr_basementext_box_open", {.visible = true});
}

Script rm_basementext::RattleAmuletBox() {
  ld.ShowBbt(cmn.IsEventDone("use_amuletfireext2") ? "need_amuletfireext1" : "need_amuletfireext2");
  Locked lock(ld);
  ld.SoundSfx("aud_xx_zz_candlesticksext_down_cell");
  co_await Play(AMULET_BOX, "idle_click1");
}

void rm_basementext::Table() {
  In("zz_tableext");
  PickUp("woodenpaternext");

  Use("inkext")
      .Uncovers({"spr_tableext_tippartext1_tr", "spr_tableext_tippartext1", "spr_tableext_tippartext1_sh"})
      .Plays("anm_tableext_anm_ink", "use_ink")
      .Removes({"spr_basementext_sheet_blank"})
      .Shows({"spr_basementext_ink_spent", "spr_basementext_tippartext1"})
      .Enables({"spr_tableext_tippartext1"});
  PickUp("tippartext1").Removes({"spr_tableext_tippartext1_tr"});

  Idle("goldenringext", "aud_xx_zz_tableext_cell_table", "anm_tableext_anm_goldenring", "idle_goldenring");
  Use("goldenringext")
      .Uncovers({"spr_tableext_photopartext2", "spr_tableext_amuletfireext2"})
      .Plays("anm_tableext_anm_goldenring", "use_goldenring1")
      .Removes({"spr_basementext_boxcover"})
      .Shows({"spr_basementext_boxcover_open"})
      .Enables({"spr_tableext_photopartext2", "spr_tableext_amuletfireext2"});
  PickUp("photopartext2").PartOf("photopartext");
  PickUp("amuletfireext2");

  Idle("photopartext", "aud_xx_zz_tableext_photo", "anm_tableext_anm_photopart1", "idle_photopart1");
  Use("photopartext")
      .Plays("anm_tableext_anm_photopart1", "use_photopart1")
      .Shows({"spr_basementext_photoext"})
      .Frees({"spr_tableext_photoext"});
  PickUp("photoext").From("anm_tableext_anm_photopart1").Removes({"spr_tableext_photoext"}).Remarks();
}

void rm_basementext::Skulls() {
  In("zz_skullsext");
  PickUp("rakeext").RemovesFirst({RAKE_ZONE}).Removes({"spr_basementext_rakeext_sh"});
  BindClick(RAKE_ZONE, CURSOR_GET, [this] { Do("get_rakeext"); });

  Idle("woodenpaternext", "aud_xx_zz_skullsext_up_camod", "anm_skullsext_anm_amulet", "idle_cover");
  Use("woodenpaternext")
      .Uncovers({"spr_skullsext_amuletfireext1", "spr_skullsext_amuletfireext1_sh"})
      .Plays("anm_skullsext_anm_amulet", "use_am")
      .Removes({"spr_basementext_tr_box_closed"})
      .Shows({"spr_basementext_tr_box"})
      .Enables({"spr_skullsext_amuletfireext1"});
  PickUp("amuletfireext1");

  Idle("photoext", "aud_xx_zz_skullsext_down_camod", "anm_skullsext_anm_photo", "idle_covers");
  Use("photoext")
      .Plays("anm_skullsext_anm_photo", "use_photo")
      .Removes({"spr_basementext_tr_door_closed"})
      .Shows({"spr_basementext_tr_door_open2", "spr_basementext_tr_door_open1"})
      .Enables({"gho_basementext_alchemyext"});
}
