#include "game/levels/levelext/rm_headquarterext/rm_headquarterext.h"

#include "game/shared/level.h"

namespace {

const VideoTakes CERBERUS{"vid_headquarterext_vid_cerber_static_01"};
constexpr const char* CERBERUS_SNAPS = "vid_headquarterext_vid_cerber_static_02";
constexpr const char* CERBERUS_STIFFENS = "vid_headquarterext_vid_cerber_stone_128";
constexpr const char* STONE_CERBERUS = "anm_headquarterext_anm_cerber";
constexpr const char* GROWLING = "aud_rm_headquarterext_situation_env";
const StoryTime ON_GUARD{{"clk_vidheadquarterext"}, {"use_magicsprayext"}};

constexpr double CERBERUS_FADES = 0.5, DARK_KEEPER_LAUGHS_AFTER = 0.5;  // seconds

constexpr const char* SPRAY_ZONE = "gfx_headquarterext_magicsprayext_zone";
constexpr const char* SWORD = "spr_headquarterext_magicswordext";
constexpr const char* DOOR_PUZZLE = "gmg_headquarterext_basementdoormgext";

}  // namespace

rm_headquarterext::rm_headquarterext(Level& l) : SphereRoom(l, "rm_headquarterext") {}

void rm_headquarterext::Story() {
  CloseUp("zz_basementdoorext");
  CloseUp("zz_darkkeeperext");
  ld.NoteInit("spr_darkkeeperext_note_mini", "spr_darkkeeperext_note_big", "darkkeeperext_note_clk");
  ld.VidStaticInit(CERBERUS, {.place = name, .when = ON_GUARD});

  Hall();
  Desk();
  BasementDoor();
}

void rm_headquarterext::Hall() {
  In();
  FirstVisit();
  CutScene("vidheadquarterext", {.video = "vid_headquarterext_vid_dark_keeper_and_cerber",
                                 .sound = "aud_cerber",
                                 .voice = "aud_clk_vidheadquarterext_headquarterext_voc",
                                 .darkens = true,
                                 .theme = "aud_danger_moment3_mus",
                                 .on_entry = vector<string>{}})
      .Then([this] { ld.VidStaticShow(CERBERUS, CERBERUS_FADES); });
  KeeperCalls(CERBERUS).Enables({SPRAY_ZONE, "gzz_headquarterext_darkkeeperext", "gzz_headquarterext_basementdoorext"});

  BindClick(SPRAY_ZONE, CURSOR_USE, [this] { CerberusSnaps(); });
  Use("magicsprayext")
      .Plays([this] { return use_magicsprayext(); })
      .Removes({CERBERUS[0], CERBERUS_SNAPS, STONE_CERBERUS, CERBERUS_STIFFENS})
      .Shows({"gfx_headquarterext_magicswordext", "spr_headquarterext_rubble"})
      .Frees({SWORD})
      .Remarks();
  PickUp("magicswordext")
      .Live([this](const string&) { get_magicswordext(); })
      .Removes({"anm_headquarterext_anm_sword"})
      .Enables({"gfx_headquarterext_clk_viddarkkeeperext_zone"});
  CutScene("viddarkkeeperext", {.video = "vid_headquarterext_vid_dark_keeper_is_leaving",
                                .sound = "aud_dark_keeper_is_leaving",
                                .voice = "aud_dark_keeper_is_leaving_voc",
                                .darkens = true,
                                .on_entry = vector<string>{"get_magicswordext"}})
      .Remarks();
}

