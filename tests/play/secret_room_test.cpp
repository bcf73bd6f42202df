// The secret room and the morph hunt, by the pointer.
#include "game/levels/levelscr/levelscr_module.h"
#include "game/levels/levelscr/rm_secretroomscr/rm_secretroomscr.h"
#include "game/levels/levelsgm/quests.h"
#include "tests/play/follower.h"

using testing::IsEmpty;

namespace {

class Visitor : public Follower {
 public:
  explicit Visitor(int game_mode = CASUAL) {
    engine->device.developer = true;
    NewProfile();
    ProfileState state = FreshProfile();
    state.gamemode = game_mode;
    state.progress["std"].common.gamewin = state.progress["ext"].common.gamewin = true;
    engine->profiles.Save(ToText(state));
    Enter("levelscr");
    Wait(2);
  }
  ~Visitor() { EXPECT_THAT(Faults(), IsEmpty()); }

  void Press(const string& button, double wait = 2) {
    Click(button.find('_') == string::npos ? "spr_secretroomscr_button_" + button : button);
    Wait(wait);
  }
  string Reads(const string& text) { return engine->texts.Shown(Look(text).text); }
  ProgressCommonRecord& Run() { return game->profile.progress["sgm"].common; }

  // Of the puzzles that hold it in their own scene.
  bool ShowsAPrize() {
    return std::ranges::any_of(
        vector{"spr_riddle_wagonkey", "spr_philipdiary_cipher", "spr_stainedglassmg_woodenkey"},
        [this](const char* prize) { return engine->scene.Exists(prize) && Look(prize).visible; });
  }

  void ClickAwayTips() {
    for (; CanReach("obj_int_tutorial_buttons_left"); ++tips) Press("obj_int_tutorial_buttons_left");
  }
  // On foot, through the gates, around the ring of rooms.
  void Catch(const string& morph) {
    ClickAwayTips();
    const string room = game->level->ld.hint.at("get_" + morph).room;
    for (int ways = 0; Room() != room && ways < 3; ++ways) {
      const vector<string> parts = engine->scene.Children(Room());
      Press(*std::find_if(parts.rbegin(), parts.rend(), [](const string& part) { return part.starts_with("grm_"); }));
      ClickAwayTips();
    }
    ASSERT_TRUE(WaitToReach("spr_" + morph)) << morph;
    Press("spr_" + morph, 1.5);
  }

  int tips = 0;
};

vector<string> AllReplays() {
  vector<string> all = ReplayedMinigames();
  all.insert(all.end(), ReplayedSearches().begin(), ReplayedSearches().end());
  return all;
}

class Replay : public testing::TestWithParam<string> {};

}  // namespace

