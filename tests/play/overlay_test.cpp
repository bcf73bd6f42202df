// The developer overlay, by its keys and buttons.
#include <algorithm>

#include "game/levels/stories.h"
#include "game/shared/cheater/overlay/fast_travel_grid.h"
#include "tests/play/developer.h"

using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
namespace key = engine::key;

namespace {

class Overlay : public testing::Test, public Developer {
 protected:
  Overlay() {
    StandBefore("get_earrings");
    ToggleOverlay();
  }
  void UseTool(const string& tool) {
    Click("spr_cheater_but");
    Click("spr_cheater_but_tarnwell_" + tool);
    Click("spr_cheater_but");
  }

  engine::Scene& scene = engine->scene;
  ProfileState& profile = game->profile;
};

}  // namespace

TEST(DeveloperMode, WithoutItNothingIsLoadedAndWithoutTheEditorFewKeysAct) {
  Developer player;
  player.engine->device.developer = false;
  player.StandBefore("get_earrings");
  player.Press('Q');
  EXPECT_FALSE(player.engine->scene.Exists("cheater") || player.IsDone("get_earrings"));

  player.engine->device.developer = true;
  player.engine->device.editor = false;
  player.Enter("level");
  player.Press(key::PAGE_DOWN);
  EXPECT_FALSE(player.IsDone("get_earrings") || player.CanReach("spr_cheater_but"));
  player.Press('Q');
  EXPECT_TRUE(player.IsDone("get_earrings"));

  player.Enter("menu");
  player.ToggleOverlay();
  for (const int code : {int{'Q'}, int{'B'}}) player.Press(code);
  EXPECT_TRUE(player.CanReach("spr_cheater_execute_back"));
  EXPECT_FALSE(player.CanReach("spr_cheater_room_back") || player.CanReach("spr_cheater_progress_step"));
  EXPECT_THAT(player.Faults(), IsEmpty());
}

TEST_F(Overlay, TheEventListPagesThroughAllThatIsNotDone) {
  const vector<string>& events = game->level->game.progress_names;
  profile.Current().events[events[100]].done = true;
  vector<string> wanted = events;
  std::erase_if(wanted, [&](const string& event) { return IsDone(event); });

  Click("spr_cheater_progress_back");
  EXPECT_FALSE(CanReach("obj_cheater_progress_arrow_left") || CanReach("spr_cheater_progress_176"));
  const Colour resting = Look("spr_cheater_progress_2").colour;
  scene.MovePointer(scene.OnScreen("spr_cheater_progress_3"));
  EXPECT_NE(Look("spr_cheater_progress_2").colour, resting);
  scene.LeavePointer();
  EXPECT_EQ(Look("spr_cheater_progress_2").colour, resting);

  for (std::size_t i = 0; i < wanted.size(); ++i) {
    const string record = "cheater_progress_" + std::to_string(i + 1);
    if (!CanReach("spr_" + record)) Click("obj_cheater_progress_arrow_right");
    const string label = Reads("txt_" + record);
    ASSERT_THAT(label, testing::EndsWith(wanted[i]));
    if (wanted[i] == "get_ball2") EXPECT_EQ(label, "Mget_ball2");
    if (wanted[i] == "use_wenzelj") EXPECT_EQ(label, "Duse_wenzelj");
    if (wanted[i] == "get_wallet") EXPECT_TRUE(Look("obj_" + record + "_complex").visible);
  }
  EXPECT_FALSE(CanReach("obj_cheater_progress_arrow_right") || CanReach("spr_cheater_progress_1"));

  Click("spr_cheater_room_back");
  EXPECT_FALSE(Look("cheater_progress_list").visible);
  Click("cheater_close");
  EXPECT_FALSE(Look("cheater_room_list").visible || CanReach("cheater_close"));
}

