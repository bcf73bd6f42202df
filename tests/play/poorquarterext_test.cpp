#include "tests/play/puzzles.h"

namespace {

const string BUTTON = "spr_workshopext_mmg_btn_";

const PuzzleCase PUZZLES[] = {{.name = "workshopext",
                               .room = "poorquarterext",
                               .close_up = "workshopext",
                               .solution = Clicks(BUTTON, {"2", "2", "2", "2", "5"}),
                               .half_way = 3}};

void LookAt(Player& player, const string& before, const string& close_up) {
  player.EnterBefore(before, "rm_poorquarterext");
  player.Wait(2);
  player.Click("gzz_poorquarterext_" + close_up);
  player.Wait(2);
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(PoorQuarterExt, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST(PoorQuarterExt, TheCoverStaysInItsCircle) {
  const std::pair<const char*, const char*> presses[] = {
      {"5", "[-200,-100]"}, {"8", "[-200,-100]"}, {"3", "[-50,50]"}, {"3", "[100,200]"}, {"4", "[100,200]"}};
  Follower player;
  LookAt(player, "win_workshopext", "workshopext");
  for (const auto& [button, saved] : presses) {
    player.Click(BUTTON + button);
    player.Wait(0.5);
    EXPECT_EQ(player.game->level->cmn.Record("win_workshopext")->state, saved) << button;
  }
}

// The story's order, which the bot keeps, is the other one.
TEST(PoorQuarterExt, TheSecondPlateMayComeFirst) {
  Follower player;
  LookAt(player, "use_plateext1", "gateext");
  player.Drag("inv_plateext2", "gfx_gateext_plateext2_zone");
  player.Wait(3);
  EXPECT_EQ(player.Room(), "rm_poorquarterext");
  EXPECT_FALSE(player.Look("gmg_poorquarterext_gatemgext").visible);

  player.Drag("inv_plateext1", "gfx_gateext_plateext1_zone");
  for (int looks = 0; looks < 200 && !player.IsDone("use_plateext1"); ++looks) player.Wait(0.02);
  EXPECT_TRUE(player.Look("gmg_poorquarterext_gatemgext").visible);
}
