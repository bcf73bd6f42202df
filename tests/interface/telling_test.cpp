// What tells the player something: tooltips, remarks, tasks.
#include "game/shared/interface/int_blackbartext.h"
#include "game/shared/interface/int_dialog_task.h"
#include "game/shared/interface/int_popup.h"
#include "tests/interface/widgets.h"

TEST(Tooltip, StandsOverThePointerAndInsideTheScreen) {
  struct Case {
    engine::Point pointer;
    double margin;
    engine::Point place;
  };
  const engine::TextSize size{200, 50};
  for (const auto& [pointer, margin, place] : {
           Case{{512, 400}, 0, {512, 355}},
           Case{{30, 400}, 0, {120, 355}},
           Case{{-150, 400}, 171, {-51, 355}},
           Case{{1000, 400}, 0, {904, 355}},
           Case{{512, 10}, 0, {392, 55}},  // no room above: beside
           Case{{100, 10}, 0, {252, 55}},
       })
    EXPECT_EQ(TooltipPlace(pointer, size, margin), place) << pointer.x << ", " << pointer.y;
}

TEST_F(Widgets, OnlyTheLastTooltipAskedForIsShown) {
  const auto* popup = interface.WidgetAdd("int_popup");
  interface.PopupShow("str_int_button_menu");
  Pass(0.2);
  interface.PopupHide();
  Pass(1);
  EXPECT_EQ(popup->GetState(), Widget::HIDDEN);

  interface.PopupShow("str_int_button_menu");
  Pass(0.2);
  interface.PopupShow("str_int_button_guide");
  Pass(0.3);
  EXPECT_EQ(popup->GetState(), Widget::HIDDEN);
  Pass(0.1);
  EXPECT_EQ(Look("txt_int_popup").text.id, "str_int_button_guide");
  interface.PopupShow("str_int_button_menu", {"fast"});
  EXPECT_EQ(Look("txt_int_popup").text.id, "str_int_button_menu");
}

TEST_F(Widgets, ARemarkWaitsUntilTheOneBeforeHasLeft) {
  const auto* bar = interface.WidgetAdd("int_blackbartext");
  interface.BBTShow("str_int_button_menu");
  Pass(0.5);
  interface.BBTShow("str_int_button_guide");
  Pass(0.1);
  interface.BBTShow("str_int_dialog_skip");
  EXPECT_EQ(Look("txt_int_blackbartext").text.id, "str_int_button_menu");
  Pass(0.7);
  EXPECT_EQ(Look("txt_int_blackbartext").text.id, "str_int_dialog_skip") << "of several the last one counts";
  EXPECT_TRUE(Click("obj_int_blackbartext_transpanent"));
  Pass(0.5);
  EXPECT_EQ(bar->GetState(), Widget::HIDDEN);

  interface.BBTShow("str_int_button_menu");
  Pass(0.5);
  interface.BBTShow("str_int_button_guide");
  interface.BBTHide();
  Pass(1);
  EXPECT_EQ(bar->GetState(), Widget::HIDDEN) << "the next one was not wanted any more";
}

TEST_F(Widgets, AChaptersOwnLayoutGetsWhatCameWithTheRemarkThatIsShown) {
  Add({"int_blackbartext"});
  vector<string> laid;
  interface.Added<int_blackbartext>()->ShowExtended = [&](const string& text_id, const engine::Parameters& extended) {
    EXPECT_EQ(Look("txt_int_blackbartext").text.id, text_id);
    laid.push_back(Read(extended, "mood").Text());
  };
  interface.BBTShow("bbt_one", {}, {{"mood", "calm"}});
  Pass(1);
  interface.BBTShow("bbt_two", {}, {{"mood", "cross"}});
  interface.BBTShow("bbt_three", {}, {{"mood", "glad"}});
  Pass(1);
  EXPECT_EQ(laid, (vector<string>{"calm", "glad"}));
}

TEST_F(Widgets, AVoiceEndsOnceWhateverEndsIt) {
  interface.WidgetAdd("int_blackbartext");
  scene.Create("spr_face", engine::Kind::Picture);
  scene.Create("vid__vid_hello", engine::Kind::Video);  // of no room: the test has none
  int ends = 0;
  const auto say = [&] {
    interface.BBTShow("str_int_button_menu", {.voice = "aud_hello", .figure = "spr_face", .end = [&] { ++ends; }});
  };
  say();
  Pass(0.9);
  EXPECT_EQ(Look("spr_face").alpha, 0);
  interface.BBTHide();  // a moment before the film ends
  Pass(1);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(Look("spr_face").alpha, 1);
  say();
  Pass(3);
  EXPECT_EQ(ends, 2);
}

