#include "game/levels/levelext/rm_avenueext/rm_avenueext.h"

#include "game/shared/level.h"

namespace {

constexpr const char* DOOR = "anm_avenueext_anm_door";
constexpr const char* SHUT_PASSAGE = "obj_bbt_gate_zone";
constexpr const char* WINCH = "anm_squareentranceext_anm";
constexpr const char* FAR_ROPE = "spr_avenueext_squarrope";
constexpr const char* CABLE_PICTURE = "assets/levels/levelext/rm_avenueext/winch_cable";
constexpr const char* CHEST = "anm_toolsboxext_anm_chest";
constexpr double AMULET_ON_TOP = 10;  // layer

const vector<string> WINCH_MENDED{"use_springext", "use_metalcableext"};
const vector<string> SOCKETS_FILLED{"use_amulettoolsext1", "use_amulettoolsext2"};

}  // namespace

void rm_avenueext::Story() {
  for (const char* close_up : {"zz_clockext", "zz_toolsboxext", "zz_storeext", "zz_squareentranceext"})
    CloseUp(close_up);

  In();
  FirstVisit();
  CutScene("anmvillainext1", {.video = "vid_avenueext_vid_dark_keeper_goes_away_1",
                              .sound = "aud_dark_keeper_goes_away_1",
                              .darkens = true,
                              .theme = "aud_danger_moment1_mus",
                              .on_entry = vector<string>{}})
      .Enables({"gzz_avenueext_squareentranceext", "gzz_avenueext_storeext", "gzz_avenueext_toolsboxext",
                "gfx_avenueext_ropeladderext_zone"})
      .Remarks();
  Use("ropeladderext")
      .Plays("anm_avenueext_anm_stairs", "use_stairs")
      .Shows({"spr_avenueext_stairs_sh"})
      .Enables({"gzz_avenueext_clockext"});
  When("clk_vidphoenixext").Shows({"spr_avenueext_burnt_tent"});
  BindClick(SHUT_PASSAGE, CURSOR_USE, [this] { ld.ShowBbt("avenueext_gate"); });
  SquareEntrance();
  Store();
  ToolsBox();
  Clock();
}

void rm_avenueext::PreOpen() {
  RoomModule::PreOpen();
  if (ld.CheckRequirements(WINCH_MENDED)) Pose(DOOR, "open_door", LAST_FRAME);
}

void rm_avenueext::Ambience() {
  if (cmn.IsEventDone("clk_anmvillainext1")) ld.SoundEnv("aud_avenuext_env");
}

void rm_avenueext::SquareEntrance() {
  In("zz_squareentranceext");
  Idle("springext", "aud_xx_zz_squareentranceext_cell_spring", "anm_squareentranceext_anm_spring", "idle_spring1");
  Idle("metalcableext", "aud_xx_zz_squareentranceext_mech_wheel", WINCH, "idle_newrope2");
  Click("ringext")
      .Refuses("metalcableext", "cable_on_old_rope")
      .Sounds("aud_zz_squareentranceext_off_rope")
      .Plays(WINCH, "click_oldrope")
      .Leaves(WINCH, "idle_newrope2", 0)
      .Hides({FAR_ROPE})
      .Enables({"gfx_squareentranceext_metalcableext_zone"})
      .Remarks();
  PickUp("pounchext").Opens().Removes({"spr_avenueext_squarbag"}).Enables({"gfx_squareentranceext_springext_zone"});
  Use("springext")
      .Plays("anm_squareentranceext_anm_spring", "use_spring")
      .Removes({"spr_avenueext_squarcatch"})
      .Shows({"spr_avenueext_squarspring"});
  Use("metalcableext").Plays(WINCH, "use_newrope1").End([this] {
    Set(FAR_ROPE, {.visible = true, .picture = CABLE_PICTURE});
  });
  for (const string& mend : WINCH_MENDED)
    Row(mend)
        .Needs(WINCH_MENDED)
        .OpensWay("grm_avenueext_circussquareext")
        .Unlocks([this] { Delete(SHUT_PASSAGE); })
        .Then([this] { OpenDoor(); });
}

