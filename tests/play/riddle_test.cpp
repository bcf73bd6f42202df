// Bernard's cards, played by somebody who never forgets one.
#include <algorithm>

#include "game/levels/common/puzzles/room_puzzle.h"
#include "tests/play/puzzles.h"

namespace {

vector<int> Dealt(Player& player) {
  vector<int> cards;
  for (const char* key : {"pc_1", "pc_2", "pc_3"})
    if (const string clip = string("obj_riddle_card_") + key + "_anm"; player.engine->scene.Exists(clip))
      cards.push_back(std::stoi(GetObjectName(player.Look(clip).player.function)));
  return cards;
}

void Turn(Player& player, int card) {
  player.Click("obj_riddle_card_" + std::to_string(card) + "_shadow");
  EXPECT_TRUE(player.WaitForQuiet());
}

// So many wrong cards, each clicked twice; then as many of the right ones as three clicks allow.
void PlayRound(Player& player, int wrong) {
  if (Dealt(player).empty()) Turn(player, 1);
  const vector<int> dealt = Dealt(player);
  for (int card = 1, turned = 0; turned < wrong; ++card) {
    if (std::ranges::count(dealt, card)) continue;
    Turn(player, card);
    if (++turned < 3) Turn(player, card);
  }
  for (int i = 0; i < std::ssize(dealt) && wrong + i < 3; ++i) Turn(player, dealt[i]);
}

PuzzleMove Round(int wrong) {
  return {.by_hand = [wrong](Player& player) { PlayRound(player, wrong); }};
}

class Riddle : public testing::Test {
 protected:
  Riddle() {
    player.EnterBefore("win_riddle", "mg_riddle");
    player.Wait(2);
    player.ClickAwayTalks();
  }
  Follower player;
};

}  // namespace

// One wrong card too many loses the second and the third level once.
INSTANTIATE_TEST_SUITE_P(Riddle, PuzzlesByHand,
                         testing::Values(PuzzleCase{.name = "riddle",
                                                    .room = "circussquare",
                                                    .solution = {Round(2), Round(2), Round(1), Round(1), Round(0)},
                                                    .half_way = 2}),
                         PuzzleName);

TEST_F(Riddle, ANewStartDealsTheFirstLevelAtOnce) {
  PlayRound(player, 0);
  EXPECT_EQ(Dealt(player).size(), 2u);
  EXPECT_EQ(player.Look("spr_riddle_lvl_done_1").alpha, 1);
  player.Click("obj_int_button_reset");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(Dealt(player).size(), 1u);
  EXPECT_EQ(player.Look("spr_riddle_lvl_done_1").alpha, 0);
}

TEST_F(Riddle, NoCardAnswersDuringASkip) {
  Turn(player, 1);
  player.game->level->ld.PuzzleNow()->Skip();
  player.Wait(0.5);
  EXPECT_FALSE(player.CanReach("obj_riddle_card_1_shadow"));
  player.Wait(5);
  EXPECT_TRUE(player.IsDone("win_riddle"));
  EXPECT_EQ(player.game->profile.Current().events["win_riddle"].state, "4");
}

TEST(Minigame, PutsAwayATaskThatWouldCoverItsBoard) {
  Player player;
  player.EnterBefore("win_riddle", "rm_circussquare");
  player.game->level->interface.SetTask("leveltask_1");
  player.Wait(3);
  ASSERT_TRUE(player.Look("int_dialog_task").visible);
  player.Click("gmg_circussquare_riddle");
  player.Wait(3);
  EXPECT_FALSE(player.Look("int_dialog_task").visible);
}