TEST_F(Overlay, TheConsoleCallsNamedOperationsAndSaysWhyItCallsNothingElse) {
  Click("spr_cheater_execute_back");
  Click("ted_cheater_execute");
  for (const auto& [line, why] : std::map<string, string>{{"rm -rf quiz", "write module.operation"},
                                                          {"cheater.Step(", "write module.operation"},
                                                          {"os.execute(ls)", "no module os"},
                                                          {"cheater.Quit", "cheater offers no Quit"}}) {
    Write(line);
    PressEnter();
    EXPECT_THAT(trace.back(), AllOf(HasSubstr("ERROR console can't execute '" + line + "'"), HasSubstr(why)));
    Click("spr_cheater_console_clear");
  }
  EXPECT_FALSE(IsDone("get_earrings") || profile.Current().common.gamewin) << "letters acted as hot keys";

  Write("cheater.");
  Click("spr_cheater_console_keyboard");
  for (const string place : {"3_1", "2_2", "1_5", "1_3", "1_10", "1_10", "1_11", "4_1", "2_5", "2_6", "3_9"})
    Click("spr_cheater_console_keyboard_keys_" + place);
  EXPECT_THAT(trace, Contains("Code executed: cheater.Step()"));
  EXPECT_FALSE(IsDone("get_earrings"));
  PressEnter();
  EXPECT_TRUE(IsDone("get_earrings"));
}

TEST_F(Overlay, AReviewFreezesTheGameAndSavesItsNotes) {
  vector<string> in_picture;
  const auto camera = engine->messages.Subscribe(engine::message::SAVE_SCREENSHOT, [&](const auto&) {
    for (const string& part : scene.Children("obj_cheater_review_field"))
      if (part.starts_with("txt_cheater_review_field_text")) in_picture.push_back(Reads(part));
  });
  const string long_note = "quite a long note, which is much too long for one line of it";
  Press(key::F12);
  ClickAt({600, 300});
  const double one_line = Look("spr_cheater_review_field_back_1").scale_y;
  Write(long_note);
  PressEnter();
  EXPECT_EQ(Look("spr_cheater_review_field_back_1").x, 414);
  EXPECT_GT(Look("spr_cheater_review_field_back_1").scale_y, one_line);
  EXPECT_NEAR(Look("grd_cheater_review_field_link_1").width, 4, 0.01);

  // The mark is dragged below its back, and grows meanwhile.
  scene.PressPointer();
  Wait(0.1);
  Press(key::EQUALS);
  scene.MovePointer({414, 600});
  scene.ReleasePointer();
  Wait(0.1);
  Press(key::EQUALS);
  const Object& link = Look("grd_cheater_review_field_link_1");
  EXPECT_NEAR(link.x, 414, 0.01);
  EXPECT_NEAR(link.y + link.width / 2, 600 - 32 * 1.1, 0.01);

  ClickAt({100, 100});
  PressEnter();
  EXPECT_FALSE(scene.Exists("spr_cheater_review_field_mark_2"));
  ClickAt({300, 200});
  Write("unfinished");
  Press(key::PAUSE);
  EXPECT_EQ(in_picture, (vector<string>{long_note, "unfinished"}));
  EXPECT_FALSE(IsDone("get_earrings") || profile.Current().common.gamewin) << "letters acted as hot keys";
  EXPECT_TRUE(CanReach("obj_int_button_menu"));
  EXPECT_THAT(Faults(), IsEmpty());
}

TEST_F(Overlay, ToolsChangeTimeAndLooks) {
  for (const bool brakes : {true, false}) {
    Press(key::ALT);
    Press('1');
    EXPECT_EQ(scene.Exists("tmr_FPS_lower"), brakes);
  }
  UseTool("TimeWarp");
  EXPECT_EQ(engine->time_scale, 2.5);
  for (const double speed : {0.2, 1.0}) {
    Press(key::NUM_LOCK);
    EXPECT_EQ(engine->time_scale, speed);
  }

  scene.Create("txt_sign", Kind::Text, {.text = "pop_inv_cat", .font = "assets/fonts/georgia"});
  scene.Create("pfx_dust", Kind::Particles);
  for (const char* object : {"txt_sign", "pfx_dust"}) scene.Attach(object, Room());
  const engine::TextLook sign = Look("txt_sign").text;
  UseTool("ChangeFontForScreenObjs");
  EXPECT_EQ(Reads("txt_sign"), "[GEORGIA]");
  UseTool("ChangeFontForScreenObjs");
  EXPECT_EQ(Look("txt_sign").text, sign);

  UseTool("DisableFX_GFX_ONLY");
  EXPECT_TRUE(Look("pfx_dust").visible && !Look("gzz_seafront_boat").visible);
  UseTool("DisableFX_ALL");
  EXPECT_FALSE(Look("pfx_dust").visible);
}

