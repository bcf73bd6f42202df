#include "tests/play/puzzles.h"

namespace {

// A wrong sign begins the order anew; so does loading the game.
const PuzzleCase SHUTTERS{.name = "onshutters",
                          .room = "forest",
                          .close_up = "lodge",
                          .solution = Clicks("obj_lodge_icon_", {"3", "2", "1", "2", "3", "1"}),
                          .half_way = 5,
                          .event = "clk_onshutters",
                          .is_saved = false};

class Forest : public testing::Test {
 protected:
  void Before(const string& event) {
    player.EnterBefore(event, "rm_forest");
    player.Wait(1);
    player.ClickAwayTalks();
  }
  void Click(const string& object) {
    player.Click(object);
    player.Wait(2);
  }
  void OpenItem(const string& item) {
    player.game->level->ld.ShowComplexItem(item);
    player.Wait(2);
  }

  Follower player;
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Lodge, PuzzlesByHand, testing::Values(SHUTTERS), PuzzleName);

TEST_F(Forest, AClickBesideTheSignsDoesNotOpenTheLodge) {
  Before("clk_onshutters");
  Click("gzz_forest_lodge");
  Click("gfx_lodge_clk_onshutters_zone");
  EXPECT_FALSE(player.IsDone("clk_onshutters"));
}

TEST_F(Forest, TheBagsKeyWaitsUntilThePhotographIsPutBack) {
  Before("clk_zodurirobagnote");
  OpenItem("zodurirobag");
  EXPECT_FALSE(player.CanReach("gfx_zodurirobag_goldenkey"));
  Click("gfx_zodurirobag_clk_zodurirobagnote_zone");
  EXPECT_FALSE(player.IsDone("clk_zodurirobagnote"));
  Click("spr_zodurirobag_photo_big");
  Click("gfx_zodurirobag_goldenkey");
  EXPECT_TRUE(player.IsDone("get_goldenkey"));
}
