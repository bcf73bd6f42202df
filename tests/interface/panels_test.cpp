#include "tests/interface/bars.h"

class HoTest : public BarsTest {
 protected:
  HoTest() : BarsTest("ho_shop") {
    level.cmn.SubscribeEvents();
    profile.Current().events["win_shop"];
    level.game.relations["ho_shop"].exitroom = "rm_seafront";
    AddModule("ho_shop").Offer("HoComplete", [this](const string&) { ++completed; });
    for (const string task : {"aaa", "bbb", "ccc"}) Thing("spr_shop_" + task, {200, 300});
  }

  ProgressRecord& Record() { return profile.Current().events["win_shop"]; }
  string Row(int row) { return engine.texts.Shown(Look("txt_int_taskpanel_task_" + std::to_string(row)).text); }

  int completed = 0;
};

TEST_F(HoTest, TheTaskListCountsWhatIsLeftAndEndsWithTheLastFind) {
  engine.texts.Add("tsk_shop_aaa", "apple");
  engine.texts.Add("tsk_shop_bbb", "bottle");
  Record().start = true;
  Record().found = {{.task = "aaa", .object = "spr_shop_aaa0"}};
  Record().unmark["bbb"] = true;
  interface.TaskPanelShow({{.name = "aaa", .count = 3}, {.name = "bbb", .marked = true}});
  Pass(0.6);
  EXPECT_EQ(Row(1), "apple (2)");
  EXPECT_EQ(Row(2), "bottle");
  EXPECT_EQ(Look("txt_int_taskpanel_task_2").colour, int_taskpanel_impl::GetTaskColors());

  interface.TaskPanelTaskComplete("shop", "aaa", "spr_shop_aaa");
  EXPECT_TRUE(ld.SoundIsPlaying("aud_ho_clk"));
  Pass(1);
  EXPECT_EQ(Row(1), "apple");
  EXPECT_FALSE(Record().done);

  // Two quick last finds: the scene stays locked until the second has sparkled.
  interface.TaskPanelTaskComplete("shop", "bbb", "spr_shop_bbb");
  Pass(0.3);
  interface.TaskPanelTaskComplete("shop", "aaa", "spr_shop_ccc");
  EXPECT_EQ(completed, 1);
  EXPECT_TRUE(Record().done);
  EXPECT_EQ(profile.Current().common.currentroom, "rm_seafront");
  Pass(0.4);
  EXPECT_THAT(ld.HeldLocks(), Not(IsEmpty()));
  EXPECT_TRUE(interface.Added<int_taskpanel>()->IsOnScreen());
  Pass(1);
  EXPECT_EQ(interface.Added<int_taskpanel>()->GetState(), Widget::HIDDEN);
}

TEST_F(HoTest, TheHintLightsWhatCanBeDone) {
  vector<string> lit;
  const auto heard = engine.messages.Subscribe(Command_Effect_ShowHoHint, [&](const engine::Parameters& message) {
    for (const auto& target : Read(message, "hint").List()) lit.push_back(Read(target, "obj_name").Text());
  });
  scene.Set("spr_shop_aaa", {.input = false});
  interface.TaskPanelShow({{.name = "aaa", .hint = {{"spr_shop_aaa"}, {"spr_shop_bbb", "spr_shop_ccc"}}}});
  interface.TaskPanelHoHintShow();
  EXPECT_THAT(lit, ElementsAre("spr_shop_bbb", "spr_shop_ccc"));
}

TEST_F(HoTest, TheItemPanelLosesWhatIsFoundAndGivesTheRestBack) {
  scene.Create("obj_shop_items", Kind::Group);
  vector<HoItemEntry> items;
  Record().found = {{.item = "spr_shop_ccc"}};
  for (const string item : {"aaa", "bbb", "ccc"}) {
    scene.Create("itm_shop_" + item, Kind::Picture, {.drag = true});
    scene.Attach("itm_shop_" + item, "obj_shop_items");
    interface.ItemPanelItemAdd(items, item);
  }
  ASSERT_EQ(items.size(), 2U);
  interface.ItemPanelShow(items);
  Pass(0.6);
  interface.ItemPanelHide();
  Pass(0.6);
  EXPECT_EQ(scene.ParentOf("itm_shop_aaa"), "obj_shop_items");

  // A picture is found by dragging it to its place.
  scene.Set("itm_shop_aaa", {.drop = [&](const string& item) {
              if (scene.DroppedOn(item, "spr_shop_aaa")) interface.ItemPanelItemRemove(item);
            }});
  interface.ItemPanelShow(items);
  Pass(0.6);
  Drag("itm_shop_aaa", {800, 100});
  Pass(0.5);
  EXPECT_TRUE(scene.Exists("itm_shop_aaa"));
  Drag("itm_shop_aaa", {200, 300});
  EXPECT_FALSE(scene.Exists("itm_shop_aaa"));
  EXPECT_EQ(completed, 0);
  level.cmn.HoItemFind("spr_shop_bbb", "bbb");
  EXPECT_FALSE(scene.Exists("itm_shop_bbb"));
  EXPECT_EQ(completed, 1);
  ld.DialogHo_Show();
  Pass(1);
}

