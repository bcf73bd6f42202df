#include "game/levels/level/rm_avenue/rm_avenue.h"

#include "game/shared/level.h"

namespace {

constexpr const char *SIGN = "anm_avenue_anm_sign", *BIRD = "anm_avenue_anm_bird";
constexpr const char* RATS_FAR = "aud_rats_loc_avenue";
constexpr const char* RATS_NEAR = "aud_rats_zz_avenue";
constexpr const char* MICE = "anm_lattice_anm_mouse";
constexpr const char *MOUSE1 = "anm_lattice_anm_mouse1", *MOUSE2 = "anm_lattice_anm_mouse2",
                     *MOUSE3 = "anm_lattice_anm_mouse3";
constexpr const char* SQUEAK = "aud_touch_rats_avenue";
constexpr const char* DUST = "anm_lattice_anm_static";
constexpr const char* RODS_WAIT = "gfx_lattice_rods_wait_zone";  // answers for the rods until the key is taken
constexpr double MICE_FADE = 0.5, LOCK_FADE = 0.5;
constexpr double SHAWL_ON_TOP = 32;  // layer

}  // namespace

rm_avenue::rm_avenue(Level& l)
    : RoomModule(l, "rm_avenue"), emblems_(l, [this] { Do("win_circus"); }), rods_(l, [this] { Do("win_rods"); }) {}

void rm_avenue::Story() {
  CloseUp("zz_lattice", {.PreOpen = [this] { OpenLattice(); },
                         .PreClose = [this] { CloseLattice(); },
                         .Close = [this] { Pose(DUST, "static"); }});
  CloseUp("zz_circusgate", {.PreOpen = [this] { emblems_.Load(); }});
  CloseUp("zz_zerokilometer");
  CloseUp("zz_artshop");
  ld.NoteInit("spr_artshop_note", "spr_artshop_note_big", "clk_note_afisha");

  In();
  FirstVisit();
  CutScene("anmshadows", {.video = "vid_avenue_vid_shadows",
                          .sound = "aud_shadows",
                          .voice = "aud_shadows_voc",
                          .theme = "aud_danger_moment2_mus"})
      .Remarks()
      .Removes({"spr_avenue_character"})
      .Enables({"gzz_avenue_lattice", "gzz_avenue_circusgate", "gzz_avenue_zerokilometer", "gzz_avenue_artshop"});
  Set(SIGN, {.press = [this] { SignSwings(); }});
  Set(BIRD, {.press = [this] { BirdFliesOff(); }});
  ArtShop();
  ZeroKilometer();
  CircusGate();
  Lattice();
}

Script rm_avenue::SignSwings() {
  Set(SIGN, {.input = false});
  co_await Play(SIGN, "click_sign");
  Set(SIGN, {.input = true});
}

void rm_avenue::BirdFliesOff() {
  Set(BIRD, {.input = false});
  Play(BIRD, "click_bird");
}

void rm_avenue::ArtShop() {
  In("zz_artshop");
  Idle("banknote", "aud_touch_small_plastic", "anm_artshop_anm_money", "idle_money1");
  Idle("palette", "aud_touch_medium_door", "anm_artshop_anm_palette", "idle_palette1");
  const vector<string> before_palette{"get_bluntpencil", "get_circussymbol1"};
  PickUp("bluntpencil")
      .Opens()
      .Removes({"spr_avenue_artloveka_pencil"})
      .Needs(before_palette)
      .Enables({"gfx_artshop_palette_zone"});
  PickUp("circussymbol1")
      .PartOf("circussymbol")
      .Removes({"spr_avenue_artloveka_badge"})
      .Needs(before_palette)
      .Enables({"gfx_artshop_palette_zone"});
  Use("banknote")
      .Plays("anm_artshop_anm_money", "use_money")
      .Plays("anm_artshop_anm_money", "click")
      .RemovesFirst({"spr_avenue_art_inmachine"})
      .Shows({"spr_avenue_art_machine"})
      .Enables({"spr_artshop_circussymbol3"});
  PickUp("circussymbol3")
      .PartOf("circussymbol")
      .RemovesFirst({"spr_avenue_art_machine"})
      .Leaves("anm_artshop_anm_money", "end_money", 0);
  Use("palette")
      .Plays("anm_artshop_anm_palette", "use_palette")
      .Leaves("anm_artshop_anm_palette", "end_palette1", 0)
      .Removes({"spr_avenue_artloveka_artloveka_suitcasecl"})
      .Shows({"spr_artshop_case_open_tr1", "spr_avenue_artloveka_wire", "spr_avenue_artloveka_suitcaseop",
              "spr_avenue_artloveka_trash", "spr_avenue_bicyclespoke"})
      .Enables({"spr_artshop_bicyclespoke", "spr_artshop_wire"});
  PickUp("bicyclespoke");
  PickUp("wire").Removes({"spr_avenue_artloveka_wire"});
}

