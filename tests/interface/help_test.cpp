// Notices, tutorials, the strategy guide, the hint's sparkles and its offer to jump, the info box, the win box.
#include <fstream>

#include "game/shared/interface/guide_book.h"
#include "game/shared/interface/int_dialog.h"
#include "game/shared/interface/int_panel_notification.h"
#include "game/shared/interface/int_strategy_guide.h"
#include "game/shared/interface/int_tutorial.h"
#include "tests/interface/widgets.h"

TEST_F(Widgets, NoticesComeOneAfterTheOther) {
  Add({"int_panel_notification"});
  vector<string> went_to;
  const auto heard = engine.messages.Subscribe(Event_PanelNotification_Click, [&](const engine::Parameters& p) {
    went_to.push_back(Read(p, "notification_type").Text());
  });
  for (const char* what : {"card", "morphtrash", "ho_less_3min"})
    level.interface.PanelNotificationShow({.text = string("str_achievement_") + what, .count = 3});
  const Object& text = scene.Get("txt_int_panel_notification_achievement");
  const Object& button = scene.Get("btn_int_panel_notification_achievement_goto");
  EXPECT_EQ(text.text.id, "str_achievement_card");
  EXPECT_EQ(text.text.params[0] + " of " + text.text.params[1], "3 of 12");

  Click(button.name);  // it still slides in
  Pass(3.9);
  EXPECT_EQ(text.text.id, "str_achievement_morphtrash");
  EXPECT_FALSE(button.visible);

  // The last one stays as long as a tutorial explains it.
  Pass(3.9);
  EXPECT_EQ(text.text.id, "str_achievement_ho_less_3min_3");
  Pass(1);
  scene.StopTimer(int_panel_notification::STAY_TIMER);
  Pass(10);
  EXPECT_TRUE(went_to.empty());
  Click(button.name);
  Click(button.name);
  Pass(0.7);
  EXPECT_EQ(went_to, vector<string>{"achievement"});
  EXPECT_FALSE(scene.Get("int_panel_notification").visible);
}

TEST_F(Widgets, OnlyTheLastTutorialAskedForFollowsTheOneThatIsUp) {
  Add({"int_tutorial"});
  vector<string> answers;
  const auto heard = engine.messages.Subscribe(Event_Tutorial_Click, [&](const engine::Parameters& p) {
    answers.push_back(Read(p, "button_id").Text());
    level.interface.TutorialHide();
  });
  const Object& text = scene.Get("txt_int_tutorial");

  level.interface.TutorialShow("str_tutorial_question", true, {512, 300}, {{.x = -300}, {.x = 300}});
  level.interface.TutorialShow("str_tutorial_gate");
  level.interface.TutorialShow("str_tutorial_get");
  Pass(0.1);
  Click("obj_int_tutorial_buttons_left");  // already on its way out
  Pass(0.6);
  EXPECT_EQ(text.text.id, "str_tutorial_get");
  EXPECT_FALSE(scene.Exists("spr_int_tutorial_arrow_1"));
  Click("obj_int_tutorial_buttons_right");
  Click("obj_int_tutorial_buttons_right");
  Pass(0.3);
  EXPECT_EQ(answers, vector<string>{"no"});
  EXPECT_FALSE(scene.Get("int_tutorial").visible);

  // A hide on the way in counts.
  level.interface.TutorialShow("str_tutorial_gate");
  Pass(0.1);
  level.interface.TutorialHide();
  Pass(0.3);
  EXPECT_FALSE(scene.Get("int_tutorial").visible);
}

TEST_F(Widgets, ATutorialsCaptionTurnsBackSlowlyOnlyAfterAShortHover) {
  Add({"int_tutorial"});
  level.interface.TutorialShow("str_tutorial_question", true);
  Pass(0.5);
  const auto blue_after = [&](double hover) {
    scene.MovePointer(*scene.PressPoint("obj_int_tutorial_buttons_left"));
    Pass(hover);
    scene.LeavePointer();
    Pass(0.1);
    return Look("txt_int_tutorial_buttons_left").colour.b;
  };
  const double gold = ld.ButtonTextColorLeave().b;
  EXPECT_GT(blue_after(0.06), gold + 0.2);
  EXPECT_DOUBLE_EQ(blue_after(1), gold);
}

TEST(GuideBook, LeafsThroughThePages) {
  const GuideBook book(PROJECT_ROOT "/assets/guide/guide_en.json");
  for (const GuideBook::Line& line : book.contents) {
    if (line.page == GuideBook::BLANK) continue;
    EXPECT_EQ(book.pages.at(line.page - 1).chapter, line.text);
  }
  const int last = static_cast<int>(book.pages.size());
  struct {
    int page, before, after;
  } const cases[] = {{GuideBook::CONTENTS, last, 1},
                     {GuideBook::BLANK, GuideBook::CONTENTS, GuideBook::CONTENTS},
                     {1, GuideBook::CONTENTS, 2},
                     {last, last - 1, GuideBook::CONTENTS}};
  for (const auto& [page, before, after] : cases) {
    EXPECT_EQ(book.PageBefore(page), before) << page;
    EXPECT_EQ(book.PageAfter(page), after) << page;
  }
  const GuideBook none;
  EXPECT_EQ(none.PageAfter(GuideBook::CONTENTS), GuideBook::CONTENTS);
  EXPECT_EQ(none.PageBefore(GuideBook::CONTENTS), GuideBook::BLANK);
}