TEST_F(Overlay, ToolsTellGrantAndTravel) {
  profile.achievements.counter = {.ho_without_hint = 5, .mg_without_skip = 4};
  profile.achievements.counter_std = {.ho_without_hint = 3};
  profile.achievements.counter_ext = {.ho_without_hint = 2};
  UseTool("Show_count_ho_without_hint");
  EXPECT_EQ(Reads("txt_cheater_text_for_copy"), "ho wh:all 5.5,std 3,ext 2");
  UseTool("Show_count_mg_without_skip");
  EXPECT_EQ(Reads("txt_cheater_text_for_copy"), "mg ws:all 4.nil,std 0,ext 0");
  UseTool("Show_Global_Vars");
  EXPECT_THAT(trace.back(), AllOf(HasSubstr("rm_seafront"), HasSubstr("int_map")));
  UseTool("Show_SmartHint");
  EXPECT_THAT(trace, Contains(AllOf(HasSubstr("smart_hint;"), HasSubstr("get_earrings"))));
  EXPECT_THAT(trace.back(), AllOf(HasSubstr("smart_hint_connections"), HasSubstr("zz_boat")));

  UseTool("ShowCollecttiblesListInRoom");
  EXPECT_THAT(trace.back(), AllOf(HasSubstr("\n1 >> rm_seafront >> "), HasSubstr(">> puzzle")));
  UseTool("Get_all_puzzles");
  UseTool("Get_all_collectibles");
  EXPECT_THAT(profile.achievements.puzzle, Not(Contains(false)));
  EXPECT_THAT(profile.achievements.miniature, Not(Contains(false)));
  UseTool("ShowCollecttiblesListInRoom");
  EXPECT_THAT(trace.back(), Not(HasSubstr(">> puzzle")));

  for (const auto& [tool, room] : vector<std::pair<string, string>>{{"GoToClockRoom", "rm_seafront"},
                                                                    {"GoToCollectiblesRoom", "rm_collectibles"},
                                                                    {"GoToAchivementRoom", "rm_achievements"}}) {
    UseTool(tool);
    Wait(2);
    EXPECT_EQ(Room(), room) << tool;
  }
}

TEST_F(Overlay, TellsWhatTheGameHasJustDone) {
  scene.Create("anm_bell", Kind::Clip);
  scene.Tell("anm_bell", {.look = engine::Look::Nothing, .lengths = {{"ring", 1.5}, {"swing", 100 / 60.0}}});
  for (const char* function : {"ring", "swing"}) {
    scene.Play("anm_bell", function);
    Wait(2);
  }
  EXPECT_EQ(Reads("txt_cheater_soundhelper_AnimPlay_1_1"), "swing > 1.67");
  EXPECT_EQ(Reads("txt_cheater_soundhelper_AnimPlay_1_2"), "ring > 1.5");

  game->level->cmn.GotoSubRoom("zz_boat");
  Wait(1);
  EXPECT_EQ(Reads("txt_cheater_current_subroom"), "zz_boat");
  game->level->Find("rm_seafront")->Call("clk_breaksping");
  Wait(3);
  EXPECT_EQ(Reads("txt_cheater_soundhelper_ActionsDone_2_1"), "clk_breaksping");
}