void rm_avenue::ZeroKilometer() {
  In("zz_zerokilometer");
  Idle("arrow", "aud_touch_small_stone", "anm_zerokilometer_anm_arrow", "idle_arrow1");
  Idle("cockwing", "aud_touch_very_small_metal", "anm_zerokilometer_anm_wing", "idle_wing1");
  PickUp("lily").Removes({"spr_avenue_zerokil_lilly"});
  Use("arrow")
      .Plays("anm_zerokilometer_anm_arrow", "use_arrow")
      .Leaves("anm_zerokilometer_anm_arrow", "end_arrow1", 0)
      .Removes({"spr_zerokilometer_grille", "spr_avenue_zerokil_clcup"})
      .Shows({"spr_avenue_zerokil_opcup"})
      .Frees({"spr_zerokilometer_button"});
  PickUp("button").Removes({"spr_avenue_zerokil_button"});
  Use("cockwing")
      .Plays("anm_zerokilometer_anm_wing", "use_wing")
      .Removes({"spr_avenue_zerokil_clcup2"})
      .Shows({"spr_avenue_zerokil_wing", "spr_avenue_zerokil_opcup1"})
      .Enables({"spr_zerokilometer_wheel2"});
  PickUp("wheel2").Leaves("anm_zerokilometer_anm_wing", "end_wing1", 0).Removes({"spr_avenue_zerokil_wheel"});
}

void rm_avenue::CircusGate() {
  In("zz_circusgate");
  Idle("hexagonkey", "aud_touch_small_metal", "anm_circusgate_anm_cover", "idle_cover");
  Idle("circussymbol", "aud_touch_very_small_metal", "anm_circusgate_anm_amulet");
  PickUp("colorpuzzle2").PartOf("colorpuzzle").Removes({"spr_avenue_cirgates_tr1"});
  Use("hexagonkey")
      .Uncovers({"spr_circusgate_collfigure2", "spr_circusgate_collfigure2_sh"})
      .Plays([this] { return use_hexagonkey(); })
      .Removes({"anm_circusgate_anm_cover", "spr_avenue_cirgates_cover"})
      .Enables({"spr_circusgate_collfigure2"});
  PickUp("collfigure2").Removes({"spr_avenue_cirgates_tr2"});
  Use("circussymbol")
      .Plays("anm_circusgate_anm_amulet", "use_amulet3")
      .Shows({"spr_avenue_cirgates_badge", "spr_avenue_cirgates_badge1", "spr_avenue_cirgates_badge2"})
      .Enables({"gfx_circusgate_win_circus_zone"})
      .Unlocks([this] { ld.mmgZoomInit("win_circus"); })
      .Then([this] { ld.mmgZoomShow("win_circus"); });
  Win("circus")
      .Plays([this] { return win_circus(); })
      .Leaves("anm_avenue_anm_open_door", "end_door1", 0)
      .Removes({"obj_avenue_cirgates"})
      .OpensWay("grm_avenue_circussquare");
}

