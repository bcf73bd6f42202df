#include "tests/play/player.h"

TEST(FirstAct, BeginsAtTheSeafront) {
  Player player;
  player.NewProfile();
  player.Enter("level");
  player.Wait(1);
  EXPECT_EQ(player.Room(), "rm_seafront");
  player.Wait(14);
  EXPECT_TRUE(player.IsDone("opn_seafront"));
}
