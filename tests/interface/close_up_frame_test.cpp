/*
 * Opens a close-up and leaves it by several parts of its frame, then checks that two locks hold
 * off clicks independently.
 */
#include "tests/interface/widgets.h"

TEST_F(Widgets, TheFrameFollowsTheCloseUpAndLeadsBack) {
  Add({"int_frame_subroom"});
  level.cmn.SubscribeEvents();
  LayPlace("rm_shore");
  scene.Create("zz_boat", Kind::Group, {.width = 600, .height = 400});
  level.subroom.Define("zz_boat");
  Enter("rm_shore");

  for (const char* way_back :
       {"obj_int_frame_subroom_top", "obj_int_frame_subroom_button", "obj_int_frame_subroom_left"}) {
    Open("zz_boat");
    // The frame's ground reaches 5 beyond the 600 by 400 close-up on each side.
    EXPECT_EQ(Look("grd_int_frame_subroom").InputRect(), engine::Centred(610, 410));
    EXPECT_EQ(scene.OnScreen("obj_int_frame_subroom_right").x, 512 + 300);
    EXPECT_TRUE(Click(way_back));
    Pass(0.1);
    // The first click has begun the closing, and a second must not start it again.
    EXPECT_FALSE(Click(way_back)) << "on its way out";
    Pass(1);
    EXPECT_EQ(level.cmn.GetCurrentSubRoom(), "") << way_back;
    EXPECT_FALSE(Look("int_frame_subroom").active);
  }
}

TEST_F(Widgets, LocksKeepClicksAwayEachByItself) {
  Add({"int_lock", "int_button_map"});
  ld.LockRm(1);
  ld.LockCustom("noteanim", 1);
  EXPECT_FALSE(Click("obj_int_button_map"));
  ld.LockRm(0);
  // One lock is released, the other still holds.
  EXPECT_FALSE(Click("obj_int_button_map"));
  ld.LockCustom("noteanim", 0);
  EXPECT_TRUE(Click("obj_int_button_map"));
}
