#include "tests/play/follower.h"

constexpr int MOST_STEPS = 200;

TEST(Play, TheHintLeadsToTheOpenedCircusGate) {
  Follower player;
  player.NewProfile();
  player.Enter("level");
  player.Wait(20);
  for (int steps = 0; steps < MOST_STEPS && !player.IsDone("win_circus"); ++steps) player.TakeHint();
  EXPECT_TRUE(player.IsDone("win_circus")) << "the last thing that happened: " << player.trace.back();
}