TEST_F(Widgets, ARemarkStandsUntilThePlayerDoesSomethingElse) {
  Add({"int_blackbartext"});
  const auto stands = [&] {
    Pass(0.4);
    return interface.Added<int_blackbartext>()->IsOnScreen();
  };
  const auto press = [&] {
    scene.MovePointer({512, 600});
    scene.PressPointer();
    scene.ReleasePointer();
  };
  interface.BBTShow("bbt_one");
  interface.PlayerMovesOn();
  Pass(60);
  EXPECT_TRUE(stands()) << "what a step says itself is read, however slowly";
  press();
  EXPECT_FALSE(stands());

  interface.BBTShow("bbt_two");
  Pass(0.5);
  press();
  EXPECT_TRUE(stands()) << "a double click";
  interface.PlayerMovesOn();
  EXPECT_FALSE(stands()) << "that click was a step of the story";

  interface.BBTShow("bbt_three");
  {
    const Locked lock(level.ld);
    press();
  }
  interface.PlayerMovesOn();
  EXPECT_TRUE(stands()) << "the lock took the click: it began nothing";
}

class MilestonesTest : public Widgets {
 protected:
  MilestonesTest() {
    level.prg.current = profile.currentprogress = "std";
    level.game.level_tasks = {{"opn_shore"}, {"see_smoke", "use_bucket"}, {"get_key"}};
    for (const char* event : {"opn_shore", "see_smoke", "use_bucket", "get_key"}) profile.Current().events[event];
    for (const char* widget : {"int_inventory", "int_button_task", "int_dialog_task"}) interface.WidgetAdd(widget);
  }
  string TaskAfter(const string& event) {
    profile.Current().events[event].done = true;
    interface.Update_FromSetEventDone(event);
    return profile.task_current["std"];
  }
  string Told() { return Look("txt_int_dialog_task_description").text.id; }
  Widget::State Dialog() { return interface.Added<int_dialog_task>()->GetState(); }
};

TEST_F(MilestonesTest, AnEventStartsOrEndsATask) {
  EXPECT_EQ(TaskAfter("opn_shore"), "leveltask_1");
  EXPECT_EQ(TaskAfter("see_smoke"), "leveltask_2");
  EXPECT_TRUE(Look("int_button_task").input);
  EXPECT_EQ(TaskAfter("use_bucket"), "none");
  EXPECT_FALSE(Look("int_button_task").input);
  EXPECT_EQ(TaskAfter("get_key"), "leveltask_3");
}

TEST_F(MilestonesTest, AnEndBeforeTheStartChangesNothingUntilTheStart) {
  EXPECT_EQ(TaskAfter("opn_shore"), "leveltask_1");
  EXPECT_EQ(TaskAfter("use_bucket"), "leveltask_1");
  EXPECT_EQ(TaskAfter("see_smoke"), "none");
}

TEST_F(MilestonesTest, ATaskIsToldUntilThePlayerClicks) {
  TaskAfter("opn_shore");
  Pass(1);
  EXPECT_EQ(Dialog(), Widget::SHOWING) << "still typing";
  EXPECT_EQ(scene.ObjectAt(scene.OnScreen("obj_int_dialog_task")), "spr_int_dialog_task_back") << "no click gets by";
  Pass(0.5);
  EXPECT_EQ(Dialog(), Widget::SHOWN);
  EXPECT_TRUE(Click("obj_int_dialog_task"));
  Pass(0.5);
  EXPECT_EQ(Dialog(), Widget::HIDDEN);

  bool ended = false;
  interface.DialogTaskShow("leveltask_2", "current_task", [&] { ended = true; });
  Pass(0.5);
  interface.DialogTaskShow("leveltask_3", "new_task", [&] { ended = true; });  // anew, while it types
  Pass(1.5);
  EXPECT_EQ(Dialog(), Widget::SHOWN);
  interface.DialogTaskShow("leveltask_1", "new_task", [&] { ended = true; });
  Pass(1.5);
  EXPECT_EQ(Dialog(), Widget::SHOWN) << "a new task is not lost behind an old one";
  EXPECT_EQ(Told(), "str_dialog_task_leveltask_1");
  interface.DialogTaskShow("leveltask_1", "current_task");  // closes what is shown
  Pass(0.5);
  EXPECT_EQ(Dialog(), Widget::HIDDEN);
  EXPECT_TRUE(ended);
}