TEST_F(HoTest, AThingMayBeFoundByCarryingItToItsPlace) {
  vector<string> found;
  dynamic_cast<TestModule&>(*level.Find("ho_shop")).Offer("ItemFound", [&](const string& thing) {
    found.push_back(thing);
  });
  Thing("obj_shop_aaa", {600, 300});
  level.cmn.HoItemFind("spr_shop_aaa");
  EXPECT_THAT(found, IsEmpty());
  EXPECT_FALSE(Record().start);
  scene.Set("spr_shop_aaa", {.x = 610});
  level.cmn.HoItemFind("spr_shop_aaa");
  EXPECT_THAT(found, ElementsAre("spr_shop_aaa"));
  EXPECT_TRUE(Record().start);
}

TEST_F(HoTest, AListOfItsOwnStandsWhereTheSceneHasIt) {
  auto& look = interface.Added<int_taskpanel>()->look;
  scene.Create("obj_shop_taskpanel", Kind::Group, {.x = 500, .y = 720});
  look.HideTextPanel("shop");  // before the panel is shown, and after it
  interface.TaskPanelShow({{.name = "aaa"}});
  look.HideTextPanel("shop");
  Pass(0.6);
  EXPECT_EQ(scene.OnScreen("obj_shop_taskpanel"), (Point{500, 720}));
  interface.TaskPanelHide();
  Pass(0.6);
  look.ShowTextPanel("shop");
  EXPECT_EQ(scene.OnScreen("obj_shop_taskpanel"), (Point{500, 720}));
  EXPECT_EQ(scene.ParentOf("obj_shop_taskpanel"), "");
}

class PairTest : public BarsTest {
 protected:
  PairTest() : BarsTest("ho_pairs") {
    profile.Current().events["win_pairs"];
    for (const string task : {"aaa", "bbb", "ccc", "ddd", "eee", "fff"}) {
      for (const string num : {"1", "2"}) {
        const string container = Container(task, num);
        Thing(container, {100, 100});
        Thing("spr_pairs_" + task + "_" + num, {100, 100});
        scene.Create("anm_pairs_anim_open_" + task + "_" + num, Kind::Clip);
      }
    }
    pairs.PanelHoPairEffect_ResetState("pairs");
    pairs.ProcessHoPairStart("pairs");
    pairs.PanelHoPair_Show("pairs");
    Pass(0.6);
  }
  static string Container(const string& task, const string& num) { return "obj_pairs_" + task + "_close_" + num; }
  void Open(const string& task, const string& num) {
    pairs.ItemHoPairOpen(Container(task, num));
    EXPECT_TRUE(ld.LockStateNow());
    Pass(1.1);
  }
  const vector<HoFind>& Found() { return profile.Current().events["win_pairs"].found; }
  string Left() { return engine.texts.Shown(Look("txt_int_panelhopair").text); }

  PairScenes& pairs = level.interface_impl;
};

TEST_F(PairTest, TwoOfATaskAreFoundAndOthersCloseAgain) {
  Open("aaa", "1");
  EXPECT_FALSE(ld.LockStateNow());
  Open("bbb", "1");
  Pass(1);
  EXPECT_EQ(Look("anm_pairs_anim_open_aaa_1").player.function, "anim_open_aaa_1") << "there is time to look at both";
  EXPECT_TRUE(ld.LockStateNow());
  Pass(1.5);
  EXPECT_TRUE(Look(Container("aaa", "1")).input);
  EXPECT_THAT(Found(), IsEmpty());

  int pair = 0;
  for (const string task : {"aaa", "bbb", "ccc", "ddd", "eee", "fff"}) {
    Open(task, "1");
    Open(task, "2");
    Pass(1);
    EXPECT_EQ(Look("spr_int_panelhopair_check_light_" + std::to_string(++pair)).alpha, 1);
    EXPECT_EQ(Left(),
              pair == 6 ? "" : "Open two hiding places that hold a pair. Pairs left: " + std::to_string(6 - pair));
  }
  EXPECT_TRUE(profile.Current().events["win_pairs"].done);
}