TEST_F(Overlay, KeysAndButtonsSkipMuteHideAndNudge) {
  Click("spr_cheater_sound_back");
  EXPECT_EQ(engine->sounds.Volume(engine::VOICE), 0);
  Click("spr_cheater_sound_back");
  EXPECT_EQ(engine->sounds.Volume(engine::SFX), 0.7);

  int skipped = 0;
  for (int film = 0; film < 3; ++film) {
    game->level->interface.DialogVideoShow("", true, [&] {
      ++skipped;
      game->level->interface.DialogVideoHide();
    });
    Wait(1.2);
    Press('S');
  }
  EXPECT_EQ(skipped, 2) << "the second came too soon";

  Press(key::SCROLL_LOCK);
  Wait(1);
  EXPECT_EQ(Look(engine::INTERFACE_ROOT).alpha, 0);

  const double x = Look("int_tutorial_impl").x;
  for (const int code : {key::KEYPAD_0 + 6, int{'Z'}, key::KEYPAD_0 + 6, key::SHIFT, key::KEYPAD_0 + 6}) Press(code);
  EXPECT_EQ(Look("int_tutorial_impl").x, x + 11);
}

TEST(OverlayKeys, LeaveTheIntroTakeAPictureAndStepOnForTheSoundEditor) {
  Developer player;
  player.NewProfile();
  player.game->Start();
  player.Wait(1);
  player.Press('W');
  player.Wait(3);
  EXPECT_EQ(player.Room(), "rm_menu");

  Developer listener;
  listener.engine->config.Set("editor", "sound");
  listener.StandBefore("get_earrings");
  listener.Press('B');
  EXPECT_TRUE(listener.IsDone("get_earrings"));

  Developer designer;
  designer.StandBefore("get_earrings");
  int pictures = 0;
  const auto counting = designer.engine->messages.Subscribe(engine::message::SAVE_SCREENSHOT,
                                                            [&](const engine::Parameters&) { ++pictures; });
  designer.Press(key::BACKQUOTE);
  EXPECT_EQ(pictures, 1);
}

TEST(OverlayKeys, SpaceSkipsThePuzzle) {
  Developer player;
  player.EnterBefore("win_branches", "mg_branches");
  player.Wait(2);
  player.ClickAwayTalks();
  for (int stage = 0; stage < 3; ++stage) {
    player.Press(key::SPACE);
    player.Wait(5);
    player.ClickAwayTalks();
  }
  EXPECT_TRUE(player.IsDone("win_branches"));
}

TEST_F(Overlay, TheInventoryGridMagnifiesAndScrolls) {
  Press('I');
  const string item = scene.Children("level_inv_hub")[13];
  EXPECT_THAT(Reads("cheater_inventory_item_14_text"), testing::StartsWith(item + " 14\n"));
  scene.MovePointer({-118, 150});
  Wait(0.3);
  EXPECT_EQ(Look("cheater_inventory_item_14").scale_x, 1.5);
  EXPECT_EQ(Look("cheater_inventory_item_14_text").alpha, 1);
  EXPECT_NEAR(Look("cheater_inventory_item_15").x, -8, 0.01);

  scene.MovePointer(scene.OnScreen("cheater_inventory_content_down"));
  scene.PressPointer();
  Wait(0.1);
  scene.ReleasePointer();
  Wait(1);
  EXPECT_NEAR(Look("cheater_inventory_content_moved").y, -200, 1);
  Press('I');
  EXPECT_TRUE(CanReach("obj_int_button_menu"));

  for (const int code : {key::HOME, int{'I'}}) Press(code);
  EXPECT_THAT(Reads("cheater_inventory_item_1_text"), HasSubstr("ext 1\n"));
}

TEST(FastTravel, TheGridIsAsSmallAsItsCellsAllow) {
  const struct {
    int cells, side;
    double gap_x, gap_y;
  } cases[] = {{2, 3, 128, 42}, {9, 3, 16, 42}, {10, 4, 12, 33}, {17, 5, 10, 28}, {38, 7, 8, 21}};
  for (const auto& [cells, side, gap_x, gap_y] : cases) {
    const GridLayout layout(cells);
    EXPECT_EQ(std::tuple(layout.side, layout.gap_x, layout.gap_y), std::tuple(side, gap_x, gap_y)) << cells;
  }
  EXPECT_EQ(GridLayout(1).CentreOf(0), (Point{512, 162}));
}
