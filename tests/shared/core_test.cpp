// The core's edges: leaving a level, the start on a phone, and what no chapter asks for.
#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/object_params.h"
#include "tests/interface/widgets.h"
#include "tests/play/player.h"

class Core : public Widgets {};

TEST_F(Core, ALevelStoresOnlyTheSettingsAndTimersOfWidgetsThatItHas) {
  // No widget has been added yet, so this value must survive LeaveLevel. After the hint button is
  // added, the same call overwrites it with 0.
  profile.Current().common.hinttimer = 0.5;
  level.cmn.stop_hunt_clock = [] { return 42.5; };
  level.cmn.LeaveLevel();
  EXPECT_FALSE(profile.inventory_autohide);
  EXPECT_EQ(profile.Current().common.hinttimer, 0.5);
  // The time is read back from the profile's text form, which shows that it is also saved and not
  // only held in memory.
  EXPECT_EQ(FromText(ToText(profile), engine.trace).progress["sgm"].common.time, 42.5);

  Add({"int_inventory", "int_button_hint"});
  level.cmn.LeaveLevel();
  EXPECT_TRUE(profile.inventory_autohide);
  EXPECT_EQ(profile.Current().common.hinttimer, 0);
}

TEST_F(Core, WhatWasCollectedBeforeARoomWasAddedIsKept) {
  // The saved list has two flags and the result has one for each of MAP_PLACES: the known ones
  // keep their positions and the rest are false.
  vector<bool> things(MAP_PLACES.size());
  things[1] = true;
  EXPECT_EQ(FromText(R"({"achievements": {"morphtrash": [false, true]}})", engine.trace).achievements.morphtrash,
            things);
}

TEST(LevelSwitch, TheLoadingScreenIsPaintedAndGoesWithTheOldLevel) {
  Player player;
  player.NewProfile();
  player.OpenMenu();
  vector<bool> covered;
  // Looks at the scene at the very moment of the paint message, since the loading screen is gone
  // again shortly after. The list must hold exactly one true, so a second paint would fail too.
  const auto window = player.engine->messages.Subscribe(
      engine::message::PAINT_NOW, [&](const auto&) { covered.push_back(player.engine->scene.IsShown("int_loading")); });
  player.game->level->cmn.LevelSwitch("level");
  player.Wait(0.1);
  EXPECT_EQ(covered, vector{true});
  EXPECT_FALSE(player.engine->scene.Exists("int_loading"));
}

TEST(Android, TheStartWaitsForItsDataAndTheBackButtonStepsBack) {
  Player player;
  player.NewProfile();
  player.engine->device.platform = "android";
  for (const char* state : {"download", "error", "ready"}) {
    player.engine->phone.expansion_files = state;
    player.game->SwitchLevel("menu", "game");
    player.Wait(2);
    // Compared as a string, because == on two character pointers would compare addresses.
    const bool ready = state == string("ready");
    EXPECT_EQ(player.engine->scene.IsShown("spr_common_loading"), !ready) << state;
    EXPECT_EQ(player.Room(), ready ? "rm_menu" : "") << state;
  }
  player.engine->messages.Send(engine::message::BACK_BUTTON);
  EXPECT_TRUE(player.engine->scene.IsShown("wnd_dialog_common"));
}

TEST_F(Core, AModuleWithAStrangeNameIsTakenAndTraced) {
  // The first two names pass silently. The third leaves an error in the trace but is added all the
  // same.
  for (const char* name : {"rm_yard", "levelext", "yard"})
    EXPECT_TRUE(level.Add(std::make_unique<Module>(level, name)));
  EXPECT_EQ(trace, "common_impl.Init()\nError: Use local: yard\n");
}

TEST_F(Core, PlacesAndSizesAreCorrectedForAWideScreen) {
  engine.device.screen_width = 1366;
  level.cmn.SetScreenSize();
  EXPECT_EQ(level.cmn.GetInterfaceScale(), 1);
  // The screen is 342 wider than 1024, half of it on each side: 512 + 171 = 683.
  EXPECT_EQ(level.cmn.CorrectCoords({512, 384}).x, 683);
  // A tutorial place left of the middle moves outwards, from 100 to about 66.6, while the middle
  // itself goes to the new middle, 683.
  EXPECT_EQ(level.cmn.CorrectCoordsTutorial({100, 600}).x, 66.6015625);
  EXPECT_EQ(level.cmn.CorrectCoordsTutorial({512, 600}).x, 683);
  EXPECT_DOUBLE_EQ(level.cmn.CorrectInterfaceScale({1366, 2}).x, 1024);
}

TEST_F(Core, ACrossFadeShowsBothScenesAndTakesNoLock) {
  LayPlace("rm_yard");
  LayPlace("rm_shed");
  level.room.via_black_screen = false;
  Enter("rm_yard");
  ld.GotoRm("shed");
  // Half of the fade, which takes one second. The 0.6 below carries it safely past its end.
  Pass(0.5);
  EXPECT_NEAR(Look("rm_yard").alpha, 0.5, 0.06);
  EXPECT_NEAR(Look("rm_shed").alpha, 0.5, 0.06);
  EXPECT_TRUE(ld.HeldLocks().empty());
  Pass(0.6);
  EXPECT_FALSE(scene.IsShown("rm_yard"));
  // The room is here both the old and the new one, and must not end up hidden, faded or deaf to
  // input.
  Enter("rm_shed");  // into itself
  EXPECT_TRUE(scene.IsShown("rm_shed") && Look("rm_shed").input && Look("rm_shed").alpha == 1);
}

