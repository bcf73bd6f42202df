#include "game/levels/levelext/rm_behindsceneext/rm_behindsceneext.h"

#include "game/shared/level.h"

namespace {

constexpr const char* BOARDS = "anm_stashext_anm_jimmy";
constexpr const char* BUTTON = "anm_stashext_anm_button";
constexpr const char* PROPS = "obj_stashext_ho_root";
constexpr const char* FURNACE = "anm_chestext_anm_shovel";
constexpr const char* CHEST = "anm_chestext_anm_chest";
constexpr double LOCK_FADE = 0.5;   // seconds
constexpr double COAL_SIZE = 0.42;  // of the furnace's door, as it lay behind it

}  // namespace

rm_behindsceneext::rm_behindsceneext(Level& l)
    : RoomModule(l, "rm_behindsceneext"),
      props_(l, {.place = "stashext", .prize = "keyhorseext", .listed_after = "use_ironbuttonext"}),
      lock_(l, [this] { Do("win_chestext"); }) {}

void rm_behindsceneext::Story() {
  CloseUp("zz_chestext", {.PreOpen = [this] { LoadLock(); }});
  CloseUp("zz_stashext", {.PreOpen = [this] { props_.Load(); }, .Close = [this] { props_.Close(); }});

  In();
  FirstVisit();
  PickUp("fireplacescoopext").Removes({"spr_behindsceneext_shovel_sh"});
  Stash();
  Furnace();
  Chest();
}

void rm_behindsceneext::Stash() {
  In("zz_stashext");
  Idle("crowbarext", "aud_xx_zz_stashext_wood", BOARDS, "idle_needjimmy");
  Idle("ironbuttonext", "aud_xx_zz_stashext_button", BUTTON, "idle_needbutton");
  PickUp("rodext1")
      .PartOf("rodext")
      .From("anm_stashext_anm_rodext")
      .Removes({"spr_stashext_rodext1", "spr_behindsceneext_rodext_sh"})
      .Enables({"gfx_stashext_crowbarext_zone"});
  Use("crowbarext")
      .Plays(BOARDS, "use_jimmy")
      .Leaves(BOARDS, "cap_end", 0)
      .Removes({"spr_behindsceneext_wood_cap"})
      .Shows({"spr_stashext_goldenhandext_sh", "spr_behindsceneext_wood_capopen"})
      .Enables({"spr_stashext_goldenhandext", "gfx_stashext_clk_stashbuttonext_zone"});
  PickUp("goldenhandext").Removes({"spr_behindsceneext_mask"});
  Click("stashbuttonext")
      .Sounds("aud_zz_stashext_click_broke_button")
      .Plays(BUTTON, "broke_button")
      .Removes({"spr_behindsceneext_metall_cap"})
      .Shows({"spr_behindsceneext_button_gone"})
      .Enables({"gfx_stashext_ironbuttonext_zone"});
  Use("ironbuttonext")
      .Plays(BUTTON, "use_button")
      .Removes({"spr_behindsceneext_button_gone"})
      .Shows({"spr_behindsceneext_button_new"})
      .Enables({"gfx_stashext_clk_openbuttonext_zone"});
  Click("openbuttonext")
      .Clears("gfx_stashext_shutter_zone", "shutter_has_a_button")
      .Start([this] {
        Do("get_goldenhandext");
        Set(PROPS, {.visible = true});  // they are there when the shutter rises
      })
      .Sounds("aud_use_ironbuttonext_behindsceneext_click_open")
      .Plays(BUTTON, "click_button")
      .Leaves(BUTTON, "metall_cap_end", 0)
      .Removes({"spr_behindsceneext_button_new"})
      .Shows({"spr_behindsceneext_shutter_up"})
      .Enables({PROPS})
      .Then([this] { props_.Load(); });
  props_.Tell(Win("stashext"))
      .With("keyhorseext")
      .Removes({"spr_behindsceneext_a", "spr_behindsceneext_c", "spr_behindsceneext_e"});
}

void rm_behindsceneext::Furnace() {
  In("zz_chestext");
  Click("chestroasterext")
      .Plays(FURNACE, "open_furnace")
      .Leaves(FURNACE, "use_shovel", 0)
      .Removes({"spr_behindsceneext_furnace_cap"})
      .Shows({"spr_behindsceneext_furnace_open"})
      .Enables({"gfx_chestext_fireplacescoopext_zone"});
  Use("fireplacescoopext")
      .Plays(FURNACE, "use_shovel")
      .Leaves(FURNACE, "shovel", 0)
      .Shows({"anm_chestext_anm_shovel_end"})
      .End([this] { Set(FURNACE, {.scale_x = COAL_SIZE, .scale_y = COAL_SIZE}); })
      .Frees({"spr_chestext_coalext"})
      .Yields("get_coalext");
  PickUp("coalext").From(FURNACE).Removes({"spr_chestext_coalext"});
}

void rm_behindsceneext::Chest() {
  In("zz_chestext");
  Idle("goldenhandext", "aud_xx_zz_chestext_metal_chest", CHEST, "cap_idle");
  for (const char* on_the_lid : {"numberext", "fileext"})
    PickUp(on_the_lid).Needs({"get_numberext", "get_fileext"}).Enables({"gfx_chestext_goldenhandext_zone"});
  Use("goldenhandext")
      .Sounds("aud_zz_chestext_use_golden_mask_mmg")
      .Plays(CHEST, "use_mask")
      .Removes({"spr_behindsceneext_close_chest"})
      .Shows({"spr_behindsceneext_chest_hand"})
      .Enables({"gfx_chestext_clk_goldenhandext_zone"});
  Click("goldenhandext")
      .Sounds("aud_zz_chestext_use_golden_mask_open")
      .Plays(CHEST, "use_clickmask")
      .Plays(CHEST, "open_cap")
      .Removes({"spr_behindsceneext_chest_hand"})
      .Shows({"spr_behindsceneext_chest_open"})
      .Enables({"gfx_chestext_win_chestext_zone"})
      .Unlocks([this] { ld.mmgZoomInit("win_chestext"); })
      .Then([this] {
        LoadLock();
        ld.mmgZoomShow("win_chestext");
      });
  Win("chestext")
      .Plays([this] { return win_chestext(); })
      .Leaves(CHEST, "open_mmg_end", 0)
      .Removes({"spr_behindsceneext_mmg"})
      .Shows({"spr_chestext_rodext_sh2", "spr_chestext_resinext_sh", "spr_behindsceneext_chest_lid"})
      .Enables({"spr_chestext_chiselext", "spr_chestext_rodext3"});
  PickUp("chiselext").Removes({"spr_chestext_resinext_sh"});
  PickUp("rodext3").PartOf("rodext").Removes({"spr_chestext_rodext_sh2", "spr_chestext_rodext_sh"});
}

void rm_behindsceneext::LoadLock() {
  if (cmn.IsEventDone("clk_goldenhandext") && !cmn.IsEventDone("win_chestext")) lock_.Load();
}

Script rm_behindsceneext::win_chestext() {
  Pose(CHEST, "open_mmg");
  ld.mmgZoomShow("win_chestext");
  co_await Wait(LOCK_FADE);
  ld.SoundSfx("aud_zz_chestext_open_chest_after_win");
  co_await Play(CHEST, "open_mmg");
}
