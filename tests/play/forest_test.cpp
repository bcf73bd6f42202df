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

TEST_F(Forest, WhatTheBarrelHidesIsSeenAsSoonAsItBreaks) {
  Before("use_mallet");
  Click("gzz_forest_barrels");
  player.Drag("inv_mallet", "gfx_barrels_mallet_zone");
  const Object& talisman = player.Look("spr_barrels_beartalisman1");
  EXPECT_FALSE(talisman.visible);
  for (int moments = 0; moments < 100 && !talisman.visible; ++moments) player.Wait(0.05);
  EXPECT_TRUE(talisman.visible);
  EXPECT_FALSE(player.IsDone("use_mallet")) << "the pieces still fall";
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

TEST_F(Forest, TheSecondPortraitWakesTheMemoryAndTheFrameOpensAfterIt) {
  Before("use_portrait2");
  OpenItem("frame");
  player.Drag("inv_portrait2", "gfx_frame_portrait2_zone");
  player.Wait(4);
  Click("obj_int_dialog_story_continue");
  EXPECT_TRUE(player.engine->scene.IsShown("vid_frame_vid_flashback_02"));

  // Who leaves meanwhile starts it again with a click on the portraits.
  player.Reload();
  player.Wait(1);
  player.ClickAwayTalks();
  OpenItem("frame");
  Click("gfx_frame_clk_portraitstory_zone");
  Click("obj_int_dialog_story_skip");
  EXPECT_TRUE(player.WaitForQuiet());
  Click("gfx_frame_helpnote");
  EXPECT_TRUE(player.IsDone("get_helpnote"));
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