TEST_P(Replay, IsLeftResumedAndWonWithoutTouchingTheStory) {
  Visitor player;
  const string scene = GetParam().substr(GetParam().find('/') + 1), won = "win_" + GetObjectName(scene);
  const bool is_search = scene.starts_with("ho_");
  const vector<string>& list = is_search ? ReplayedSearches() : ReplayedMinigames();
  if (is_search) player.Press("hogames");
  for (auto entry = std::ranges::find(list, GetParam()); entry != list.end(); ++entry) player.Press("left", 0.5);
  const string counter = player.Reads("txt_secretroomscr_arrow_counter");

  player.Press("play");
  ASSERT_EQ(player.Room(), scene);
  EXPECT_FALSE(player.ShowsAPrize());
  player.ClickAwayTalks();
  const vector<string> parts = player.engine->scene.Children(scene);
  const auto gate = std::ranges::find_if(
      parts, [&](const string& part) { return part.starts_with("grm_") && player.CanReach(part); });
  ASSERT_NE(gate, parts.end()) << "no way back";
  player.Press(*gate);
  ASSERT_EQ(player.Room(), "rm_secretroomscr");

  player.Press("play");
  for (int hints = 0; hints < 200 && player.Room() == scene; ++hints) player.TakeHint();
  player.Wait(3);
  EXPECT_EQ(player.Room(), "rm_secretroomscr");
  EXPECT_EQ(player.Reads("txt_secretroomscr_arrow_counter"), counter);
  EXPECT_EQ(player.game->profile.progress["scr"].events[won], ProgressRecord());
  for (const char* story : {"std", "ext"}) EXPECT_THAT(player.game->profile.progress[story].events, IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(SecretRoom, Replay, testing::ValuesIn(AllReplays()),
                         [](const auto& info) { return info.param.substr(info.param.find('/') + 1); });

TEST(SecretRoom, StartsAGameOverAndLeadsBackToTheExtras) {
  Visitor player;
  player.game->profile.Current().events["win_firevostral"] = {.start = true, .state = "[1]"};
  player.Press("reset");
  EXPECT_TRUE(player.game->profile.Current().events["win_firevostral"].start) << "not before it was asked";
  player.Press("dialog_common_button_left");
  EXPECT_EQ(player.game->profile.Current().events["win_firevostral"], ProgressRecord());
  player.Press("exit", 3);
  EXPECT_EQ(player.Room(), "rm_extra");
  player.Press("spr_extra_button_secretroom");
  EXPECT_EQ(player.Room(), "rm_secretroomscr");
}

TEST(SecretRoom, ASearchBeginsAnewAfterTheGameWasClosedOverItsBox) {
  Visitor player;
  for (const char* button : {"hogames", "play"}) player.Press(button);
  ASSERT_TRUE(player.FollowHintsTo("win_shop"));
  player.Reload();
  player.Wait(2);
  player.Press("play");
  EXPECT_FALSE(player.IsDone("win_shop"));
  EXPECT_TRUE(player.FollowHintsTo("win_shop"));
}

TEST(SecretRoom, ClosesOnlyTheTabsThatItHas) {
  Visitor player;
  for (const char* number : {"0", "4", ""}) player.game->level->Find("rm_secretroomscr")->Call("CloseScr", number);
  player.Wait(1);
  EXPECT_TRUE(player.engine->scene.IsShown("obj_secretroomscr_minigames"));
}

TEST(SecretRoom, AGameIsResetFromTheHuntsTabToo) {
  Visitor player;
  player.game->profile.Current().events["win_firevostral"].done = true;
  player.Press("secretgame");
  player.game->level->Find("rm_secretroomscr")->Call("ResetHoGame");
  player.game->level->Find("rm_secretroomscr")->Call("ResetMgGame");
  player.Wait(2);
  EXPECT_FALSE(player.IsDone("win_firevostral"));
}

TEST(SecretRoom, AMinigameThatWasSetUpAgainIsStillWon) {
  Visitor player;
  auto& room = dynamic_cast<rm_secretroomscr&>(*player.game->level->Find("rm_secretroomscr"));
  room.ReloadMg();
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_secretroomscr");
  EXPECT_EQ(room.GetCurrentRoom(), "");
  player.Press("play");
  EXPECT_EQ(room.GetCurrentRoom(), "mg_firevostral");
  for (int hints = 0; hints < 5 && player.Room() == "mg_firevostral"; ++hints) player.TakeHint();
  player.Wait(3);
  EXPECT_EQ(player.Room(), "rm_secretroomscr");
}

TEST(MorphHunt, ThePanelSlidesBackToItsPlace) {
  Visitor player(HARDCORE);
  for (const char* button : {"secretgame", "play"}) player.Press(button);
  const auto clock_x = [&] { return player.engine->scene.OnScreen("txt_panelsgm_timer").x; };
  const double at_rest = clock_x();
  player.game->level->interface.Panelsgm_Hide();
  player.Wait(1);
  EXPECT_LT(clock_x(), at_rest);
  player.game->level->interface.Panelsgm_Show();
  player.Wait(1);
  EXPECT_EQ(clock_x(), at_rest);
}

TEST(MorphHunt, TheNextPlaceIsNamedBesideItsArrow) {
  Visitor player(HARDCORE);
  for (const char* button : {"secretgame", "play"}) player.Press(button);
  player.Press("grm_entrypointsgm_circussquaresgm");  // and the pointer rests where the next arrow appears
  EXPECT_EQ(player.Reads("txt_int_popup"), "Philip's house");
  const Point name = player.engine->scene.OnScreen("txt_int_popup");
  const Point arrow = player.engine->scene.OnScreen("grm_circussquaresgm_housephilipsgm");
  EXPECT_LT(std::hypot(name.x - arrow.x, name.y - arrow.y), 100);
}

TEST(MorphHunt, IsLeftResumedAndWonAndItsTimeIsKept) {
  Visitor player;
  for (const char* button : {"secretgame", "play"}) player.Press(button);
  EXPECT_EQ(player.Reads("txt_panelsgm_ico_panel"), "0/4");
  EXPECT_FALSE(player.CanReach("spr_statuette1sgm")) << "its quest has not come";

  for (const Quest& quest : QUESTS)
    for (int number = 1; number <= quest.finds; ++number) {
      player.Catch(quest.Morph(number));
      if (quest.Morph(number) != "statuette3sgm") continue;
      const string room = player.Room(), shadow = "spr_statuette3sgm_sh";
      EXPECT_EQ(player.Look(shadow).alpha, 0);
      player.Press("spr_panelsgm_panel_close", 30);
      const double time = player.Run().time;
      player.Press("play");
      EXPECT_EQ(player.Room(), room);
      EXPECT_FALSE(player.Look(shadow).visible);
      EXPECT_EQ(player.Reads("txt_panelsgm_ico_panel"), "3/8");
      EXPECT_NEAR(player.Run().time, time + 1.5, 1.5);
      EXPECT_GT(time, 10);
    }

  player.Wait(3);
  ASSERT_EQ(player.Room(), "rm_secretroomscr");
  EXPECT_EQ(player.game->profile.Current().common.time_sgm, player.Run().time);
  EXPECT_EQ(player.tips, 4);
  EXPECT_TRUE(player.game->profile.achievements.flag["sgm_wingame"]);
  for (const char* button : {"btn_int_panel_notification_achievement_goto", "spr_achievements_button_main_menu"})
    player.Press(button);
  EXPECT_EQ(player.Room(), "rm_secretroomscr");
  for (const char* button : {"spr_secretroomscr_button_secretgame_time", "time", "play", "dialog_common_button_left"})
    player.Press(button);
  EXPECT_EQ(player.Reads("txt_panelsgm_ico_panel"), "0/4");
}

TEST(MorphHunt, FollowsTheFindsThatADeveloperExecutes) {
  Visitor player(HARDCORE);
  for (const char* button : {"secretgame", "play"}) player.Press(button, 8);
  const auto execute = [&](int finds) {
    for (; finds > 0; --finds) player.engine->messages.Send(engine::message::DEVELOPER_KEY, {{"key", int{'Q'}}});
    player.Wait(1);
  };
  execute(1);
  EXPECT_EQ(player.Reads("txt_panelsgm_ico_panel"), "1/4");
  EXPECT_FALSE(player.Look("anm_portrait1sgm").visible);
  execute(4);
  EXPECT_EQ(player.Reads("txt_panelsgm_ico_panel"), "1/8");
  player.Catch("statuette2sgm");
  EXPECT_EQ(player.Reads("txt_panelsgm_ico_panel"), "2/8");
  execute(55);
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_secretroomscr");
}

TEST(MorphHunt, OnlyAFasterHuntIsTheNewBest) {
  struct {
    double time, best;
    string shown;
  } const hunts[] = {{75.4, 75.4, "01:15"}, {4000, 75.4, "59:59"}, {9, 9, "00:09"}};
  Visitor player(HARDCORE);
  for (const auto& hunt : hunts) {
    // The last find was stored, and the win was not.
    for (const Quest& quest : QUESTS)
      for (int number = 1; number <= quest.finds; ++number)
        player.game->profile.progress["sgm"].events["get_" + quest.Morph(number)].done = true;
    player.Run().time = hunt.time;
    player.Enter("levelsgm");
    player.Wait(5);
    EXPECT_EQ(player.Reads("txt_secretroomscr_new_time"), "Your time: " + hunt.shown);
    player.engine->messages.Send(engine::message::KEY, {{"key", hunt.time > 9 ? "escape" : "enter"}});
    player.Wait(1);
    EXPECT_TRUE(player.CanReach("spr_secretroomscr_button_play"));
    EXPECT_NEAR(player.game->profile.Current().common.time_sgm.value_or(0), hunt.best, 0.01);
  }
}

TEST(MorphHunt, TheHintShowsWhatIsNearAndThenLeadsOn) {
  Visitor player(ADVANCED);
  for (const char* button : {"secretgame", "play", "grm_entrypointsgm_circussquaresgm"}) player.Press(button, 4);
  player.TakeHint();
  EXPECT_TRUE(player.IsDone("get_portrait2sgm"));
  EXPECT_EQ(player.Look("spr_panelsgm_ico_panel_quest_gray").alpha, 1);
  EXPECT_TRUE(player.FollowHintsTo("get_statuette1sgm"));
}