void rm_avenue::Lattice() {
  In("zz_lattice");
  SingleMouse(MOUSE1, "click");
  SingleMouse(MOUSE2, "click1");
  SingleMouse(MOUSE3, "click2");
  Idle("cat", SQUEAK, MOUSE1, "click", {{MOUSE2, "click1"}, {MOUSE3, "click2"}});  // last: called by name, all three
  Idle("shawl", "aud_touch_statuette", "anm_lattice_anm_shawl", "idle_shawl1");
  BindClick(RODS_WAIT, CURSOR_HAND, [this] { ld.ShowBbt("rods_wait"); });
  Use("cat")
      .Plays([this] { return use_cat(); })
      .Removes(
          {MICE, MOUSE1, MOUSE2, MOUSE3, "anm_lattice_anm_cat", "anm_avenue_anm_mouse", "anm_avenue_anm_static_mouse"})
      .Shows({"spr_avenue_lattice_tr1"})
      .Frees({"spr_lattice_hexagonkey"})
      .Remarks()
      .Then([this] {
        HearRats(RATS_NEAR, false);
        HearRats(RATS_FAR, false);
      });
  PickUp("hexagonkey")
      .Removes({"spr_avenue_lattice_tr", RODS_WAIT})
      .Frees({"obj_lattice_mmg_root", "gfx_lattice_win_rods_zone"})
      .Remarks()
      .Then([this] { ShowRods(); });
  Win("rods")
      .Refuses("hexagonkey", "key_on_rods")
      .Removes({"obj_lattice_mmg_root", "spr_avenue_lattice_tr1"})
      .Enables({"gfx_lattice_shawl_zone"});
  Use("shawl")
      .Start([this] { Set("anm_lattice_anm_shawl", {.z = SHAWL_ON_TOP}); })
      .Plays("anm_lattice_anm_shawl", "use_shawl")
      .Leaves("anm_lattice_anm_shawl", "end_shawl1", 0)
      .Enables({"spr_lattice_shardglass"})
      .Yields("get_shardglass");
  PickUp("shardglass")
      .From("anm_lattice_anm_shawl")
      .RemovesFirst({"spr_avenue_lattice_glass2"})
      .Removes({"spr_lattice_shardglass"});
}

void rm_avenue::SingleMouse(const string& mouse, const string& function) {
  Idle({.use = "cat", .sound = SQUEAK, .plays = {mouse, function}, .zone = mouse});
}

void rm_avenue::Open() {
  RoomModule::Open();
  level.OfferTutorial("tutorial_map1");
}

void rm_avenue::PreOpen() {
  RoomModule::PreOpen();
  HearRats(RATS_FAR, true);
  MiceRun("anm_avenue_anm_mouse");
}

void rm_avenue::HearRats(const string& sound, bool there) {
  if (there && !cmn.IsEventDone("use_cat"))
    ld.SoundEnvAdd(sound);
  else
    ld.SoundEnvRemove(sound);
}

// The tile that lies below the cover is taken first.
Script rm_avenue::use_hexagonkey() {
  if (!cmn.IsEventDone("get_colorpuzzle2")) Do("get_colorpuzzle2");
  co_await Play("anm_circusgate_anm_cover", "use_hexahedron");
}

Script rm_avenue::win_circus() {
  co_await Fade("obj_circusgate_win_circus_zoom", 0, LOCK_FADE);
  ld.mmgZoomReset("win_circus");
}

Script rm_avenue::use_cat() {
  for (const char* mouse : {MOUSE1, MOUSE2, MOUSE3}) Set(mouse, {.visible = false});
  Fade(MICE, 0, MICE_FADE);
  Set("anm_lattice_anm_cat", {.visible = true});
  co_await Play("anm_lattice_anm_cat", "use_cat");
}

void rm_avenue::OpenLattice() {
  Set(DUST, {.loop = true});
  Play(DUST, "static");
  MiceRun(MICE);
  HearRats(RATS_FAR, false);
  HearRats(RATS_NEAR, true);
  if (cmn.IsEventDone("get_hexagonkey") && !cmn.IsEventDone("win_rods")) ShowRods();
}

void rm_avenue::CloseLattice() {
  HearRats(RATS_NEAR, false);
  HearRats(RATS_FAR, true);
}

void rm_avenue::MiceRun(const string& mice) {
  if (cmn.IsEventDone("use_cat")) return;
  Set(mice, {.loop = true});
  Play(mice, "mouse");
}

void rm_avenue::ShowRods() {
  cmn.MiniGameShow("rods");
  rods_.Load();
}
