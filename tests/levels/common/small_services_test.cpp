// Named timers, finished places, thrown pieces, pooled objects.
#include "game/levels/common/numbered_names.h"
#include "game/levels/common/puzzles/object_pool.h"
#include "tests/bare_level.h"

TEST_F(BareLevel, ANamedTimerExistsWhileItRuns) {
  int rings = 0;
  const std::function<void()> ring = [&] {
    EXPECT_FALSE(scene.Exists("tmr_bell"));
    if (++rings == 1) ld.StartTimer("tmr_bell", 1, ring);
  };
  ld.StartTimer("tmr_bell", 0, ring);
  EXPECT_TRUE(scene.Exists("tmr_bell"));
  EXPECT_EQ(rings, 0) << "never inside the call that started it";
  Pass(0.1);
  EXPECT_EQ(rings, 1);

  Pass(0.5);
  ld.StartTimer("tmr_bell", 1, ring);  // anew
  Pass(0.7);
  EXPECT_EQ(rings, 1);
  Pass(0.3);
  EXPECT_EQ(rings, 2);

  ld.StartTimer("tmr_bell", 1, ring);
  scene.Delete("tmr_bell");
  Pass(2);
  EXPECT_EQ(rings, 2);
}

TEST_F(BareLevel, ACloseUpIsCompleteWhenNothingIsLeftInIt) {
  Tell("get_coin", {.type = "get", .room = "rm_yard", .zz = "zz_well"});
  Tell("use_rope", {.type = "use", .room = "rm_yard", .zz = "zz_well"});
  Tell("clk_door", {.type = "click", .room = "rm_yard"});
  EXPECT_FALSE(ld.ZzCompleteCheck("get_coin"));

  Done("use_rope");
  EXPECT_TRUE(ld.ZzCompleteCheck("zz_well", ALL_BUT, "get"));
  EXPECT_FALSE(ld.ZzCompleteCheck("zz_well", ONLY, "get"));
  EXPECT_FALSE(ld.ZzCompleteCheck("use_rope"));

  Done("get_coin");
  EXPECT_TRUE(ld.ZzCompleteCheck("use_rope"));
  EXPECT_FALSE(ld.ZzCompleteCheck("clk_door")) << "it happens in no close-up";

  // A paper that can be read again keeps its close-up open.
  LayPlace("zz_well");
  Lay("spr_well_note", "zz_well");
  Lay("spr_well_note_open", "zz_well", false);
  ld.NoteInit("spr_well_note", "spr_well_note_open");
  EXPECT_FALSE(ld.ZzCompleteCheck("use_rope"));
  ld.NoteRelaseLock("spr_well_note");
  EXPECT_TRUE(ld.ZzCompleteCheck("use_rope"));
}

TEST_F(BareLevel, ThrownPiecesComeBackExactlyIntoTheirPlaces) {
  LayPlace("mg_board");
  const vector<string> pieces{"spr_board_1", "spr_board_2"};
  for (const string& piece : pieces) {
    Lay(piece, "mg_board");
    scene.Set(piece, {.x = 300, .y = 400, .scale_x = -1, .scale_y = 1, .angle = 0.25});
  }
  bool out = false, back = false;
  ld.ObjsDropWave(pieces, {300, 300}).Then([&] { out = true; });
  while (!out) Pass(0.05);
  for (const string& piece : pieces) {
    EXPECT_GT(scene.Get(piece).y, 1000);
    scene.Set(piece, {.x = 300, .y = 400, .scale_x = -1, .scale_y = 1, .angle = 0.25});
  }
  ld.ObjsDrop(pieces, {.reverse = true}, 0.075).Then([&] { back = true; });
  EXPECT_LT(scene.Get(pieces[0]).y, -500) << "they start above the field";
  while (!back) Pass(0.05);
  for (const string& piece : pieces) {
    const Object& home = scene.Get(piece);
    EXPECT_EQ((Point{home.x, home.y}), (Point{300, 400}));
    EXPECT_EQ(home.scale_x, -1);
    EXPECT_EQ(home.scale_y, 1);
    EXPECT_EQ(home.angle, 0.25);
  }
}

TEST_F(BareLevel, APoolHandsOutWhatCameBack) {
  LayPlace("mg_board");
  ObjectPool pool(engine, "board");
  pool.obj_new("step", Kind::Picture, "mg_board", {.alpha = 0.5});
  const string first = pool.obj_get("step"), second = pool.obj_get("step", 2);
  EXPECT_EQ(scene.ParentOf(second), "mg_board");
  pool.obj_put(first);
  pool.obj_put(first);
  EXPECT_EQ(pool.obj_get("step"), first);
  EXPECT_NE(pool.obj_get("step"), first) << "it came back once";
  Pass(2.1);
  EXPECT_NE(scene.ParentOf(second), "mg_board");
}

TEST(NumberedNames, EndInTheirNumber) {
  EXPECT_EQ(NumberFromString("obj_int_taskpanel_task_13"), 13);
  EXPECT_EQ(NumberFromString("vid_cerber_static_02"), 2);
  EXPECT_EQ(NumberFromString("gzz_behindcathedral_cart"), std::nullopt);
  EXPECT_EQ(NumberFromString("19876543210"), 9876543210) << "ten digits at most";
}
