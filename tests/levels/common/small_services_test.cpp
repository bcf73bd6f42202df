// Named timers, finished places, thrown pieces, pooled objects.
#include "game/levels/common/dormant/developer_aids.h"
#include "game/levels/common/numbered_names.h"
#include "game/levels/common/puzzles/object_pool.h"
#include "game/levels/common/puzzles/shuffle.h"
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
  EXPECT_FALSE(ld.IsLastActionLeft({"get_coin", "use_rope"}));

  Done("use_rope");
  EXPECT_TRUE(ld.IsLastActionLeft({"get_coin", "use_rope"}));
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

TEST_F(BareLevel, WhatADestroyedPoolHandedOutPlaysToItsEnd) {
  LayPlace("mg_board");
  string trail;
  {
    ObjectPool pool(engine, "board");
    pool.obj_new("trail", Kind::Particles, "mg_board", {});
    pool.obj_prepare("trail", 2);
    EXPECT_FALSE(ObjectPool(engine, "board")) << "the name is taken";
    trail = pool.obj_get("trail");
    pool.obj_put(trail, 2);
  }
  Pass(1.9);
  EXPECT_EQ(scene.ParentOf(trail), "mg_board");
  Pass(0.2);
  EXPECT_FALSE(scene.Exists(trail));
  EXPECT_FALSE(scene.Exists("obj_common_impl_pool_root_board_trail_1"));
}

TEST_F(BareLevel, MovesTakeTheSpeedsTheyAreGiven) {
  LayPlace("mg_board");
  Lay("spr_board_1", "mg_board");
  ld.Fly("spr_board_1", {300, 0}, {.speed = 300, .speed_pow = 1, .interpolation = STRAIGHT, .pause = 0.5});
  Pass(1);
  EXPECT_NEAR(scene.Get("spr_board_1").x, 150, 1e-6);
  Pass(0.5);

  string landed;
  ld.ObjDrop("spr_board_1",
             {.v_x = 100, .v_y = 100, .g = 0, .y_max = 95, .func_end = [&](const string& piece) { landed = piece; }});
  Pass(0.6);
  EXPECT_EQ(landed, "spr_board_1");
  EXPECT_NEAR(scene.Get("spr_board_1").x, 400, 1e-6) << "ten steps of ten points";
}

TEST_F(BareLevel, StoppingTheFloatingLeavesOtherMovesAlone) {
  LayPlace("mg_board");
  for (const char* piece : {"spr_board_1", "spr_board_2"}) {
    Lay(piece, "mg_board");
    scene.Animate(piece, Track::X, {{0}, {1, STRAIGHT, 100}});
  }
  ld.ObjLevitationStart("spr_board_1", {{Track::Angle, {4, 4, 1, 1}}});
  EXPECT_TRUE(ld.ObjLevitationStop("spr_board_1"));
  EXPECT_FALSE(ld.ObjLevitationStop("spr_board_2"));
  EXPECT_FALSE(scene.IsAnimated("spr_board_1", Track::Angle));
  Pass(1.1);
  for (const char* piece : {"spr_board_1", "spr_board_2"}) EXPECT_EQ(scene.Get(piece).x, 100);
}

TEST_F(BareLevel, WhatFloatsKeepsTheSizeThatItHad) {
  LayPlace("mg_board");
  Lay("spr_board_1", "mg_board");
  scene.Set("spr_board_1", {.scale = 0.8});
  ld.ObjLevitationStart("spr_board_1", {{Track::ScaleX, {3, 4, 0.01, 0.02}}, {Track::ScaleY, {3, 4, 0.01, 0.02}}});
  Pass(1);
  EXPECT_NEAR(scene.Get("spr_board_1").scale_x, 0.8, 0.021);
  EXPECT_NEAR(scene.Get("spr_board_1").scale_y, 0.8, 0.021);
}

TEST_F(BareLevel, AShuffledListIsNeverInItsOwnOrder) {
  for (int i = 0; i < 20; ++i) EXPECT_EQ(Shuffle(vector{1, 2}, engine.random), (vector{2, 1}));
  EXPECT_EQ(Shuffle(vector{7, 7}, engine.random), (vector{7, 7}));
}

TEST_F(BareLevel, ADevelopersMarkFadesAfterItsLastMove) {
  LayPlace("rm_yard");
  Enter("rm_yard");
  const string dot = "spr_common_impl_debag_dot_rm_yard_here";
  Debag(level).Dot("here", {1, 1});
  Pass(1);
  Debag(level).Dot("here", {5, 5});
  Pass(1);
  EXPECT_EQ(scene.OnScreen(dot), (Point{5, 5}));
  Pass(0.3);
  EXPECT_FALSE(scene.Exists(dot));
}

