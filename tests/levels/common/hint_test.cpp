// The hint: what can be done next, and what the button points at.
#include "tests/bare_level.h"

class Hints : public BareLevel {
 protected:
  // A yard with a well and a shed, a locked street behind it.
  Hints() {
    for (const char* place : {"rm_yard", "rm_street", "zz_well", "zz_shed", "mg_lock", "inv_complex_purse"})
      LayPlace(place);
    for (const char* gate : {"gzz_yard_well", "gzz_yard_shed", "gmg_yard_lock"}) Lay(gate, "rm_yard");
    Lay("grm_yard_street", "rm_yard", false);
    level.game.room_names = {"rm_yard", "rm_street"};
    level.game.progress_names = {"tutorial_hint"};
    Done("tutorial_hint");
  }

  void Lay(const string& object, const string& under, bool open = true) { BareLevel::Lay(object, under, open); }
  vector<string> Hint() {
    ld.DeleteHintFx();
    Pass(1.1);
    ld.ButtonHint_Click(true);
    return ld.HintedNow();
  }
};

using Targets = vector<string>;

TEST_F(Hints, WhatIsNearestComesFirst) {
  Tell("get_coin",
       {.type = "get", .room = "rm_yard", .zz = "zz_well", .zz_gate = "gzz_yard_well", .get_obj = "gfx_coin"});
  Tell("clk_box",
       {.type = "click", .room = "rm_yard", .zz = "zz_shed", .zz_gate = "gzz_yard_shed", .use_place = "gfx_box"});
  Tell("win_lock",
       {.type = "win", .room = "rm_yard", .zz = "mg_lock", .zz_gate = "gmg_yard_lock", .use_place = "gfx_lock"});
  Tell("clk_cat", {.type = "click", .room = "rm_yard", .use_place = "gfx_cat"});
  Tell("get_hat", {.type = "get", .room = "rm_street", .get_obj = "gfx_hat"});
  Lay("gfx_coin", "zz_well");
  Lay("gfx_box", "zz_shed");
  Lay("gfx_lock", "mg_lock", false);
  Lay("gfx_cat", "rm_yard");
  Lay("gfx_hat", "rm_street");
  ld.SmartHint_Init();
  const auto nearest = [&] { return ld.SmartHint_GetNearestPrg_InRoom("rm_yard"); };

  EXPECT_EQ(nearest(), "clk_cat") << "the room's own goes before an earlier one in a close-up";
  scene.Set("gfx_cat", {.input = false});
  EXPECT_EQ(nearest(), "get_coin") << "then the story's order";
  scene.Set("gzz_yard_well", {.input = false});
  EXPECT_EQ(nearest(), "clk_box") << "a closed close-up does not count";
  Done("clk_box");
  EXPECT_EQ(nearest(), "win_lock") << "a scene that can be entered is still to be won";
  scene.Set("gmg_yard_lock", {.input = false});
  EXPECT_EQ(nearest(), "");

  EXPECT_EQ(ld.SmartHint_GetNearestPrg_Full("rm_yard"), "");
  scene.Set("grm_yard_street", {.input = true});
  EXPECT_EQ(ld.SmartHint_GetNearestPrg_Full("rm_yard"), "get_hat");
  EXPECT_EQ(ld.SmartHint_GetConnectedActiveNotOpenedRoom("rm_yard"), "rm_street");
  Done("opn_street");
  EXPECT_EQ(ld.SmartHint_GetConnectedActiveNotOpenedRoom("rm_yard"), "");

  EXPECT_TRUE(ld.ZzIsStarted("zz_shed"));
  EXPECT_FALSE(ld.ZzIsStarted("zz_well"));
  EXPECT_EQ(ld.SmartHint_GetZzListInRoom("rm_yard"), (Targets{"zz_well", "zz_shed"}));
  EXPECT_EQ(ld.RoomOf("mg_lock"), "rm_yard");
  EXPECT_EQ(ld.SmartHint_GetRoomParent("rm_street"), "rm_yard");
}