TEST_F(Widgets, EveryPageOfTheGuideEndsAboveItsButtons) {
  Add({"int_strategy_guide", "int_window"});
  level.interface.StrategyGuideShow();
  Pass(0.7);
  const string text = "txt_int_strategy_guide_page", next = "btn_int_strategy_guide_button_next";
  for (const GuidePage& page : GuideBook(PROJECT_ROOT "/assets/guide/guide_en.json").pages) {
    Click(next);
    Pass(0.5);
    ASSERT_TRUE(scene.Get(text).text.id.ends_with(page.steps.back()));
    // The paper ends half a button above them.
    EXPECT_LT(scene.OnScreen(text).y + scene.Get(text).height, scene.OnScreen(next).y - scene.Get(next).height)
        << page.steps.front();
  }
}

TEST_F(Widgets, TheGuideOpensWhereItWasLeft) {
  Add({"int_strategy_guide", "int_window"});
  TemporaryFolder root;
  std::filesystem::create_directories(root.path / "assets/guide");
  std::ofstream(root.path / "assets/guide/guide_en.json") << R"({
    "title": "Guide",
    "chapters": [{"title": "The pier", "pages": [{"steps": ["Look."]}, {"steps": ["Look again."]}]},
                 {"title": "Not written yet"},
                 {"title": "The house", "pages": [{"steps": ["Go in.", "Look."], "screens": ["a", "b"]}]}]})";
  engine.root = root.path;

  const Object& count = scene.Get("txt_int_strategy_guide_count");
  level.interface.StrategyGuideShow();
  Pass(0.7);
  EXPECT_EQ(count.text.id, "");
  Click("obj_int_strategy_guide_toc_chapter_2");
  Pass(0.5);
  EXPECT_TRUE(scene.Get("obj_int_strategy_guide_empty").visible);
  for (const char* button : {"toc", "prev", "prev", "next"})  // faster than a page turns
    Click(string("btn_int_strategy_guide_button_") + button);
  Pass(0.5);
  EXPECT_EQ(count.text.id, "4");
  EXPECT_EQ(scene.Get("txt_int_strategy_guide_title").text.id, "The house");
  EXPECT_EQ(scene.Get("txt_int_strategy_guide_page").text.id, "- Go in.\n- Look.");

  Click("obj_int_strategy_guide_page_image_1");
  Pass(0.4);
  EXPECT_TRUE(scene.IsShown("wnd_int_strategy_guide_image"));
  Click("wnd_int_strategy_guide_image");
  Pass(0.4);
  EXPECT_FALSE(scene.IsShown("wnd_int_strategy_guide_image"));

  Click("btn_int_strategy_guide_button_close");
  Pass(0.7);
  EXPECT_FALSE(scene.Get("int_strategy_guide").visible);
  level.interface.StrategyGuideShow();
  EXPECT_EQ(count.text.id, "4");

  level.interface.StrategyGuideShow(99);
  EXPECT_EQ(game.profile.strategy_guide_page, GuideBook::CONTENTS) << "there is no such page";
}

TEST_F(Widgets, ASecondHintOnTheSameThingLastsAsLongAsTheFirst) {
  Add({"int_effects"});
  const auto hint = [&] {
    const engine::Parameters key{{"obj_name", "spr_key"}, {"pos_x", 300}, {"pos_y", 200}};
    const engine::Parameters task{{"obj_name", "spr_int_taskpanel_1"}};
    engine.messages.Send(Command_Effect_ShowHoHint, {{"hint", vector<engine::Parameters>{key, task}}});
  };
  LayPlace("spr_int_taskpanel_1");
  hint();
  Pass(2);
  EXPECT_EQ(scene.OnScreen("pfx_int_effects_ho_hint_spr_key"), (Point{300, 200}));
  EXPECT_EQ(scene.ParentOf("pfx_hint_spr_key_center"), "pfx_int_effects_ho_hint_spr_key") << "as plain as in a room";
  EXPECT_EQ(scene.ParentOf("pfx_int_effects_ho_hint_spr_int_taskpanel_1"), "spr_int_taskpanel_1");
  hint();
  Pass(2.5);
  EXPECT_TRUE(scene.Exists("pfx_int_effects_ho_hint_spr_key"));
  Pass(1);
  EXPECT_FALSE(scene.Exists("pfx_int_effects_ho_hint_spr_key"));

  hint();
  engine.messages.Send(PLACE_SHOWN, {{"room", "rm_avenue"}});
  EXPECT_FALSE(scene.Exists("pfx_int_effects_ho_hint_spr_key")) << "the player has left";
}

