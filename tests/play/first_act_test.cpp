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

TEST(FirstAct, TheFirstSightOfARoomIsRemarkedOn) {
  Player player;
  player.EnterBefore("opn_avenue", "rm_avenue");
  player.Wait(3);
  EXPECT_TRUE(player.Look("int_blackbartext").visible);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_opn_avenue");
}
