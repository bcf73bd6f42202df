#include "tests/play/puzzles.h"

namespace {

const PuzzleCase CHEST{.name = "chestext",
                       .room = "behindsceneext",
                       .close_up = "chestext",
                       .solution = Clicks("spr_chestext_a_", {"1", "2", "3", "4", "5", "2", "6", "3", "5", "6", "1"}),
                       .half_way = 5,
                       .zone = "gfx_chestext_win_chestext_zone"};

class CircusDistrict : public testing::Test {
 protected:
  void Before(const string& event, const string& room) {
    player.EnterBefore(event, room);
    Arrive();
  }
  void Reload() {
    player.Reload();
    Arrive();
  }
  void Arrive() {
    player.Wait(1);
    player.ClickAwayTalks();
  }
  void Click(const string& object) {
    player.Click(object);
    player.Wait(2);
  }
  void Use(const string& item, const string& place) {
    player.game->level->interface.InventoryShowObject("inv_" + item);
    player.Wait(2);
    player.Drag("inv_" + item, "gfx_" + place + "_" + item + "_zone");
    player.Wait(3);
  }
  void Find(const vector<string>& ids) {
    for (const string& id : ids) Click("spr_stashext_" + id);
  }
  void TearDown() override { EXPECT_THAT(player.Faults(), testing::IsEmpty()); }

  Follower player;
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(BehindTheScenes, PuzzlesByHand, testing::Values(CHEST), PuzzleName);

TEST_F(CircusDistrict, TheChestOpensWithItsRightHalfSetFirst) {
  Before("use_amulettoolsext1", "rm_avenueext");
  Click("gzz_avenueext_toolsboxext");
  Use("amulettoolsext2", "toolsboxext");
  EXPECT_FALSE(player.CanReach("gfx_toolsboxext_keyfireflyext"));
  Reload();
  Click("gzz_avenueext_toolsboxext");
  EXPECT_TRUE(player.engine->scene.IsShown("spr_toolsboxext_amuletpart2"));
  Use("amulettoolsext1", "toolsboxext");
  EXPECT_TRUE(player.CanReach("gfx_toolsboxext_keyfireflyext"));
  EXPECT_TRUE(player.CanReach("gfx_toolsboxext_metalcableext"));
}

TEST_F(CircusDistrict, TheGateRisesWithTheSpringFittedLast) {
  Before("use_springext", "rm_avenueext");
  Click("gzz_avenueext_squareentranceext");
  Click("gfx_squareentranceext_clk_ringext_zone");
  Use("metalcableext", "squareentranceext");
  EXPECT_FALSE(player.Look("grm_avenueext_circussquareext").visible);
  Use("springext", "squareentranceext");
  EXPECT_TRUE(player.WaitToReach("grm_avenueext_circussquareext"));
  EXPECT_EQ(player.Look("anm_avenueext_anm_door").player.function, "open_door");
}

TEST_F(CircusDistrict, WhatLiesUnderTheBrushOrTheBeesCannotBeTakenYet) {
  Before("get_brushext", "rm_circussquareext");
  Click("gzz_circussquareext_treeintabext");
  EXPECT_FALSE(player.CanReach("gfx_treeintabext_crowbarext"));
  EXPECT_FALSE(player.CanReach("gfx_treeintabext_ropeladderext"));
}

TEST_F(CircusDistrict, ThePhoenixFliesOnAfterAnAttackAndIsGoneFromTheSkyOnceCaged) {
  Before("use_coalext", "rm_circussquareext");
  Click("obj_circussquareext_clk_phoenix_zone");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Look("vid_circussquareext_vid_staticfly_28").alpha, 1);

  Click("gzz_circussquareext_cellext");
  Use("coalext", "cellext");
  EXPECT_TRUE(player.WaitToReach("grm_circussquareext_poorquarterext"));
  Reload();
  EXPECT_TRUE(player.engine->scene.IsShown("vid_circussquareext_vid_staticcage_99"));
  EXPECT_FALSE(player.engine->scene.Exists("vid_circussquareext_vid_staticfly_28"));
}

TEST_F(CircusDistrict, ALineThatRunsIntoADeadEndIsBegunAnew) {
  Before("win_chestext", "rm_behindsceneext");
  Click("gzz_behindsceneext_chestext");
  Click("gfx_chestext_win_chestext_zone");
  for (const char* node : {"1", "2", "6", "1"}) Click(string("spr_chestext_a_") + node);
  for (int node = 1; node <= 6; ++node) EXPECT_FALSE(player.CanReach("spr_chestext_a_" + std::to_string(node)));

  player.game->level->ld.PuzzleModule()->Reset();
  EXPECT_TRUE(player.WaitForQuiet());
  for (const PuzzleMove& move : CHEST.solution) Click(move.piece);
  player.Wait(4);
  EXPECT_TRUE(player.IsDone("win_chestext"));
}

TEST_F(CircusDistrict, TheFindListIsKeptOverALoadAndItsPrizeComesOutOfTheBox) {
  Before("win_stashext", "rm_behindsceneext");
  Click("gzz_behindsceneext_stashext");
  Find({"fff", "aaa", "ccc"});
  Reload();
  Click("gzz_behindsceneext_stashext");
  EXPECT_FALSE(player.CanReach("spr_stashext_aaa"));
  EXPECT_NE(player.Look("txt_stashext_task_1").colour, player.Look("txt_stashext_task_2").colour);
  Find({"bbb", "ddd", "eee"});
  EXPECT_TRUE(player.IsDone("win_stashext"));
  EXPECT_TRUE(player.engine->scene.IsShown("spr_stashext_keyhorseext"));

  Click("obj_int_dialog_ho_button");
  EXPECT_FALSE(player.engine->scene.IsShown("spr_stashext_keyhorseext"));
  EXPECT_TRUE(player.engine->scene.IsShown("inv_keyhorseext"));
  EXPECT_FALSE(player.Look("gzz_behindsceneext_stashext").input);
}

TEST_F(CircusDistrict, ADamagedFindListStartsAnew) {
  Before("win_stashext", "rm_behindsceneext");
  for (const char* damaged : {R"([1])", R"({"lvl": 2, "find": {"aaa": true}})", R"({"lvl": 1, "find": 7})",
                              R"({"lvl": 1, "find": {"aaa": true, "bbb": true, "ccc": true,
                                                     "ddd": true, "eee": true, "fff": true}})"}) {
    player.game->level->cmn.Record("win_stashext")->state = damaged;
    Reload();
    Click("gzz_behindsceneext_stashext");
    EXPECT_TRUE(player.CanReach("spr_stashext_aaa")) << damaged;
  }
}