TEST_F(Core, ANoteGrowsOutOfItsPlaceOnlyInACloseUp) {
  LayPlace("rm_yard");
  LayPlace("zz_desk");
  Lay("spr_desk_note", "zz_desk");
  Lay("spr_desk_note_big", "zz_desk", false);
  // A place other than 0, so that the big note can be seen to start from the small one and return
  // to it.
  scene.Set("spr_desk_note", {.x = 70});
  Enter("rm_yard");
  // With only a room open the call must leave the big note alone.
  ld.NoteScale("open", "spr_desk_note");
  EXPECT_FALSE(Look("spr_desk_note_big").input);

  Open("zz_desk");
  // Opening moves the big note from 70 to 0 and fades the small one out, closing does the reverse.
  // Input is locked during either movement and free 0.4 seconds later.
  for (const bool open : {true, false}) {
    ld.NoteScale(open ? "open" : "close", "spr_desk_note");
    EXPECT_TRUE(ld.LockStateNow());
    Pass(0.4);
    EXPECT_EQ(Look("spr_desk_note_big").x, open ? 0 : 70);
    EXPECT_EQ(Look("spr_desk_note_big").input, open);
    EXPECT_EQ(Look("spr_desk_note").alpha, open ? 0 : 1);
    EXPECT_FALSE(ld.LockStateNow());
  }
}

TEST_F(Core, KeptPropertiesBringAnObjectBack) {
  int presses = 0;
  scene.Create("txt_sign", Kind::Text, {.x = 3, .scale_y = 2, .raw_text = "Open", .press = [&] { ++presses; }});
  // A copy, taken before the object is changed, to compare with after the restoration.
  const engine::TextLook words = Look("txt_sign").text;
  const auto kept = GetObjParamsForSet(scene, "txt_sign");
  // Changes each kind of property, also the crop that was not set before. Restoring must therefore
  // clear the crop again, not merely skip it.
  scene.Set("txt_sign",
            {.x = 9, .scale = 5, .crop = Rect{0, 0, 1, 1}, .text = "str_x", .font_size = 9, .press = Handler()});

  scene.Set("txt_sign", kept.value());
  const Object& sign = Look("txt_sign");
  sign.press("");
  EXPECT_TRUE(sign.x == 3 && sign.scale_x == 1 && sign.scale_y == 2 && !sign.crop && presses == 1);
  EXPECT_EQ(sign.text, words);
  EXPECT_FALSE(GetObjParamsForSet(scene, "txt_nowhere"));
}

TEST_F(Core, WhileTheOverlayExecutesEventsNothingFliesAndNoTaskIsAnnounced) {
  struct Overlay : DeveloperOverlay {
    using DeveloperOverlay::DeveloperOverlay;
    bool IsLdCheater() const override { return true; }
    // The flag is up only around the two calls, as it is what tells the interface and the events
    // that they are being executed rather than played.
    void Step() override {
      is_progress_executing_now = true;
      interface.InventoryItemAdd("inv_key", "spr_yard_key");
      cmn.SetEventDone("get_key");
      is_progress_executing_now = false;
    }
    void AddInGameDoneOrder(const string& event) override { done.push_back(event); }
    void InsertFastExecuterFunc(const string&) override {}
    void BbtPrg(const string&) override {}
    vector<string> done;
  };
  // Add returns the module as its base type. The cast to a reference throws if it is not the
  // overlay, so the test cannot go on with a wrong one.
  const auto& overlay = dynamic_cast<Overlay&>(*level.Add(std::make_unique<Overlay>(level)));
  Add({"int_inventory", "int_dialog_task"});
  scene.Create("inv_key", Kind::Picture);
  scene.Create("spr_yard_key", Kind::Picture);
  Tell("get_key", {.type = "get"});
  level.game.level_tasks = {{"get_key", ""}};

  interface.CheaterStep();
  EXPECT_EQ(overlay.done, vector<string>{"get_key"});
  EXPECT_FALSE(scene.Exists("spr_yard_key"));
  EXPECT_TRUE(scene.IsShown("inv_key"));
  // The task itself has moved on, though its dialog stays hidden.
  EXPECT_EQ(profile.task_current["std"], "leveltask_1");
  EXPECT_FALSE(Look("int_dialog_task").visible);
}

TEST_F(Core, TheEnlargedItemClosesTheCloseUpAndRunsWhatWaitedForIt) {
  Add({"int_deploy_inv"});
  for (const char* place : {"rm_yard", "zz_desk", "deploy_inv_map"}) LayPlace(place);
  Enter("rm_yard");
  Open("zz_desk");
  int runs = 0;
  // The last argument ties the handler to the item: it waits for the enlarged map instead of
  // running for the event alone.
  level.cmn.AddSubscriber(
      "get_map", [&] { ++runs; }, "inv_map");
  level.cmn.CallEventHandler("get_map");

  // The same call shows the item and, made again, puts it away. The handler must have run once
  // over both.
  for (const bool shown : {true, false}) {
    interface.DeployInvShow("inv_map");
    Pass(1.2);
    EXPECT_EQ(scene.IsShown("deploy_inv_map"), shown);
  }
  EXPECT_EQ(runs, 1);
  EXPECT_FALSE(scene.IsShown("zz_desk"));
}
