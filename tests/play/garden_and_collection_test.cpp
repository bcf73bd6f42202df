// The rules of the two searches with containers; hidden_objects_test.cpp plays them to their rewards.
#include "tests/play/searcher.h"

namespace {

void ClickAndWait(Player& player, const string& object) {
  player.Click(object);
  EXPECT_TRUE(player.WaitForQuiet());
}

}  // namespace

TEST(Garden, TheStoreOpensOnlyWithEveryRay) {
  Searcher player("gardenho");
  EXPECT_FALSE(player.CanReach("spr_gardenho_aaa_part"));
  EXPECT_FALSE(player.CanReach("obj_gardenho_open_iii"));
  player.Drag("spr_gardenho_hhh_part_1", "gfx_gardenho_unmark_iii_zone");  // a spoon sweeps no leaves
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_FALSE(player.CanReach("obj_gardenho_open_iii"));
  for (const string task : {"hhh", "iii", "jjj"}) {
    player.Drag("spr_gardenho_" + task + "_part_1", "gfx_gardenho_unmark_" + task + "_zone");
    EXPECT_TRUE(player.WaitForQuiet());
  }
  for (char letter = 'a'; letter <= 'l'; ++letter) ClickAndWait(player, "obj_gardenho_open_" + string(3, letter));
  for (char letter = 'b'; letter <= 'l'; ++letter) ClickAndWait(player, "spr_gardenho_" + string(3, letter) + "_part");

  player.Reload();
  EXPECT_EQ(player.Look("anm_gardenho_open_iii").player.function, "iii");
  EXPECT_EQ(player.Look("spr_gardenho_bbb_puzzle").alpha, 1);
  EXPECT_FALSE(player.CanReach("obj_gardenho_open_mmm"));
  ClickAndWait(player, "spr_gardenho_aaa_part");
  EXPECT_FALSE(player.CanReach("spr_gardenho_mmm"));
  ClickAndWait(player, "obj_gardenho_open_mmm");

  player.Record().state = "damaged";
  player.Reload();
  EXPECT_FALSE(player.engine->scene.Exists("spr_gardenho_aaa_part"));
  EXPECT_FALSE(player.engine->scene.Exists("spr_gardenho_lock1"));
  EXPECT_TRUE(player.CanReach("spr_gardenho_mmm"));
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}

TEST(Collection, OnlyAPairStaysOpen) {
  Searcher player("collectionho");
  for (const string container : {"aaa_close_2", "bbb_close_1", "bbb_close_2", "bbb_close_1", "aaa_close_2"})
    ClickAndWait(player, "obj_collectionho_" + container);
  EXPECT_FALSE(player.CanReach("obj_collectionho_aaa_close_2"));

  player.Reload();
  ASSERT_EQ(player.Record().found.size(), 1U);
  EXPECT_TRUE(player.CanReach("obj_collectionho_aaa_close_2"));
  EXPECT_FALSE(player.engine->scene.Exists("spr_collectionho_bbb_1"));
  EXPECT_EQ(player.Look("txt_int_panelhopair").text.params[0], "5");
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}

TEST(Collection, TheInventoryStaysAwayWhileThePairPanelIsUp) {
  Searcher player("collectionho");
  for (const string task : {"aaa", "bbb", "ccc", "ddd", "eee", "fff"})
    for (const char* container : {"_close_1", "_close_2"}) ClickAndWait(player, "obj_collectionho_" + task + container);
  ASSERT_TRUE(player.WaitToReach("obj_int_dialog_ho_button"));
  EXPECT_EQ(player.Look("int_inventory").alpha, 0);
  ClickAndWait(player, "obj_int_dialog_ho_button");
  EXPECT_TRUE(player.WaitToReach("spr_int_inventory"));
}
