#include "game/levels/levelext/rm_forestext/rm_forestext.h"

#include "game/shared/level.h"

namespace {

constexpr const char *DOOR = "anm_headquarterdoorext_anm_headquarterdoor", *BOARD = "spr_headquarterdoorext_back_mmg";

constexpr const char *LANTERN = "anm_benchext_door", *LANTERN_AMBIENCE = "aud_zz_benchext_env";

constexpr const char* HOARD = "spr_forestext_a";  // what lies among the roots, seen from the clearing

}  // namespace

rm_forestext::rm_forestext(Level& l)
    : RoomModule(l, "rm_forestext"),
      tiles_(l, [this] { Do("win_headquarterdoorext"); }),
      list_(l, {.place = "treerootsext", .prize = "woodendiscext2", .listed_after = "use_sawext"}) {}

void rm_forestext::Story() {
  In();
  FirstVisit();
  CutScene("anmvillainext3", {.video = "vid_forestext_vid_dark_keeper_goes_away_3",
                              .sound = "aud_dark_keeper_goes_away_3",
                              .voice = "aud_clk_anmvillain3ext_forestext_voc",
                              .darkens = true,
                              .theme = "aud_danger_moment2_mus",
                              .on_entry = vector<string>{}})
      .Remarks();

  Door();
  Column();
  Bench();
  TreeRoots();
}

void rm_forestext::Ambience() {
  if (cmn.IsEventDone("clk_anmvillainext3")) RoomModule::Ambience();
}

// The door of the headquarters

void rm_forestext::Door() {
  CloseUp("zz_headquarterdoorext", GoesOnWith(tiles_, {"use_woodendiscext"}));

  In("zz_headquarterdoorext");
  PickUp("emblemswordext")
      .Removes({"spr_headquarterdoorext_emblemswordext_animtag"})
      .Enables({"gfx_headquarterdoorext_woodendiscext_zone"});
  Use("woodendiscext")
      .Plays(DOOR, "use_cast_mmg")
      .Plays([this] { return FadeInBoard(tiles_, BOARD, "zz_headquarterdoorext"); })
      .Leaves(DOOR, "open_door", 0)
      .Shows({"spr_forestext_disc_set"})
      .End([this] { LayBoard(BOARD, "zz_headquarterdoorext"); })
      .Frees({"gfx_headquarterdoorext_win_headquarterdoorext_zone"})
      .Then([this] { cmn.MiniGameShow("headquarterdoorext"); });
  Win("headquarterdoorext")
      .Plays([this] { return win_headquarterdoorext(); })
      .Leaves(DOOR, "open_door")
      .Removes({BOARD, "spr_forestext_lock1"})
      .Shows({"spr_forestext_open"})
      .OpensWay("grm_forestext_headquarterext");
}

Script rm_forestext::win_headquarterdoorext() {
  Pose(DOOR, "open_door");
  co_await Fade(BOARD, 0, BOARD_FADE);
  ld.SoundSfx("aud_zz_headquarterdoorext_win_mmg_open");
  co_await Play(DOOR, "open_door");
}

// The clearing

void rm_forestext::Column() {
  CloseUp("zz_columnext");

  In("zz_columnext");
  Use("figurinesatyrext")
      .Plays("anm_columnext_use_stately", "use_stately")
      .Removes({"spr_forestext_tr1"})
      .Shows({"spr_forestext_stately"})
      .Enables({"spr_columnext_firelesstorchext"})
      .Yields("get_firelesstorchext");
  PickUp("firelesstorchext");
  Use("sawhandext")
      .Plays("anm_columnext_saw", "use_saw_handle")
      .Removes({"spr_forestext_saw_sh"})
      .Enables({"spr_columnext_sawext"})
      .Yields("get_sawext");
  PickUp("sawext");
}

void rm_forestext::Bench() {
  CloseUp("zz_benchext", {.PreOpen = [this] { ld.SoundEnvAdd(LANTERN_AMBIENCE, {.since = {"clk_lanternopenext"}}); },
                          .PreClose = [this] { ld.SoundEnvRemove(LANTERN_AMBIENCE); }});

  In("zz_benchext");
  PickUp("bagext").Opens().Enables({"gfx_benchext_screwdriverext_zone"});
  Click("lanternopenext")
      .Refuses("firelesstorchext", "torch_on_shut_lantern")
      .Sounds("aud_zz_benchext_open_lamp")
      .Plays([this] { return clk_lanternopenext(); })
      .Leaves(LANTERN, "open_door")
      .Removes({"spr_forestext_door_close"})
      .Shows({"spr_forestext_door_open"})
      .Enables({"gfx_benchext_firelesstorchext_zone"});
  Use("firelesstorchext")
      .Plays(LANTERN, "use_firelesstorchext")
      .Leaves(LANTERN, "open_door")
      .Enables({"spr_benchext_torchext"})
      .Yields("get_torchext");
  PickUp("torchext");
  Use("screwdriverext")
      .Plays("anm_benchext_screw", "use_screw")
      .Removes({"spr_forestext_emblem_screwed"})
      .Shows({"spr_forestext_screw_holes", "spr_forestext_emblemshieldext"})
      .Enables({"spr_benchext_emblemshieldext"});
  PickUp("emblemshieldext");
}

Script rm_forestext::clk_lanternopenext() {
  ld.SoundEnvAdd(LANTERN_AMBIENCE);
  co_await Play(LANTERN, "open_door");
}

void rm_forestext::TreeRoots() {
  const auto clear_hoard = [this] {
    if (cmn.IsEventDone("win_treerootsext")) Delete(HOARD);
  };
  CloseUp("zz_treerootsext",
          {.PreOpen = [this] { list_.Load(); }, .PreClose = clear_hoard, .Close = [this] { list_.Close(); }});

  In("zz_treerootsext");
  Use("torchext")
      .Plays("anm_treerootsext_moss", "use_torch")
      .Removes({"spr_forestext_moh"})
      .Enables({"spr_treerootsext_toxicsprayext", "spr_treerootsext_sledgehammerext"});
  for (const char* tool : {"toxicsprayext", "sledgehammerext"})
    PickUp(tool).Enables({"gfx_treerootsext_sawext_zone"}).Needs({"get_toxicsprayext", "get_sledgehammerext"});
  Use("sawext")
      .Refuses("torchext", "inv_torchext_on_treerootsext_sawext_zone", "zz_treerootsext")
      .Plays("anm_treerootsext_root", "use_saw")
      .Removes({"spr_forestext_root1"})
      .Shows({HOARD})
      .Enables({"obj_treerootsext_ho_root"})
      .Then([this] { list_.Load(); });
  list_.Tell(Win("treerootsext")).PartOf("woodendiscext").Removes({HOARD});
}
