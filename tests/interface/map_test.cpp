// The chapter map: whose page, which marks, and the journey.
#include "game/shared/interface/int_map.h"
#include "tests/interface/widgets.h"

class ChapterMap : public Widgets {
 protected:
  ChapterMap() {
    Add({"int_lock", "int_map"});
    for (const char* room : {"seafront", "avenue", "circussquare", "forest"}) {
      LayPlace("rm_" + string(room));
      level.game.room_names.push_back("rm_" + string(room));
      level.game.progress_names.push_back("opn_" + string(room));
    }
    Done("opn_seafront");
    Done("opn_avenue");
    Enter("rm_seafront");
  }
  ~ChapterMap() override { EXPECT_EQ(ld.HeldLocks(), vector<string>{}); }

  void OpenMap() {
    level.interface.MapShow();
    Pass(0.5);
  }
  void Press(const string& room) {
    scene.MovePointer(scene.OnScreen("spr_map_impl_" + room));
    scene.PressPointer();
  }
  bool IsMarked(const string& room, const string& mark) const {
    return scene.Get("spr_map_impl_" + room + "_pointer_screen_" + mark).alpha == 1;
  }
  string NameShown() const {
    string name;
    for (const string& letter : scene.Children("spr_map_magnifier"))
      if (scene.Get(letter).alpha > 0) name += scene.Get(letter).text.id;
    return name;
  }
};

TEST_F(ChapterMap, TakesThePlayerToAPlaceVisitedBefore) {
  bool told = false;
  level.cmn.AddSubscriber("show_map", [&] { told = true; });
  OpenMap();
  EXPECT_TRUE(told);
  EXPECT_TRUE(ld.is_in_map);

  Press("circussquare");  // still covered
  scene.ReleasePointer();
  Press("seafront");
  Pass(0.8);
  EXPECT_EQ(NameShown(), "The seafront");
  scene.MovePointer({500, 50});  // changed their mind
  scene.ReleasePointer();
  Pass(0.5);
  Press("avenue");
  Pass(0.9);
  EXPECT_EQ(NameShown(), "") << "the first one goes before the next one comes";
  Pass(0.8);
  EXPECT_EQ(NameShown(), "The avenue");
  scene.ReleasePointer();
  Click("obj_map_btn_close");  // too late
  Pass(1.4);
  EXPECT_EQ(level.cmn.GetCurrentRoom(), "rm_seafront");
  Pass(1.4);
  EXPECT_EQ(NameShown(), "");
  EXPECT_EQ(level.cmn.GetShownRoom(), "rm_avenue");
  EXPECT_FALSE(ld.is_in_map);
  EXPECT_FALSE(scene.IsShown("int_map_impl"));
}

TEST_F(ChapterMap, ALongPressTravelsAtOnceAndALockedPlaceNever) {
  OpenMap();
  level.interface.LockMapRm("rm_avenue", true);
  Press("avenue");
  Pass(2.5);
  scene.ReleasePointer();
  Pass(0.1);
  EXPECT_EQ(level.cmn.GetCurrentRoom(), "rm_seafront");

  level.interface.LockMapRm("avenue", false);
  Press("avenue");
  Pass(2.5);
  scene.ReleasePointer();
  Pass(0.1);
  EXPECT_EQ(level.cmn.GetCurrentRoom(), "rm_avenue");
  Pass(2);
}

TEST_F(ChapterMap, TellsWhatIsLeftToDoWhereTheGameModeAllows) {
  Tell("get_shawl", {.type = "get", .room = "rm_avenue", .get_obj = "spr_avenue_shawl"});
  Lay("spr_avenue_shawl", "rm_avenue");
  Lay("anm_morphcollect_2", "rm_avenue");
  ld.hint["puzzle5"] = {.room = "rm_avenue"};
  ld.SmartHint_Init();

  Achievements& found = game.profile.achievements;
  const auto nothing = [] {};
  const struct {
    const char* when;
    int mode;
    bool tasks_in_custom;
    std::function<void()> before;
    bool task, hidden;
  } cases[]{
      {"casual", CASUAL, false, nothing, true, true},
      {"hardcore", HARDCORE, true, nothing, false, false},
      {"custom with tasks", CUSTOM, true, nothing, true, true},
      {"custom without", CUSTOM, false, nothing, false, false},
      {"miniature taken", ADVANCED, false, [&] { found.miniature[1] = true; }, true, true},
      {"all taken", ADVANCED, false, [&] { found.puzzle[4] = true, Done("get_shawl"); }, false, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.when);
    game.profile.gamemode = c.mode;
    game.profile.gamemode_custom.tasks = c.tasks_in_custom;
    c.before();
    OpenMap();
    EXPECT_EQ(IsMarked("avenue", "action"), c.task);
    EXPECT_EQ(IsMarked("avenue", "place"), !c.task);
    EXPECT_EQ(IsMarked("avenue", "puzzle"), c.hidden);
    Click("obj_map_btn_close");
    Pass(0.5);
  }
  EXPECT_TRUE(scene.Get("obj_map_legend_hidden").visible);
  level.prg.current = "ext";
  OpenMap();
  EXPECT_FALSE(scene.Get("obj_map_legend_hidden").visible) << "explains a mark that the bonus chapter never shows";
}

TEST_F(ChapterMap, OpensAtThePlayersPageAndTurns) {
  OpenMap();
  Click("spr_map_arrow_1_2");  // nobody has been there
  EXPECT_TRUE(ld.HeldLocks().empty());
  Click("obj_map_btn_exit");
  Pass(0.5);

  Done("opn_forest");
  LayPlace("ho_trees");
  Enter("rm_forest");
  Enter("ho_trees");
  OpenMap();
  EXPECT_TRUE(scene.IsShown("spr_map_impl_forest"));
  EXPECT_TRUE(scene.IsShown("spr_map_impl_pointer_screen_player"));

  Click("spr_map_arrow_2_1");
  Click("obj_map_btn_close");  // not while the page turns
  Pass(0.5);
  EXPECT_TRUE(ld.is_in_map);
  EXPECT_FALSE(scene.IsShown("spr_map_impl_forest"));
  EXPECT_EQ(scene.Get("spr_map_impl_avenue").alpha, 1);
  EXPECT_EQ(scene.Get("spr_map_arrow_1_2").alpha, 1);
  Click("obj_map_btn_close");
  Pass(0.5);
  OpenMap();
  EXPECT_EQ(scene.Get("spr_map_impl_forest").scale_x, 1) << "on the page that was turned away";
}

TEST_F(ChapterMap, ANewWayUncoversAPlace) {
  Lay("grm_avenue_circussquare", "rm_avenue", false);
  ld.SmartHint_Init();
  OpenMap();
  auto* map = level.interface.Added<int_map>();
  map->ShowNewLocations();
  EXPECT_FALSE(scene.Get("spr_map_impl_circussquare").input);
  scene.Set("grm_avenue_circussquare", {.input = true});
  map->ShowNewLocations();
  Pass(1);
  EXPECT_EQ(scene.Get("spr_map_impl_circussquare").alpha, 1);
}