void rm_headquarterext::Desk() {
  In("zz_darkkeeperext");
  PickUp("screwdriverext")
      .Removes({"spr_darkkeeperext_screwdriverextsh"})
      .Enables({"gfx_darkkeeperext_metalsieveext_zone"});

  Idle("goldenhairpinext", "aud_xx_zz_darkkeeperext_stuff_cap", "anm_darkkeeperext_anm_hat", "idle_hairpin1");
  Use("goldenhairpinext")
      .Uncovers({"spr_darkkeeperext_crystalordenext", "spr_darkkeeperext_crystalordenext_sh"})
      .Plays("anm_darkkeeperext_anm_hat", "use_hairpin")
      .Removes({"spr_headquarterext_hat"})
      .Shows({"spr_headquarterext_hat_off"})
      .Enables({"spr_darkkeeperext_crystalordenext"});
  PickUp("crystalordenext");

  Idle("metalsieveext", "aud_xx_zz_darkkeeperext_corn", "anm_darkkeeperext_anm_ring", "idle_sieve1");
  Use("metalsieveext")
      .Uncovers({"spr_darkkeeperext_goldenringext", "spr_darkkeeperext_goldenringext_sh"})
      .Plays("anm_darkkeeperext_anm_ring", "use_sieve")
      .Removes({"spr_headquarterext_grain"})
      .Shows({"spr_headquarterext_goldenringext", "spr_headquarterext_grain_spilt"})
      .Enables({"spr_darkkeeperext_goldenringext"});
  PickUp("goldenringext");
}

void rm_headquarterext::BasementDoor() {
  In("zz_basementdoorext");
  Use("crystalordenext")
      .Plays("anm_basementdoorext_anm", "use_crystal")
      .Shows({"spr_headquarterext_crystalorden", "spr_headquarterext_door_lit"})
      .Enables({DOOR_PUZZLE})
      .Then([this] { cmn.GotoRoom("mg_basementdoormgext"); });

  // Its zone never takes input: the door opens only on the way back from the puzzle.
  In();
  Click("opendoorbasementest")
      .RemovesFirst({"spr_headquarterext_door_lit"})
      .Sounds("aud_rm_headquarterext_open_down_door")
      .Plays("anm_headquarterext_anm_open", "open")
      .OpensWay("grm_headquarterext_basementext")
      .Unlocks([this] { Set(DOOR_PUZZLE, {.visible = false, .input = false}); });
}

void rm_headquarterext::PreOpen() {
  SphereRoom::PreOpen();
  if (ld.IsNow({{"win_basementdoormgext"}, {"clk_opendoorbasementest"}})) Do("clk_opendoorbasementest");
}

void rm_headquarterext::Ambience() {
  const bool film_is_due =
      !cmn.IsEventDone("clk_vidheadquarterext") || ld.IsNow({{"get_magicswordext"}, {"clk_viddarkkeeperext"}});
  if (film_is_due) return;
  SphereRoom::Ambience();
  ld.SoundEnvAdd(GROWLING, ON_GUARD);
}

// The cerberus

Script rm_headquarterext::CerberusSnaps() {
  ld.ShowBbt("need_magicsprayext");
  Locked lock(ld);
  ld.VidStaticHide(CERBERUS, 0);
  Attach(CERBERUS_SNAPS, name);
  ld.SoundSfx("aud_xx_rm_headquarterext_evil_dog");
  co_await Play(CERBERUS_SNAPS);
  Detach(CERBERUS_SNAPS);
  ld.VidStaticShow(CERBERUS, 0);
}

Script rm_headquarterext::use_magicsprayext() {
  ld.SoundEnvRemove(GROWLING);
  Attach(CERBERUS_STIFFENS, name);
  ld.VidStaticHide(CERBERUS, 0);
  co_await Fade(CERBERUS_STIFFENS, 1, 0);
  ld.VidStaticDetach(CERBERUS);
  co_await Play(CERBERUS_STIFFENS);

  Set(STONE_CERBERUS, {.visible = true});
  co_await Fade(CERBERUS_STIFFENS, 0, CERBERUS_FADES);
  co_await Play(STONE_CERBERUS, "cerber_death");
}

Script rm_headquarterext::get_magicswordext() {
  Set(SWORD, {.visible = true});
  cmn.SetEventDone("get_magicswordext");
  cmn.CallEventHandler("get_magicswordext");
  {
    Locked lock(ld);
    co_await Wait(DARK_KEEPER_LAUGHS_AFTER);
  }
  Do("clk_viddarkkeeperext");
}
