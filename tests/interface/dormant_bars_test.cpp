#include "game/interface/dormant/int_deploy_inv.h"
#include "game/interface/dormant/int_taskheader.h"
#include "tests/interface/bars.h"

using DormantBarsTest = BarsTest;

TEST_F(DormantBarsTest, TabsSayWhetherTheTasksOrTheInventoryLieInFront) {
  Add({int_taskheader::NAME});
  Carry({"inv_key"});
  Thing("spr_test_aaa", {200, 300});
  interface.TaskPanelShow({{.name = "aaa", .count = 2}}, "test");
  Pass(1.3);
  EXPECT_EQ(Look("int_inventory_impl").y, 713);
  EXPECT_EQ(Look("int_taskpanel_impl").y, 661);
  EXPECT_FALSE(Look("int_inventory").input);

  EXPECT_TRUE(Click("obj_int_taskheader_inventory"));
  EXPECT_TRUE(Look("int_inventory").input);
  EXPECT_GT(Look("int_inventory").z, Look("int_taskpanel").z);
  interface.TaskPanelTaskComplete("test", "aaa", "spr_test_aaa");  // a find brings the tasks back
  EXPECT_FALSE(Look("int_inventory").input);
  Pass(1);

  interface.TaskPanelHide();
  Pass(1.3);
  EXPECT_EQ(Look("int_inventory_impl").y, 803);
  EXPECT_TRUE(Look("int_inventory").input);
}

TEST_F(DormantBarsTest, ALargePictureOfAnItemComesAndGoes) {
  Add({int_deploy_inv::NAME});
  scene.Create("deploy_wallet", Kind::Picture);
  auto* view = interface.Added<int_deploy_inv>();
  view->Show("wallet");
  Pass(1.1);
  EXPECT_TRUE(Look("deploy_wallet").input);
  EXPECT_TRUE(Click("spr_int_deploy_inv_close"));
  Pass(1.1);
  EXPECT_EQ(view->GetState(), Widget::HIDDEN);
  EXPECT_EQ(scene.ParentOf("deploy_wallet"), "");
}