Script rm_avenueext::OpenDoor() {
  if (!ld.CheckRequirements(WINCH_MENDED)) co_return;
  Locked lock(ld);
  ld.SoundSfx("aud_rm_avenueext_open_cage");
  co_await Play(DOOR, "open_door");
}

void rm_avenueext::Store() {
  In("zz_storeext");
  Idle("keyfireflyext", "aud_xx_zz_storeext_closed_glass", "anm_storeext_anm_key", "idle_key1");
  Idle("figurinegargoyleext", "aud_xx_zz_storeext_box", "anm_storeext_anm_figurine", "idle_figurine1");
  PickUp("rustyspringext")
      .Opens()
      .RemovesFirst({"gfx_storeext_rustyspringext_zone"})
      .Removes({"spr_avenueext_storespring"})
      .Enables({"gfx_storeext_keyfireflyext_zone"});
  Use("keyfireflyext")
      .Plays("anm_storeext_anm_key", "use_key")
      .Removes({"spr_avenueext_store_showcase"})
      .Shows({"spr_avenueext_store_showcase_keyed"})
      .Enables({"gfx_storeext_clk_keyfireflyext_zone"});
  Click("keyfireflyext")
      .Start([this] { Do("get_rustyspringext"); })  // if it is still there
      .Sounds("aud_zz_storeext_click_key")
      .Plays("anm_storeext_anm_key", "click_key")
      .Removes({"spr_avenueext_store_showcase_keyed"})
      .Shows({"spr_avenueext_store_showcaseop"})
      .Frees({"spr_storeext_oilcanext"});  // seen through the glass from the start
  PickUp("oilcanext").Removes({"spr_avenueext_store_oiler"});
  Use("figurinegargoyleext")
      .Uncovers({"spr_storeext_coinext", "spr_storeext_coinext_sh"})
      .Plays("anm_storeext_anm_figurine", "use_figurine")
      .Removes({"spr_avenueext_store_clcase"})
      .Shows({"spr_storeext_coinext_sh", "spr_avenueext_store_coin", "spr_avenueext_store_opcase"})
      .Enables({"spr_storeext_coinext"});
  PickUp("coinext").Removes({"spr_avenueext_store_coin"});
}

void rm_avenueext::ToolsBox() {
  In("zz_toolsboxext");
  Idle("pliersext", "aud_xx_zz_toolsboxext_stuff_chest", "anm_toolsboxext_anm_pliers", "idle_pliers1");
  Idle("fileext", "aud_xx_zz_toolsboxext_metal_stick", "anm_toolsboxext_anm_file", "idle_file1");
  Use("pliersext")
      .Uncovers({"spr_toolsboxext_safepartext4", "spr_toolsboxext_safepartext4_sh"})
      .Plays("anm_toolsboxext_anm_pliers", "use_pliers")
      .Removes({"spr_avenueext_tboxnail", "spr_avenueext_tboxgear1"})
      .Shows({"spr_toolsboxext_safepartext4_sh", "spr_avenueext_tboxgear"})
      .Enables({"spr_toolsboxext_safepartext4"});
  PickUp("safepartext4").PartOf("safepartext").Removes({"spr_avenueext_tboxgear"});
  Socket(1, "spr_avenueext_tboxamulet1");
  Socket(2, "spr_avenueext_tboxamulet");
  Row("use_amulettoolsext2").End([this] { Set("anm_toolsboxext_anm_amulet2", {.z = AMULET_ON_TOP}); });
  PickUp("keyfireflyext").Removes({"spr_avenueext_tboxkey"});
  PickUp("metalcableext").Removes({"spr_avenueext_tboxrope"});
  Use("fileext")
      .Uncovers({"spr_toolsboxext_rodext2_sh"})
      .Plays("anm_toolsboxext_anm_file", "use_file")
      .Removes({"spr_avenueext_tboxrod"})
      .Shows({"spr_toolsboxext_rodext2_sh"})
      .Frees({"spr_toolsboxext_rodext2"})
      .Yields("get_rodext2");
  PickUp("rodext2").PartOf("rodext");
}

