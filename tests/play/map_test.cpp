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

TEST(JourneyByMap, TheHintsOfferDoesNotLieOverIt) {
  Player player;
  player.EnterBefore("use_lily", "rm_avenue");
  ASSERT_TRUE(player.WaitForQuiet());
  player.game->level->interface.ButtonHintReload(0);
  player.Click("obj_int_button_hint_button");
  player.Wait(1);
  ASSERT_TRUE(player.CanReach("obj_int_dialog_hint_teleport"));
  player.Click("obj_int_button_map");
  player.Wait(1);
  EXPECT_FALSE(player.Look("int_dialog_hint").visible);
}

TEST(JourneyByMap, APlaceLooksAsOneFirstSeesIt) {
  Player player;
  player.EnterBefore("get_zodurirobag", "rm_forest");
  ASSERT_TRUE(player.WaitForQuiet());
  player.Click("obj_int_button_map");
  player.Wait(1);
  EXPECT_EQ(player.Look("spr_map_impl_forest").picture, "assets/levels/level/rm_forest/miniback") << "still shut";
}
