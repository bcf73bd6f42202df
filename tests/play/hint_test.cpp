#include "tests/play/stretches.h"

TEST_P(Stretches, TheHintLeadsThroughIt) {
  Follower player;
  player.EnterBefore(GetParam().first);
  EXPECT_TRUE(player.FollowHintsTo(GetParam().last)) << StuckAt(player);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}

TEST(Play, TheHintStaysInTheBarredTrailerThoughSomethingWasLeftOutside) {
  Follower player;
  player.EnterBefore("use_pencil", "rm_circustrailer");
  player.game->profile.Current().events["get_wire"].done = false;
  player.Reload();
  player.Wait(2);
  EXPECT_TRUE(player.FollowHintsTo("use_pencil")) << StuckAt(player);
  EXPECT_FALSE(player.IsDone("get_wire")) << "there is no way out yet";
}

TEST(Play, TheHintLeadsThroughTheFirstActWithItsTutorials) {
  Follower player;
  player.NewProfile();
  player.Enter("level");
  player.Wait(20);
  EXPECT_TRUE(player.FollowHintsTo("win_circus")) << StuckAt(player);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
