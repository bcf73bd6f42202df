// Rooms and close-ups come and go in their order, however the player hurries them.
#include "tests/play/player.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Visits : public testing::Test {
 protected:
  // The handlers are added only once the game is quiet, so the steps of entering rm_seafront
  // itself are not recorded. Each handler copies its step and place and writes an entry such as
  // "PreOpen zz_bridge".
  Visits() {
    player.EnterBefore("get_badge1", "rm_seafront");
    EXPECT_TRUE(player.WaitForQuiet());
    for (const char* place : {"rm_seafront", "rm_housemari", "zz_bridge"})
      for (const char* step : {"PreOpen", "Open", "PreClose", "Close"})
        player.game->level->ld.ZRMeventAdd(step + string("Before"), place,
                                           [=, this] { steps.push_back(step + string(" ") + place); });
  }

  Player player;
  vector<string> steps;
};

}  // namespace

TEST_F(Visits, TheCloseUpClosesBeforeTheRoomDoes) {
  auto& cmn = player.game->level->cmn;
  player.Click("gzz_seafront_bridge");
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(cmn.GetCurrentSubRoom(), "zz_bridge");
  cmn.GotoRoom("rm_housemari");
  ASSERT_TRUE(player.WaitForQuiet());
  // The room begins to close first, but its Close waits until the close-up has gone through both
  // of its steps. Only then does the next room open.
  EXPECT_THAT(steps, ElementsAre("PreOpen zz_bridge", "Open zz_bridge", "PreClose rm_seafront", "PreClose zz_bridge",
                                 "Close zz_bridge", "Close rm_seafront", "PreOpen rm_housemari", "Open rm_housemari"));
}

TEST_F(Visits, ACloseUpClosedWhileItOpensIsClosedInTheEnd) {
  player.Click("gzz_seafront_bridge");
  // Long enough for the opening to begin and too short for it to end. The close request is kept
  // until Open has run, so no step is skipped.
  player.Wait(0.1);
  player.game->level->cmn.CloseSubRoom();
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_THAT(steps, ElementsAre("PreOpen zz_bridge", "Open zz_bridge", "PreClose zz_bridge", "Close zz_bridge"));
  EXPECT_THAT(player.game->level->cmn.GetCurrentSubRoom(), IsEmpty());
}

TEST_F(Visits, AskedForTwoRoomsThePlayerEndsInTheSecond) {
  player.game->level->cmn.GotoRoom("rm_housemari");
  // The second request arrives while the first change is still running. That change is carried
  // through, with all four steps of rm_housemari, before the way back begins.
  player.Wait(0.2);
  player.game->level->cmn.GotoRoom("rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Room(), "rm_seafront");
  EXPECT_THAT(steps,
              ElementsAre("PreClose rm_seafront", "Close rm_seafront", "PreOpen rm_housemari", "Open rm_housemari",
                          "PreClose rm_housemari", "Close rm_housemari", "PreOpen rm_seafront", "Open rm_seafront"));
}

// What was done since the last room change is lost; nothing else.
TEST_F(Visits, AKilledGameGoesOnWhereItWasSaved) {
  player.Click("gzz_seafront_bridge");
  ASSERT_TRUE(player.WaitForQuiet());
  player.Click("gfx_bridge_badge1");
  player.Wait(3);
  ASSERT_TRUE(player.IsDone("get_badge1"));
  // This room change is what saves the badge. Without it the killed game would come back without
  // get_badge1.
  player.game->level->cmn.GotoRoom("rm_housemari");
  ASSERT_TRUE(player.WaitForQuiet());
  player.KillGame();
  player.Enter("level");
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Room(), "rm_housemari");
  EXPECT_TRUE(player.IsDone("get_badge1"));
  EXPECT_TRUE(player.engine->scene.Exists("hub_int_inventory_badge1"));
}

TEST_F(Visits, ADamagedSaveCostsOnlyTheNewestStep) {
  player.game->level->cmn.GotoRoom("rm_housemari");
  ASSERT_TRUE(player.WaitForQuiet());
  player.KillGame();
  // Written after the kill and before the next start, so that the running game cannot replace it.
  // The text breaks off in the middle of a string and cannot be read as JSON, so progress has to
  // come from an older save.
  player.saves.Write("profile_1.save", "{\"half a");
  player.Enter("level");
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(player.IsDone("opn_housemari"));
  EXPECT_FALSE(player.IsDone("get_badge1"));
}