// The two amulets are set in either order; the second one opens the chest.
void rm_avenueext::Socket(int number, const string& trace) {
  const string n = std::to_string(number), amulet = "amulettoolsext" + n;
  Idle(amulet, "aud_xx_zz_toolsboxext_chest", CHEST, "idle_chest");
  Use(amulet)
      .Uncovers({"spr_toolsboxext_amuletpart" + n})
      .Sounds("aud_use_amulettools1ext_avenueext")
      .Plays(CHEST, "use_amulet" + n)
      .Plays([this, other = SOCKETS_FILLED[2 - number]] { return OpenChest(other); })
      .Shows({"spr_toolsboxext_amuletpart" + n, trace})
      .End([this] { ShowChestOpen(); })
      .Needs(SOCKETS_FILLED)
      .Enables({"spr_toolsboxext_keyfireflyext", "spr_toolsboxext_metalcableext"});
}

Script rm_avenueext::OpenChest(string other_socket) {
  if (!cmn.IsEventDone(other_socket)) co_return;
  for (const char* inside : {"spr_toolsboxext_keyfireflyext", "spr_toolsboxext_keyfireflyext_sh",
                             "spr_toolsboxext_metalcableext", "spr_toolsboxext_metalcableext_sh"})
    Set(inside, {.visible = true});
  ld.SoundSfx("aud_zz_toolsboxext_open_cell_after");
  co_await Play(CHEST, "open_chest");
}

void rm_avenueext::ShowChestOpen() {
  if (!ld.CheckRequirements(SOCKETS_FILLED)) return;
  Pose(CHEST, "open_chest", LAST_FRAME);
  for (const char* inside :
       {"spr_toolsboxext_keyfireflyext_sh", "spr_toolsboxext_metalcableext_sh", "spr_avenueext_tboxcheop"})
    Set(inside, {.visible = true});
  for (const char* trace : {"spr_avenueext_tboxamulet", "spr_avenueext_tboxamulet1", "spr_avenueext_tboxchecl"})
    Delete(trace);
}

void rm_avenueext::Clock() {
  In("zz_clockext");
  Idle("numberext", "aud_xx_zz_clockext_cell_down_clocks", "anm_clockext_anm_numeral", "idle_numeral1");
  Idle("clockhandsext", "aud_xx_zz_clockext_stuff_middle_clocks", "anm_clockext_anm_clockha", "idle_clockha1");
  PickUp("dragonheadext1").PartOf("dragonheadext").Removes({"spr_avenueext_clockdragon"});
  Click("clockext")
      .Uncovers({"spr_clockext_silverprintext", "spr_clockext_dragonheadext1", "spr_clockext_dragonheadext1_sh"})
      .Plays("anm_clockext_anm_chain", "click_chain")
      .Removes({"spr_avenueext_clock_bird1", "spr_avenueext_clockdoor_1"})
      .Shows({"spr_clockext_dragonheadext1_sh", "spr_avenueext_clockdragon", "spr_avenueext_clockprinting",
              "spr_avenueext_clock_bird"})
      .Enables({"spr_clockext_silverprintext", "spr_clockext_dragonheadext1"});
  PickUp("silverprintext").Removes({"spr_avenueext_clockprinting"});
  Use("numberext")
      .Uncovers({"spr_clockext_figurinegargoyleext"})
      .Plays("anm_clockext_anm_numeral", "use_numeral")
      .Removes({"spr_avenueext_clockdoor"})
      .Shows({"spr_avenueext_clocknumeral", "spr_avenueext_clockgarg"})
      .Enables({"spr_clockext_figurinegargoyleext"});
  PickUp("figurinegargoyleext").Removes({"spr_avenueext_clockgarg"});
  Use("clockhandsext")
      .Uncovers({"spr_clockext_ironbuttonext"})
      .Plays("anm_clockext_anm_clockha", "use_clockha")
      .Shows({"spr_avenueext_clockarrows", "spr_avenueext_clockspring", "spr_avenueext_clockbutton"})
      .Enables({"spr_clockext_ironbuttonext"});
  PickUp("ironbuttonext").Removes({"spr_avenueext_clockbutton"});
}
