// Philip's study: the cipher wheels in his chest.
#include "tests/play/puzzles.h"

namespace {

// The second wheel is right from the start, and goes round once.
const PuzzleCase CIPHER{
    .name = "recruitcipher",
    .room = "housephilip",
    .close_up = "militarychest",
    .solution = Clicks("obj_militarychest_numbercrop_", {"2", "1", "1", "1", "3", "2", "2", "2", "2"}),
    .half_way = 3,
    .event = "clk_recruitcipher",
    .is_saved = false};

}  // namespace

INSTANTIATE_TEST_SUITE_P(HousePhilip, PuzzlesByHand, testing::Values(CIPHER), PuzzleName);

TEST(HousePhilip, TheDiarysButtonsKeepToTheLeftEdgeWhenTheScreenChangesItsWidth) {
  Player player;
  player.EnterBefore("win_philipdiary", "rm_housephilip");
  player.game->level->cmn.GotoRoom("mg_philipdiary");
  player.Wait(2);
  for (const bool wide : {false, true, false}) {
    player.engine->settings.wide_screen = wide;
    player.engine->ApplySettings();
    player.Wait(0.1);
    EXPECT_EQ(player.engine->scene.OnScreen("obj_int_button_reset").x, 68 - player.engine->device.WideMargin());
  }
}

TEST(HousePhilip, TheOpenCabinetIsSearchedFromItsCloseUpAndShutAfterwards) {
  Player player;
  player.EnterBefore("opn_collectionho", "rm_housephilip");
  player.game->profile.Current().events["get_briefcase"].done = false;  // else the close-up is finished
  player.Reload();
  ASSERT_TRUE(player.WaitToReach("gzz_housephilip_collection"));
  player.Click("gzz_housephilip_collection");
  ASSERT_TRUE(player.WaitToReach("gfx_collection_search_zone"));
  player.Click("gfx_collection_search_zone");
  player.Wait(3);
  EXPECT_EQ(player.Room(), "ho_collectionho");

  player.game->level->cmn.SetEventDone("win_collectionho");
  player.game->level->cmn.CallEventHandler("win_collectionho");
  player.game->level->cmn.GotoRoom("rm_housephilip");
  player.Wait(3);
  EXPECT_EQ(player.Look("anm_collection_anm").player.function, "searched");
  EXPECT_FALSE(player.engine->scene.Exists("gfx_collection_search_zone"));
}
