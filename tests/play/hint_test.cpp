#include "tests/play/stretches.h"

TEST_P(Stretches, TheHintLeadsThroughIt) {
  Follower player;
  player.EnterBefore(GetParam().first);
  EXPECT_TRUE(player.FollowHintsTo(GetParam().last)) << StuckAt(player);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}

TEST(Play, TheHintLeadsThroughTheFirstActWithItsTutorials) {
  Follower player;
  player.NewProfile();
  player.Enter("level");
  player.Wait(20);
  EXPECT_TRUE(player.FollowHintsTo("win_circus")) << StuckAt(player);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
