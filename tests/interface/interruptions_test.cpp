// A widget is asked for something while it is busy with something else.
#include "game/shared/interface/int_dialog_video.h"
#include "game/shared/interface/int_taskpanel.h"
#include "game/shared/interface/int_tutorial.h"
#include "tests/interface/widgets.h"

class Interruptions : public Widgets {};

TEST_F(Interruptions, ARemovedWidgetIsMadeAnew) {
  Add({"int_taskpanel", "int_button_hint"});
  interface.TaskPanelShow({{.name = "key"}}, "yard");
  interface.ButtonHintReload(1);
  for (const char* widget : {"int_taskpanel", "int_button_hint"}) {
    interface.WidgetRemove(widget);
    EXPECT_FALSE(scene.Exists(widget));
    level.cmn.UpdateGameMode(CASUAL);
    Pass(0.2);
    Add({widget});
  }
  EXPECT_EQ(interface.Added<int_taskpanel>()->GetState(), Widget::HIDDEN);
  EXPECT_EQ(interface.ButtonHintGetTime(), 0);
}

TEST_F(Interruptions, ARemarkKeepsTheLipsThatItTakesOverFromTheLastOne) {
  Add({"int_blackbartext"});
  LayPlace("rm_yard");
  Enter("rm_yard");
  const string lips = "vid_yard_vid_hello";
  scene.Create(lips, Kind::Video);
  scene.Tell(lips, {.lengths = {{"", 10}}});
  Lay("spr_yard_man", "rm_yard");
  const Speaker man{.portrait = "man", .voice = "aud_hello", .figure = "spr_yard_man"};

  interface.BBTShow("bbt_one", man);
  EXPECT_TRUE(Look("int_blackbartext").input);
  Pass(2);
  interface.BBTShow("bbt_two", man);
  Pass(0.65);
  EXPECT_TRUE(scene.IsShown(lips) && scene.IsPlaying(lips));
  EXPECT_LT(Look("spr_yard_man").alpha, 0.1);

  interface.BBTShow("bbt_three", man);  // too soon for the same voice
  Pass(1);
  EXPECT_FALSE(scene.IsShown(lips));
  EXPECT_EQ(Look("spr_yard_man").alpha, 1);
}

TEST_F(Interruptions, AFilmIsNotReplacedByAnother) {
  Add({"int_dialog_video"});
  for (const char* film : {"vid_first", "vid_second"}) {
    scene.Create(film, Kind::Video);
    interface.DialogVideoShow(film);
    Pass(1);
    EXPECT_EQ(interface.Added<int_dialog_video>()->GetDialogVideoActive(), "vid_first");
  }
}

TEST_F(Interruptions, AForcedTutorialTakesThePlaceOfTheOpenOneAtOnce) {
  Add({"int_tutorial"});
  LayPlace("rm_yard");
  interface.TutorialShow("str_first");
  Pass(0.5);
  interface.tutorial_arrows_show["str_second"] = {{.target = "rm_yard"}};
  interface.TutorialShow("str_second", false, {512, 384}, {}, true);
  EXPECT_EQ(Look("txt_int_tutorial").text.id, "str_second");
  EXPECT_EQ(scene.ParentOf("spr_int_tutorial_arrow_1"), "rm_yard");
  EXPECT_TRUE(interface.tutorial_arrows_show.empty());
  EXPECT_TRUE(interface.Added<int_tutorial>()->IsOnScreen());
  Pass(0.5);
  EXPECT_TRUE(interface.Added<int_tutorial>()->IsOnScreen());

  interface.TutorialHide(true);
  Pass(0.5);
  EXPECT_EQ(Look("spr_int_tutorial_arrow_1").alpha, 0);
}

TEST_F(Interruptions, AChargeTellsOnceThatItIsNearlyReady) {
  Add({"int_button_hint"});
  profile.gamemode = ADVANCED;
  interface.ButtonHintReload(0.1);
  const auto sounds = [this] { return engine.sounds.PlayingOn(engine::SFX).size(); };
  Pass(3.3);
  EXPECT_EQ(sounds(), 1u);
  level.cmn.UpdateGameMode(ADVANCED);
  Pass(0.1);
  EXPECT_EQ(sounds(), 1u);
}

TEST_F(Interruptions, TheGuideTakesNoClickOnItsWayOut) {
  Add({"int_strategy_guide"});
  interface.StrategyGuideShow();
  Pass(1);
  ASSERT_TRUE(interface.GetIntShown());
  Pass(0.1);
  EXPECT_TRUE(Look("int_strategy_guide").visible);
  EXPECT_FALSE(Look("int_strategy_guide").input);
}

TEST_F(Interruptions, TheTaskOfAWonSearchIsKeptAtOnceAndAnnouncedAfterItsBox) {
  Add({"int_dialog_ho", "int_dialog_task"});
  LayPlace("ho_shed");
  LayPlace("rm_yard");
  Tell("win_shed", {.type = "win"});
  level.game.level_tasks = {{"win_shed", ""}};
  level.game.relations["ho_shed"].exitroom = "rm_yard";
  Enter("ho_shed");

  ld.DialogHo_Show();
  EXPECT_EQ(profile.task_current["std"], "leveltask_1");
  EXPECT_FALSE(Look("int_dialog_task").visible);
  ld.DialogHo_Hide();
  EXPECT_TRUE(Look("int_dialog_task").visible);

  Pass(2);
  interface.DialogTaskHide();
  Pass(1);
  interface.KeyTaskDone(true);
  EXPECT_EQ(Look("txt_int_dialog_task_header").text.id, "str_dialog_task_header_done_task");
  EXPECT_EQ(profile.task_current["std"], "none");
}

TEST_F(Interruptions, ACoinNoticeWaitsItsTurnOnACardOfItsOwn) {
  Add({"int_panel_notification"});
  interface.PanelNotificationShow({.text = "str_achievement_quick", .count = 0});
  interface.PanelNotificationShow({.text = "str_achievement_rich", .card = AchievementNotice::COIN});
  Pass(5);
  EXPECT_EQ(Look("txt_int_panel_notification_achievement").text.id, "str_achievement_quick_0");
  EXPECT_EQ(Look("txt_int_panel_notification_coin").text.id, "str_achievement_rich");
  EXPECT_TRUE(Click("btn_int_panel_notification_coin_goto"));
  Pass(0.7);
  EXPECT_FALSE(Look("int_panel_notification").visible);
}