TEST_F(Widgets, TheOfferToJumpGoesWithTheHint) {
  Add({"int_dialog_hint"});
  const auto offer = [&] {
    ld.jump_offered = "get_lily";
    level.interface.DialogHintShow("rm_avenue");
    Pass(0.4);
    EXPECT_TRUE(scene.Get("int_dialog_hint").input);
  };
  const auto gone = [&] {
    EXPECT_EQ(ld.jump_offered, "");
    Pass(0.4);
    EXPECT_FALSE(scene.Get("int_dialog_hint").visible);
  };
  for (const char* room : {"rm_avenue", "rm_housemari"}) {
    LayPlace(room);
    level.room.Define(room);
  }
  offer();
  EXPECT_EQ(scene.Get("txt_int_dialog_hint_room_name").text.id, "pop_avenue");
  level.cmn.GotoRoom("rm_housemari");  // the player goes elsewhere
  gone();
  Pass(2);
  offer();
  Click("obj_int_dialog_hint_teleport");
  gone();
  Pass(2);
  EXPECT_EQ(level.cmn.GetShownRoom(), "rm_avenue");
}

TEST_F(Widgets, TheInfoBoxFitsItsText) {
  Add({"int_dialog"});
  engine.texts.Add("str_short", "Hm.");
  string lines = "A rule of the game";
  for (int i = 0; i < 5; ++i) lines += "\nand another one, which is a good deal longer";
  engine.texts.Add("str_rules", lines);

  level.interface.DialogShow("str_short", {300, 200});
  const Object& frame = scene.Get("grd_int_dialog");
  EXPECT_EQ(frame.InputRect().w, 220);
  level.interface.DialogShow("str_rules");
  EXPECT_EQ(frame.InputRect().h, scene.Get("txt_int_dialog").height + 80);
  Pass(0.1);
  Click("obj_dialog_transpanent");  // while it still comes
  Pass(0.4);
  EXPECT_FALSE(scene.Get("int_dialog").visible);
}

TEST_F(Widgets, ANoticeGoesByItselfAndRulesStay) {
  Add({"int_dialog"});
  level.interface.DialogShow("str_notice");
  Pass(6);
  EXPECT_FALSE(scene.Get("int_dialog").visible);
  level.interface.DialogShow("str_notice");
  level.interface.DialogShow("str_rules", int_dialog_impl::FOOT);
  Pass(6);
  EXPECT_TRUE(scene.Get("int_dialog").visible);
}

TEST_F(Widgets, TheWinBoxIsClosedOnce) {
  Add({"int_dialog_ho"});
  int closed = 0;
  const auto heard = engine.messages.Subscribe(Event_DialogHo_Hide, [&](const auto&) { ++closed; });
  for (const auto& [scene_name, title] : {std::pair{"mail", "str_int_dialog_ho_title"}, {"shop", "str_shop_win"}}) {
    scene.Create("spr_" + string(scene_name) + "_win", Kind::Picture);
    level.interface.DialogHoShow(scene_name);
    Click("spr_int_dialog_ho");  // still small
    Pass(0.7);
    EXPECT_EQ(scene.Children("obj_int_dialog_ho"), vector<string>{"spr_" + string(scene_name) + "_win"});
    EXPECT_EQ(scene.Get("txt_int_dialog_ho_title").text.id, title);
    Click("obj_int_dialog_ho_button");
    Click("obj_int_dialog_ho_exit");
    Pass(0.3);
  }
  EXPECT_EQ(closed, 2);
}

TEST_F(Widgets, ANoticeWaitsUntilTheWinBoxHasGone) {
  Add({"int_panel_notification", "int_dialog_ho"});
  const Object& notice = scene.Get("int_panel_notification");
  const Object& text = scene.Get("txt_int_panel_notification_achievement");
  scene.Create("spr_mail_win", Kind::Picture);
  const auto tell = [&](const string& what) {
    level.interface.PanelNotificationShow({.text = "str_achievement_" + what, .count = 3});
  };
  tell("ho_less_3min");
  Pass(1);
  level.interface.DialogHoShow("mail");
  tell("card");
  Pass(5);
  EXPECT_FALSE(notice.visible) << "a click on it would fall on the box";
  Click("obj_int_dialog_ho_button");
  Pass(1.5);
  EXPECT_TRUE(notice.visible);
  EXPECT_EQ(text.text.id, "str_achievement_ho_less_3min_3") << "it was hardly seen before";
  Pass(4);
  EXPECT_EQ(text.text.id, "str_achievement_card");
  Pass(5);
  EXPECT_FALSE(notice.visible);
}
