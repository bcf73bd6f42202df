#include "tests/play/player.h"

TEST(JourneyByMap, FromTheHouseToTheSeafront) {
  Player player;
  player.EnterBefore("get_badge1", "rm_housemari");
  ASSERT_TRUE(player.WaitForQuiet());
  player.Click("obj_int_button_map");
  player.Wait(0.5);
  player.Click("spr_map_impl_seafront2");
  player.Wait(3);
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Room(), "rm_seafront");
  EXPECT_FALSE(player.engine->scene.IsShown("int_map_impl"));

  player.StartGame();
  player.Enter("level");
  player.Wait(1);
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Room(), "rm_seafront");
}