TEST_F(Hints, RoomsThatLeadToEachOtherAreAskedOnce) {
  LayPlace("rm_market");
  for (const auto& [from, to] : {std::pair{"yard", "street"}, {"street", "market"}, {"market", "yard"}})
    Lay(string("grm_") + from + "_" + to, string("rm_") + from);
  for (const char* room : {"rm_yard", "rm_street", "rm_market"})
    Tell(string("clk_") + room, {.type = "click", .room = room, .use_place = "gfx_none"});
  Lay("gfx_none", "rm_yard", false);
  ld.SmartHint_Init();
  EXPECT_EQ(ld.SmartHint_GetNearestPrg_Full("rm_yard"), "");
}

TEST_F(Hints, TheButtonPointsAtTheStepOrAtTheWayToIt) {
  Tell("get_coin",
       {.type = "get", .room = "rm_yard", .zz = "zz_well", .zz_gate = "gzz_yard_well", .get_obj = "spr_coin"});
  Lay("spr_coin", "zz_well");
  Lay("obj_int_frame_subroom_button", engine::INTERFACE_ROOT);
  ld.SmartHint_Init();
  level.interface.WidgetAdd("int_button_hint");
  const auto charge_used = [&] {
    const bool used = level.interface.ButtonHintGetTime() > 0;
    level.interface.ButtonHintReload(0);
    return used;
  };

  Enter("rm_yard");
  EXPECT_EQ(Hint(), Targets{"gzz_yard_well"});
  EXPECT_FALSE(charge_used());

  Open("zz_shed");
  EXPECT_EQ(Hint(), Targets{"obj_int_frame_subroom_button"});
  EXPECT_FALSE(charge_used());

  level.cmn.CloseSubRoom();
  Pass(1);
  Open("zz_well");
  EXPECT_EQ(Hint(), Targets{"spr_coin"});
  EXPECT_TRUE(charge_used());
  Lay("gfx_coin", "zz_well");
  EXPECT_EQ(Hint(), Targets{"gfx_coin"}) << "the click zone, where there is one";
  EXPECT_EQ(scene.ParentOf("obj_hint_gfx_coin"), "zz_well");
  EXPECT_TRUE(charge_used());
  Pass(4);
  EXPECT_EQ(ld.HintedNow(), Targets{});

  Enter("rm_street");
  EXPECT_EQ(Hint(), Targets{});
  EXPECT_EQ(ld.jump_offered, "get_coin");

  Done("get_coin");
  EXPECT_EQ(Hint(), Targets{});
  EXPECT_EQ(ld.jump_offered, "") << "nothing is left";
  EXPECT_FALSE(charge_used());
}

TEST_F(Hints, AClickInsideASecondOrWithoutLeaveChangesNothing) {
  Tell("clk_cat", {.type = "click", .room = "rm_yard", .use_place = "gfx_cat"});
  Lay("gfx_cat", "rm_yard");
  ld.SmartHint_Init();
  Enter("rm_yard");
  game.profile.gamemode = HARDCORE;
  EXPECT_EQ(Hint(), Targets{});
  game.profile.gamemode = CASUAL;
  ld.ButtonHint_Click(true);
  EXPECT_EQ(ld.HintedNow(), Targets{}) << "too soon";
  EXPECT_EQ(Hint(), Targets{"gfx_cat"});
}

TEST_F(Hints, InTheProvidenceModeItsButtonLeadsBackToTheGates) {
  Tell("get_coin",
       {.type = "get", .room = "rm_yard", .zz = "zz_well", .zz_gate = "gzz_yard_well", .get_obj = "gfx_coin"});
  Lay("gfx_coin", "zz_well");
  level.interface.WidgetAdd("int_button_providence");
  ld.SmartHint_Init();
  Enter("rm_yard");
  ld.StartProvidence();
  EXPECT_EQ(Hint(), Targets{"obj_int_button_providence"});
  ld.StopProvidence();
  EXPECT_EQ(Hint(), Targets{"gzz_yard_well"});
}
