#include "tests/play/searcher.h"

#include "game/levels/common/frames/ho_module.h"

namespace {
constexpr int MOST_STEPS = 80;
constexpr const char* HALF_A_PAIR = "spr_int_panelhopair_1";
}  // namespace

Searcher::Searcher(const string& scene_name) : name_(scene_name) {
  EnterBefore("opn_" + name_, "ho_" + name_);
  Wait(1);
  EXPECT_TRUE(WaitForQuiet());
  EXPECT_EQ(Room(), "ho_" + name_);
  room_ = game->level->game.relations[Room()].exitroom;
  Wait(1);
}

void Searcher::Follow(const std::function<void()>& between_steps) {
  for (int steps = 0; !Record().done; ++steps) {
    ASSERT_LT(steps, MOST_STEPS) << "the hint still points at " << testing::PrintToString(game->level->ld.HintedNow());
    ASSERT_FALSE(testing::Test::HasFailure());
    if (steps > 0 && between_steps) between_steps();
    TakeHint();
    if (engine->scene.Exists(HALF_A_PAIR)) TakeHint();  // it would close again behind the player
  }
}

void Searcher::GoOutAndIn() {
  if (!engine->scene.Exists(room_)) return;
  while (ClickAwayTalk()) Wait(1);
  GoThrough(GateBetween("ho_" + name_, room_));
  while (ClickAwayTalk()) Wait(1);
  GoThrough(GateBetween(room_, "ho_" + name_));
  EXPECT_EQ(Room(), "ho_" + name_);
}

void Searcher::GoThrough(const string& gate) {
  Click(gate);
  Wait(0.5);
  EXPECT_TRUE(WaitForQuiet());
}

void Searcher::Reload() {
  Player::Reload();
  Wait(1);
  EXPECT_TRUE(WaitForQuiet());
}

void Searcher::ExpectReward() {
  Wait(2);
  EXPECT_TRUE(WaitForQuiet());
  EXPECT_FALSE(CanReach(BOX));
  EXPECT_TRUE(Record().done);
  if (!engine->scene.Exists(room_)) return;  // it has the gate and the reward's icon
  EXPECT_EQ(Room(), room_);
  EXPECT_FALSE(CanReach(GateBetween(room_, "ho_" + name_)));
  const auto* search = dynamic_cast<HoModule*>(game->level->Find("ho_" + name_));
  ASSERT_TRUE(search);
  EXPECT_TRUE(engine->scene.IsShown(search->Reward()));
}
