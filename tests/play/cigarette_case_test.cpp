// Reze's cigarette case: its eighteen tiles, and the story that it tells.
#include "tests/play/puzzles.h"

namespace {

// Pairs of neighbouring tiles that change places.
const vector<std::pair<int, int>> SWAPS{
    {1, 14}, {16, 1}, {18, 1},  {18, 9},  {18, 2},  {18, 3}, {18, 8}, {18, 12}, {18, 13}, {6, 13},  {17, 11}, {14, 11},
    {5, 1},  {10, 8}, {16, 8},  {17, 15}, {17, 13}, {4, 1},  {11, 8}, {9, 2},   {5, 2},   {4, 2},   {15, 13}, {9, 3},
    {5, 3},  {4, 3},  {14, 13}, {12, 6},  {10, 6},  {9, 6},  {16, 9}, {16, 10}, {11, 9},  {16, 12}, {11, 10}, {17, 16}};

vector<PuzzleMove> Solution() {
  vector<string> tiles;
  for (const auto& [one, other] : SWAPS) tiles.insert(tiles.end(), {std::to_string(one), std::to_string(other)});
  return Clicks("spr_cigarettecase_mmg_part_", tiles);
}

void OpenCase(Follower& player) {
  player.Wait(1);
  player.ClickAwayTalks();
  player.game->level->ld.ShowComplexItem("cigarettecase");
  player.Wait(2);
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(
    CigaretteCase, PuzzlesByHand,
    testing::Values(PuzzleCase{
        .name = "klodcase", .room = "cathedral", .solution = Solution(), .half_way = 30, .item = "cigarettecase"}),
    PuzzleName);

TEST(CigaretteCase, ASelectedTileLeavesOnlyItsNeighboursToClick) {
  Follower player;
  player.EnterBefore("win_klodcase", "rm_cathedral");
  OpenCase(player);
  for (const bool selected : {true, false}) {
    player.Click("spr_cigarettecase_mmg_part_4");
    player.WaitForQuiet();
    EXPECT_TRUE(player.CanReach("spr_cigarettecase_mmg_part_5"));
    EXPECT_EQ(player.CanReach("spr_cigarettecase_mmg_part_18"), !selected);
  }
}

TEST(CigaretteCase, AGameLeftDuringRezesStoryTellsItAgain) {
  Follower player;
  player.EnterBefore("clk_klodnote", "rm_cathedral");
  OpenCase(player);
  player.Click("gfx_cigarettecase_clk_klodnote_zone");
  player.Wait(6);
  ASSERT_TRUE(player.engine->scene.IsShown("vid_cigarettecase_vid_flashback_01"));
  player.Reload();

  OpenCase(player);
  EXPECT_FALSE(player.Look("anm_cathedral_anm_clode").visible);
  EXPECT_FALSE(player.CanReach("gfx_cigarettecase_stamp"));
  EXPECT_TRUE(player.FollowHintsTo("get_tobacco"));
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