TEST_F(BareLevel, ADevelopersLineAndStopwatchTellTheTruth) {
  LayPlace("rm_yard");
  Enter("rm_yard");
  Debag(level).Line("way", {10, 10}, {40, 50});
  const Point end = scene.ToScreen("spr_common_impl_debag_line_rm_yard_way") * Point{2, 0};  // of its small square
  EXPECT_NEAR(end.x, 40, 1e-6);
  EXPECT_NEAR(end.y, 50, 1e-6);

  Clock clock(level);
  clock.Start("board");
  clock.Restart();
  clock.Stop();
  EXPECT_NE(trace.find("Clock board 0.0"), string::npos) << trace;
  EXPECT_NE(trace.find("Clock  0.0"), string::npos) << "started anew without a name";
}

TEST_F(BareLevel, OnlyAFewPuffsLastAtATime) {
  LayPlace("rm_yard");
  Enter("rm_yard");
  scene.MovePointer({300, 200});
  const auto puff = [this](const SceneOdds::Puff& how) {
    ld.MicroClick("dust", how);
    return scene.Children("rm_yard").size();
  };
  for (const size_t alive : {1, 2, 3}) {
    EXPECT_EQ(puff({.t_delay = 0.2, .life_time = 0.6}), alive);
    EXPECT_EQ(puff({.t_delay = 0.2, .life_time = 0.6}), alive) << "not so soon";
    Pass(0.25);
  }
  EXPECT_EQ(scene.OnScreen(scene.Children("rm_yard")[0]), (Point{300, 200}));
  Pass(0.5);
  EXPECT_EQ(puff({.count_max = 1}), 1U);
  Pass(0.25);
  EXPECT_EQ(puff({.count_max = 1}), 1U);
}

TEST_F(BareLevel, AClipKeepsThePlaceOfWhatItCarried) {
  LayPlace("rm_yard");
  scene.Create("anm_yard_crane", Kind::Clip);
  scene.Attach("anm_yard_crane", "rm_yard");
  Lay("spr_yard_hook", "anm_yard_crane");
  Lay("spr_yard_rope", "rm_yard");
  scene.Set("spr_yard_hook", {.x = 7});
  for (const char* object : {"spr_yard_hook", "spr_yard_rope"}) ld.TagedObjDel(object);
  ld.ShowObjTree("rm_yard", {"x"});
  EXPECT_TRUE(
      trace.ends_with("\nrm_yard   x = 0\n"
                      "| anm_yard_crane   x = 0\n"
                      "| | taged_spr_yard_hook   x = 7\n"
                      "| spr_yard_rope   x = 0\n\n"))
      << trace;
}

TEST_F(BareLevel, ATapAlsoTellsWhatAPointerWouldLearn) {
  LayPlace("rm_yard");
  for (const char* object : {"spr_yard_key", "spr_yard_cat"}) Lay(object, "rm_yard");
  string heard;
  scene.Set("spr_yard_key", {.press = [&] { heard += "taken"; }, .enter = [&] { heard += "a key, "; }});
  scene.Set("spr_yard_cat", {.press = [&] { heard += ", meow"; }});
  for (const char* object : {"spr_yard_key", "spr_yard_cat"}) {
    level.port.InventoryPopupItem(object);
    EXPECT_FALSE(scene.Get(object).enter);
    scene.Get(object).press(object);
  }
  EXPECT_EQ(heard, "a key, taken, meow");
}

TEST_F(BareLevel, AFilmOfHalfItsSizeGrowsOnTheFirstVisitOnly) {
  LayPlace("rm_menu");
  Lay("vid_menu_vostral_loop_168", "rm_menu");
  for (int visit = 0; visit < 2; ++visit) level.port.VideoResizeInRoom("rm_menu");
  EXPECT_EQ(scene.Get("vid_menu_vostral_loop_168").scale_x, 2);
}

TEST_F(BareLevel, AChaptersGatesAreThoseWithALight) {
  level.game.room_names = {"rm_yard", "rm_never_loaded"};
  LayPlace("rm_yard");
  for (const char* object : {"grm_yard_street", "grm_yard_street_focus", "grm_yard_well", "gzz_yard_box_focus"})
    Lay(object, "rm_yard");
  EXPECT_EQ(level.port.GetCurListGates(), vector<string>{"grm_yard_street_focus"});
}

