#include "tests/play/puzzles.h"

namespace {

// It ends on another layout than the skip does: only the colours count.
const PuzzleCase PUZZLES[] = {
    {.name = "headquarterdoorext",
     .room = "forestext",
     .close_up = "headquarterdoorext",
     .solution = Clicks("spr_headquarterdoorext_part_", {"1", "9", "2", "6", "4", "5", "4", "2", "4", "8", "7", "10",
                                                         "11", "14", "12", "15", "13", "12"}),
     .half_way = 8}};

void LookAtRoots(Player& player) {
  player.Wait(2);
  player.Click("gzz_forestext_treerootsext");
  player.Wait(2);
}

void Find(Player& player, const vector<string>& things) {
  for (const string& thing : things) {
    player.Click("spr_treerootsext_" + thing);
    player.Wait(2);
  }
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(ForestExt, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST(ForestExt, TheRootsCanBeSawnOnceBothToolsAreTaken) {
  Follower player;
  player.EnterBefore("get_toxicsprayext", "rm_forestext");
  LookAtRoots(player);
  for (const char* tool : {"sledgehammerext", "toxicsprayext"}) {
    EXPECT_FALSE(player.Look("gfx_treerootsext_sawext_zone").input) << tool;
    player.Click(string("gfx_treerootsext_") + tool);
    player.Wait(2);
  }
  EXPECT_TRUE(player.CanReach("gfx_treerootsext_sawext_zone"));
}

TEST(ForestExt, TheLastFindAmongTheRootsMakesTheDiscWhole) {
  Follower player;
  player.EnterBefore("win_treerootsext", "rm_forestext");
  LookAtRoots(player);
  Find(player, {"fff", "aaa", "ddd"});

  player.Reload();
  LookAtRoots(player);
  EXPECT_FALSE(player.CanReach("spr_treerootsext_aaa"));
  EXPECT_FALSE(player.Look("inv_woodendiscext").drag);
  Find(player, {"bbb", "ccc", "eee"});
  player.Click("obj_int_dialog_ho_button");
  player.Wait(4);
  EXPECT_TRUE(player.Look("inv_woodendiscext").drag);
  EXPECT_FALSE(player.Look("gzz_forestext_treerootsext").visible);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
