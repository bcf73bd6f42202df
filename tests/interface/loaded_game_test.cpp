#include "game/shared/interface/int_inventory.h"
#include "tests/play/player.h"

// What was carried is not saved; the story puts it back.
TEST(LoadedGame, BringsBackWhatWasCarried) {
  Player player;
  player.NewProfile();
  ProfileState profile = FreshProfile();
  profile.gamemode = CUSTOM;
  profile.gamemode_custom.tutorial = profile.gamemode_custom.plus_inv = false;
  for (const char* event : {"opn_seafront", "dlg_seafront_mari1", "get_wallet", "get_badge1"})
    profile.progress["std"].events[event].done = true;
  player.engine->profiles.Save(ToText(profile));

  player.Enter("level");
  EXPECT_TRUE(player.WaitForQuiet());
  const auto& bar = *player.game->level->interface.Added<int_inventory>();
  EXPECT_TRUE(bar.IsOpen());
  EXPECT_TRUE(bar.Holds("inv_wallet") && bar.Holds("inv_badge1"));
  EXPECT_EQ(bar.InventoryItemAddFly("inv_wallet"), 0);
  EXPECT_FALSE(player.Look("spr_wallet_plus").visible) << "the player wants no plus marks";

  player.Drag("inv_badge1", "spr_seafront_back");
  player.Wait(0.5);
  EXPECT_TRUE(player.CanReach("inv_badge1"));
  player.Click("inv_wallet");
  player.Wait(1);
  EXPECT_EQ(player.game->level->interface.GetCurrentComplexInv(), "inv_complex_wallet");
  player.Click("btn_int_complex_inv_impl_close");
  EXPECT_TRUE(player.WaitForQuiet());
}