TEST_F(BareLevel, OnlyAnIPhoneMayZoomIntoASearch) {
  LayPlace("ho_shop");
  string told;
  const auto heard = engine.messages.Subscribe(engine::message::ALLOW_ZOOM, [&](const engine::Parameters& zoom) {
    told = engine::Read(zoom, "allow").On() ? "zoom" : "no zoom";
  });
  const auto ask = [&](const char* platform, const char* model, bool may_drag, bool only_object) {
    engine.device.platform = platform;
    engine.device.model = model;
    told.clear();
    scene.Set("ho_shop", {.drag = false});
    level.interface.EnableHoZoom("ho_shop", may_drag, only_object);
    return told + (scene.Get("ho_shop").drag ? ", drag" : "");
  };
  EXPECT_EQ(ask("ios", "iPhone 8", false, false), "zoom");
  EXPECT_EQ(ask("ios", "iPhone 8", true, false), "no zoom, drag");
  EXPECT_EQ(ask("ios", "iPad", false, false), "no zoom");
  EXPECT_EQ(ask("pc", "", true, false), "");
  EXPECT_EQ(ask("pc", "", true, true), "no zoom");
}

TEST_F(BareLevel, AnActionBreaksIntoAClipThatGoesOnAfterwards) {
  LayPlace("rm_yard");
  scene.Create("anm_yard_dog", Kind::Clip);
  scene.Tell("anm_yard_dog", {.lengths = {{"barks", 1}, {"breathes", 2}}});
  scene.Attach("anm_yard_dog", "rm_yard");
  ld.PlayCheck("anm_yard_dog", "breathes", "aud_breath");
  ld.PlayCheck("anm_yard_dog", "barks", "aud_bark");  // it is busy
  EXPECT_TRUE(ld.SoundIsPlaying("aud_breath") && !ld.SoundIsPlaying("aud_bark"));

  bool barked = false;
  ld.PlayFromStatic("anm_yard_dog", "barks", "breathes", [&] { barked = true; });
  EXPECT_TRUE(ld.LockStateNow());
  Pass(1.1);
  EXPECT_TRUE(barked && !ld.LockStateNow());
  EXPECT_TRUE(scene.IsPlaying("anm_yard_dog"));
}

TEST_F(BareLevel, SoundsByPathAreStoppedByTheirLists) {
  const auto playing = [this](const char* channel) { return engine.sounds.PlayingOn(channel); };
  ld.PlayAudio(AudioType::Mus, "menu/a_mus", true);
  ld.PlayAudio(AudioType::Mus, "menu/b_mus", true);
  ld.PlayAudio(AudioType::Mus, "menu/b_mus", true);
  ld.StopAllMus("menu/b_mus");
  EXPECT_FALSE(ld.SoundBackTheme()) << "one music at a time";
  ld.EnvPlay({"b_env", "c_env"});
  ld.EnvPlay({"a_env", "b_env"});
  Pass(1);
  EXPECT_EQ(playing(engine::SOUNDTRACK), vector<string>{"assets/levels/menu/b_mus"});
  EXPECT_EQ(playing(engine::ENV), (vector<string>{"assets/levels/b_env", "assets/levels/a_env"}));
  ld.StopSound("b_env");
  EXPECT_EQ(playing(engine::ENV), vector<string>{"assets/levels/a_env"});
}

TEST_F(BareLevel, AClueFliesIntoTheDiaryAndTheSceneComesBack) {
  for (const char* place : {"rm_yard", "zz_well"}) LayPlace(place);
  Lay("spr_well_glove", "zz_well");
  Tell("get_glove", {.type = "get", .room = "rm_yard", .zz = "zz_well"});
  Enter("rm_yard");
  Open("zz_well");
  ld.HideCurrentInterface();
  Pass(0.5);
  EXPECT_EQ(scene.Get("zz_well").alpha, 0);
  ld.ShowCurrentInterface("glove");
  Pass(2);
  EXPECT_TRUE(ld.LockStateNow());
  Pass(0.3);
  EXPECT_FALSE(ld.LockStateNow());
  EXPECT_TRUE(level.cmn.IsEventDone("get_glove"));
  EXPECT_EQ(scene.Get("zz_well").alpha, 1);
  EXPECT_FALSE(scene.IsShown("spr_well_glove"));
}

TEST(NumberedNames, EndInTheirNumber) {
  EXPECT_EQ(NumberFromString("obj_int_taskpanel_task_13"), 13);
  EXPECT_EQ(NumberFromString("vid_cerber_static_02"), 2);
  EXPECT_EQ(NumberFromString("gzz_behindcathedral_cart"), std::nullopt);
  EXPECT_EQ(NumberFromString("19876543210"), 9876543210) << "ten digits at most";
}
