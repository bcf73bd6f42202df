/*
 * Tries the tabs that switch between the inventory and the task bar, and the large view of an
 * item. Positions are read after the time a slide needs. A larger y lies lower on the screen, and
 * only the bar in front takes clicks.
 */
#include "game/interface/dormant/int_deploy_inv.h"
#include "game/interface/dormant/int_taskheader.h"
#include "tests/interface/bars.h"

using DormantBarsTest = BarsTest;

TEST_F(DormantBarsTest, TabsSayWhetherTheTasksOrTheInventoryLieInFront) {
  Add({int_taskheader::NAME});
  interface.InventoryAutoHideSet(false, true);
  Carry({"inv_key"});
  Thing("spr_test_aaa", {200, 300});
  interface.TaskPanelShow({{.name = "aaa", .count = 2}}, "test");
  Pass(1.3);
  // Tucked away behind the tasks, whose bar stands higher at 661.
  EXPECT_EQ(Look("int_inventory_impl").y, 713);
  EXPECT_EQ(Look("int_taskpanel_impl").y, 661);
  EXPECT_FALSE(Look("int_inventory").input);

  EXPECT_TRUE(Click("obj_int_taskheader_inventory"));
  EXPECT_TRUE(Look("int_inventory").input);
  EXPECT_GT(Look("int_inventory").z, Look("int_taskpanel").z);
  interface.TaskPanelTaskComplete("test", "aaa", "spr_test_aaa");  // a find brings the tasks back
  // Checked before any time passes: the switch itself is immediate.
  EXPECT_FALSE(Look("int_inventory").input);
  Pass(1);

  interface.TaskPanelHide();
  Pass(1.3);
  // With the tasks gone it hides below, yet takes input again, so that the pointer can call it
  // back.
  EXPECT_EQ(Look("int_inventory_impl").y, 803);
  EXPECT_TRUE(Look("int_inventory").input);

  scene.MovePointer(scene.OnScreen("spr_int_inventory_header"));
  Pass(0.7);
  EXPECT_EQ(Look("int_inventory_impl").y, 714) << "it opens again, under the pointer";
}

TEST_F(Widgets, TheTaskHeaderMayBeAddedBeforeTheBars) {
  // The header comes first here, so it cannot count on finding either bar when it is added.
  Add({int_taskheader::NAME, int_inventory::NAME, int_taskpanel::NAME});
  interface.TaskPanelShow({{.name = "aaa"}}, "test");
  Pass(1.3);
  EXPECT_EQ(Look("int_inventory_impl").y, 713);
  EXPECT_EQ(Look("int_taskpanel_impl").y, 661);
  EXPECT_EQ(Look("int_inventory").alpha, 1);
  EXPECT_EQ(Look(int_taskheader::NAME).z, 1) << "the first widget, added without a layer";
}

TEST_F(DormantBarsTest, ALargePictureOfAnItemComesAndGoes) {
  Add({int_deploy_inv::NAME});
  scene.Create("deploy_wallet", Kind::Picture);
  auto* view = interface.Added<int_deploy_inv>();
  view->Show("wallet");
  Pass(1.1);
  EXPECT_TRUE(Look("deploy_wallet").input);
  EXPECT_EQ(profile.deploy_show_obj, "deploy_wallet");
  EXPECT_TRUE(interface.GetIntShown());  // one step back
  Pass(1.1);
  view->Show("wallet");
  Pass(1.1);
  EXPECT_TRUE(Click("spr_int_deploy_inv_close"));
  Pass(1.1);
  EXPECT_EQ(view->GetState(), Widget::HIDDEN);
  // Closing hands the picture back: it has no parent, just as when it was created.
  EXPECT_EQ(scene.ParentOf("deploy_wallet"), "");
}
