#include "game/shared/interface/int_button_hint.h"
#include "game/shared/interface/int_button_info.h"
#include "tests/interface/widgets.h"

// The whole seconds of a charge, as the player waits for it.
TEST_F(Widgets, AFullChargeTakesTheTimeOfTheGameMode) {
  struct Case {
    int mode;
    bool allowed;
    double custom;
    int seconds;
  };
  interface.WidgetAdd("int_button_hint");
  engine.config.Set("hint_time_adv", "90");
  for (const auto& [mode, allowed, custom, seconds] :
       {Case{CASUAL, true, 15, 30}, Case{ADVANCED, true, 15, 60}, Case{HARDCORE, true, 15, 90},
        Case{CUSTOM, true, 15, 15}, Case{CUSTOM, true, 37.5, 37}, Case{CUSTOM, false, 15, 90}}) {
    profile.gamemode = mode;
    profile.gamemode_custom.hint = allowed;
    profile.gamemode_custom.hint_value = custom;
    interface.ButtonHintReload(1);
    EXPECT_NEAR(scene.TimeLeft("tmr_int_button_hint_reload"), seconds, 1e-6) << mode;
  }
}

TEST_F(Widgets, AChargeIsSavedAsAShareAndGoesOnFromThere) {
  interface.WidgetAdd("int_button_skip");
  profile.gamemode = ADVANCED;
  EXPECT_EQ(interface.ButtonSkipGetTime(), 0);
  for (const double multiplier : {1.0, 3.0}) {
    interface.ButtonSkipReload(0.5, multiplier);
    EXPECT_NEAR(interface.ButtonSkipGetTime(), 0.5, 1e-6);
    Pass(15);
    const double share = interface.ButtonSkipGetTime();
    EXPECT_NEAR(share, 0.5 - 0.25 / multiplier, 1e-3);
    interface.ButtonSkipReload(share, multiplier);
    EXPECT_NEAR(interface.ButtonSkipGetTime(), share, 1 / 60.0);
  }
  interface.ButtonSkipReload(0.01);  // less than a second
  EXPECT_EQ(interface.ButtonSkipGetTime(), 0);
}

TEST_F(Widgets, AHiddenButtonChargesOnAndAPausedLevelStopsIt) {
  interface.WidgetAdd("int_button_hint");
  profile.gamemode = ADVANCED;
  interface.ButtonHintReload(0.5);
  interface.ButtonHintHide();
  Pass(15);
  EXPECT_NEAR(interface.ButtonHintGetTime(), 0.25, 1e-3);
  engine.PauseLevel("test");
  Pass(15);
  EXPECT_NEAR(interface.ButtonHintGetTime(), 0.25, 1e-3);
  engine.ResumeLevel("test");
  Pass(15.1);
  EXPECT_EQ(interface.ButtonHintGetTime(), 0);
  EXPECT_TRUE(Look("obj_int_button_hint_static").visible);
}

TEST_F(Widgets, ANewGameModeKeepsTheShareOfARunningCharge) {
  const auto change_mode = [this](int mode) {
    profile.gamemode = mode;
    engine.messages.Send(engine::message::GAME_MODE, {{"mode", mode}, {"realmode", mode}});
  };
  interface.WidgetAdd("int_button_hint");
  profile.gamemode = CASUAL;
  interface.ButtonHintReload(0.5);
  change_mode(ADVANCED);
  EXPECT_NEAR(scene.TimeLeft("tmr_int_button_hint_reload"), 30, 1e-6);
  EXPECT_FALSE(Look("obj_int_button_hint_hardcore").visible);
  change_mode(HARDCORE);
  EXPECT_NEAR(scene.TimeLeft("tmr_int_button_hint_reload"), 30, 1e-6);
  EXPECT_TRUE(Look("obj_int_button_hint_hardcore").visible);
}

TEST_F(Widgets, TheHintButtonMayStandElsewhereWithoutItsPlate) {
  Add({"int_button_hint"});
  engine.device.application_width = 1366;
  interface.Added<int_button_hint>()->ChangeParams({.x = 300, .back = false});
  EXPECT_EQ(Look("obj_int_button_hint_impl").x, 129);
  EXPECT_EQ(Look("obj_int_button_hint_impl").y, 682);
  EXPECT_FALSE(Look("spr_int_button_hint_plate").visible);
  EXPECT_TRUE(Look("spr_int_button_hint_button_back").visible);
}

TEST_F(Widgets, ThePuzzlesOwnHintFollowsTheGameMode) {
  Add({"int_button_info", "int_dialog"});
  auto* button = interface.Added<int_button_info>();
  int hints = 0;
  button->Show("lock");
  button->look.ShowAnimHint([&] { ++hints; });
  Pass(0.5);
  for (const int mode : {CASUAL, HARDCORE}) {
    profile.gamemode = mode;
    EXPECT_TRUE(Click("spr_int_button_info_hint"));
    EXPECT_EQ(hints, 1);
  }
}
