// From the start of the game to the seafront, and all that the menu offers, by clicks.
#include <fstream>

#include "tests/play/player.h"

namespace {

constexpr double FLIGHT = 0.7;  // a window opens or closes, and the one below takes input again
constexpr double MENU_CLICK = 0.5;

class MenuTest : public testing::Test {
 protected:
  ~MenuTest() override { EXPECT_EQ(player.engine->trace.Errors(), 0) << testing::PrintToString(player.trace); }

  void StartAgain() {
    player.game->Close();
    player.StartGame();
    player.OpenMenu();
  }
  void Click(const string& object) {
    player.Click(object);
    player.Wait(FLIGHT);
  }
  void ClickMenu(const string& button) {
    Click("menu_but_" + button);
    player.Wait(MENU_CLICK);
  }
  void Answer(const string& kind, const string& side) { Click("dialog_" + kind + "_button_" + side); }
  void TapKeys(const string& keys) {
    for (const char key : keys) player.Click(string("wnd_dialog_addprofile_") + key);
  }
  void Type(const string& text) { player.engine->messages.Send(engine::message::TYPED, {{"text", text}}); }
  void PressKey(const string& key) {
    player.engine->messages.Send(engine::message::KEY, {{"key", key}});
    player.Wait(FLIGHT);
  }
  void AddPlayer(const string& name) {
    Type(name);
    PressKey("enter");
  }

  string NameField() { return player.Look("txt_dialog_addprofile_written").text.id; }
  string Message() { return player.CanReach("dialog_common_button_center") ? MessageId() : ""; }
  string Question() { return player.CanReach("dialog_common_button_left") ? MessageId() : ""; }
  vector<string> Players() { return player.engine->profiles.Names(); }
  string Current() { return player.engine->profiles.Current(); }
  ProfileState& Profile() { return player.game->profile; }

  Player player;

 private:
  string MessageId() {
    const string id = player.Look("txt_dialog_common").text.id;
    EXPECT_TRUE(player.engine->texts.Has(id)) << id;
    return id.substr(string("str_dialog_common_").size());
  }
};

}  // namespace

TEST_F(MenuTest, ANewPlayerComesToTheSeafrontAndLaterGoesOnThere) {
  player.OpenMenu();
  EXPECT_EQ(NameField(), "PLAYER");
  TapKeys("anna");
  player.Click("wnd_dialog_addprofile_backspace");
  Answer("addprofile", "center");
  EXPECT_EQ(Players(), vector<string>{"Ann"});

  ClickMenu("play");
  Click("dialog_gamemode_advanced");
  Answer("gamemode", "center");
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_seafront");
  EXPECT_EQ(Profile().gamemode, ADVANCED);

  player.game->level->cmn.GotoRoom("rm_avenue");
  player.Wait(2);
  StartAgain();
  ClickMenu("play");
  Click("dialog_playchoice_play_std");
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_avenue");
  EXPECT_EQ(Profile().gamemode, ADVANCED);
}

TEST_F(MenuTest, ANameMustBeGivenAndBeNew) {
  player.OpenMenu();
  PressKey("escape");
  PressKey("backspace");
  Answer("addprofile", "center");
  EXPECT_EQ(Message(), "emptyfield");
  Answer("common", "center");
  AddPlayer("   ");
  EXPECT_EQ(Message(), "emptyfield");
  PressKey("enter");  // for the message, not for the name below it
  EXPECT_EQ(Message(), "");
  EXPECT_TRUE(Players().empty());

  PressKey("backspace"), PressKey("backspace"), PressKey("backspace");
  AddPlayer(" Élodie ");
  EXPECT_EQ(Players(), vector<string>{"Élodie"});
  ClickMenu("profile");
  Answer("profile", "center");
  AddPlayer("éLODIE");
  EXPECT_EQ(Message(), "existprofile");
  Answer("common", "center");
  for (int i = 0; i < 6; ++i) PressKey("backspace");
  AddPlayer("ééééééééééééé");
  EXPECT_EQ(Current(), "éééééééééé") << "ten characters, however many bytes";
}

TEST_F(MenuTest, SeveralPlayersKeepTheirOwnStories) {
  player.OpenMenu();
  AddPlayer("Anna");
  Profile().progress["std"].common.gamestart = true;
  ClickMenu("profile");
  Answer("profile", "center");
  AddPlayer("Ben");
  EXPECT_FALSE(Profile().progress["std"].common.gamestart);

  Click("dialog_profile_name_1");
  Answer("profile", "left");
  EXPECT_EQ(Current(), "Anna");
  EXPECT_TRUE(Profile().progress["std"].common.gamestart);

  ClickMenu("profile");
  for (const char* name : {"C", "D", "E", "F", "G", "H"}) {
    Answer("profile", "center");
    AddPlayer(name);
  }
  EXPECT_FALSE(player.CanReach("dialog_profile_button_center")) << "the list is full";

  // The one who plays goes: the first of the others plays
  Answer("profile", "right");
  EXPECT_EQ(Question(), "delprofile");
  Answer("common", "right");
  EXPECT_EQ(Players().size(), 8);
  Answer("profile", "right");
  Answer("common", "left");
  EXPECT_EQ(Current(), "Anna");
  EXPECT_TRUE(Profile().progress["std"].common.gamestart);
  while (!Players().empty()) {
    Answer("profile", "right");
    Answer("common", "left");
  }
  Answer("addprofile", "center");
  EXPECT_EQ(Players(), vector<string>{"PLAYER"});
  EXPECT_FALSE(Profile().progress["std"].common.gamestart);
}

TEST_F(MenuTest, OptionsHoldAtOnceAndForTheNextTime) {
  player.NewProfile();
  player.OpenMenu();
  ClickMenu("options");
  const auto drag_to_end = [&](const string& slider, double end) {
    player.engine->scene.MovePointer(player.engine->scene.OnScreen("spr_dialog_options_" + slider + "_knob"));
    player.engine->scene.PressPointer();
    player.Wait(0.1);
    player.engine->scene.MovePointer({end, 384});
    player.Wait(0.1);
    EXPECT_EQ(player.engine->sounds.IsPlaying("assets/levels/common/ad_temp_" + slider), slider != "gamma");
    player.engine->scene.ReleasePointer();
    player.Wait(0.1);
    EXPECT_FALSE(player.engine->sounds.IsPlaying("assets/levels/common/ad_temp_" + slider));
  };
  drag_to_end("mus", 0);
  drag_to_end("gamma", 1000);
  Click("dialog_options_cursor");
  Click("dialog_options_fullscreen");
  EXPECT_EQ(player.engine->sounds.Volume(engine::SOUNDTRACK), 0);
  Answer("options", "center");

  StartAgain();
  const engine::Settings& settings = player.engine->settings;
  EXPECT_EQ(settings.volume.at(engine::SOUNDTRACK), 0);
  EXPECT_EQ(settings.volume.at(engine::SFX), 1);
  EXPECT_EQ(settings.gamma, 1.5);
  EXPECT_TRUE(settings.system_cursor);
  EXPECT_TRUE(settings.full_screen);

  ClickMenu("options");
  drag_to_end("sfx", 0);
  StartAgain();
  EXPECT_EQ(player.engine->settings.volume.at(engine::SFX), 0) << "the game ended with the options open";

  // A mode that the machine refuses
  player.engine->change_screen_mode = [&] { return player.engine->settings.full_screen = true, false; };
  ClickMenu("options");
  Click("dialog_options_fullscreen");
  EXPECT_EQ(player.Look("txt_dialog_togglescreen").text.id, "str_dialog_fullscreen");
  Answer("togglescreen", "center");
  Click("dialog_options_widescreen");
  EXPECT_EQ(player.Look("txt_dialog_togglescreen").text.id, "str_dialog_widescreen");
  Answer("togglescreen", "center");
  EXPECT_EQ(player.Look("spr_dialog_options_fullscreen_check_light").alpha, 1);
  Answer("options", "center");
}

TEST_F(MenuTest, TheStoryWaitsForTheOptionsAndTheyLeadBackToTheMenu) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  Click("obj_int_button_menu");
  EXPECT_TRUE(player.engine->scene.IsLevelPaused());
  Answer("options", "right");
  EXPECT_FALSE(player.engine->scene.IsLevelPaused());

  Click("obj_int_button_menu");
  Click("dialog_options_gamemode");
  Click("dialog_gamemode_custom");
  Click("dialog_gamemode_custom_hint");
  Answer("gamemode_custom", "center");
  Answer("gamemode", "left");
  PressKey("escape");
  EXPECT_FALSE(player.engine->scene.IsLevelPaused());
  EXPECT_EQ(Profile().gamemode, CUSTOM);

  Click("obj_int_button_menu");
  Answer("options", "left");
  player.Wait(1);
  EXPECT_EQ(player.Room(), "rm_menu");
  EXPECT_FALSE(Profile().gamemode_custom.hint);
}

TEST_F(MenuTest, AStoryIsBegunAnewOnlyWhenThePlayerSaysSo) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  player.Enter("menu", "game");
  player.Wait(2);
  ClickMenu("play");
  Click("dialog_playchoice_reset_std");
  EXPECT_EQ(Question(), "reset");
  Answer("common", "right");
  EXPECT_TRUE(Profile().progress["std"].common.gamestart);
  Click("dialog_playchoice_reset_std");
  Answer("common", "left");
  EXPECT_FALSE(Profile().progress["std"].common.gamestart);
  Answer("gamemode", "center");
  player.Wait(2);
  EXPECT_FALSE(player.IsDone("opn_seafront"));
}

TEST_F(MenuTest, EachStartCheckSpeaksAndLeadsOn) {
  player.engine->device.full_screen_forced = true;
  player.engine->sounds.no_device = true;
  player.NewProfile("Anna");
  player.engine->profiles.Save(ToText(FreshProfile()));
  std::ofstream(player.saves.path / "profile_1.save") << "\"Anna\"\n{\"progr";
  player.OpenMenu();
  Answer("togglescreen", "center");
  EXPECT_EQ(Message(), "noaudio");
  PressKey("escape");
  EXPECT_EQ(Message(), "corrupt");
  Answer("common", "center");
  EXPECT_EQ(Current(), "Anna");
  EXPECT_TRUE(player.game->profile_is_good);
  ClickMenu("play");
  Answer("gamemode", "center");
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_seafront");
}

TEST_F(MenuTest, WhoHasWonIsToldOfTheExtrasOnce) {
  ProfileState state = FreshProfile();
  state.progress["std"].common.gamewin = true;
  player.NewProfile();
  player.engine->profiles.Save(ToText(state));
  player.engine->sounds.no_device = true;
  player.OpenMenu();
  EXPECT_EQ(Message(), "noaudio");
  Answer("common", "center");
  player.Wait(1);
  EXPECT_EQ(Message(), "complete_std");
  Answer("common", "center");
  player.Enter("menu", "game");
  player.Wait(2);
  EXPECT_EQ(Message(), "");

  // A won story is played again from its beginning
  ClickMenu("play");
  Click("dialog_playchoice_play_std");
  EXPECT_EQ(Question(), "reset_won");
  Answer("common", "left");
  EXPECT_TRUE(Profile().progress["std"].common.gamewin);

  // Once more, there is something to lose
  Answer("gamemode", "center");
  player.Wait(2);
  player.Enter("menu", "game");
  player.Wait(2);
  ClickMenu("play");
  Click("dialog_playchoice_reset_std");
  EXPECT_EQ(Question(), "reset_again");
}

TEST_F(MenuTest, WebPagesOpenWhereTheConfigurationSays) {
  vector<string> opened;
  player.engine->open_web_page = [&](const string& address) {
    opened.push_back(address);
    return true;
  };
  player.engine->config.Set("support_url", "https://example.org/help");
  player.engine->config.Set("privacy_url", "file:///etc/passwd");
  for (const string store : {"appstore", "google_play", "amazon"})
    player.engine->config.Set("moregames_url.premium.default." + store, "http://example.org/more");
  player.NewProfile();
  player.OpenMenu();
  ClickMenu("moregames");
  ClickMenu("gear");
  EXPECT_EQ(player.Look("menu_but_support").x, 0) << "alone in the middle";
  ClickMenu("support");
  for (const char* without_page : {"terms", "privacy"})
    EXPECT_FALSE(player.CanReach(string("menu_but_") + without_page));
  ClickMenu("personaldata");
  EXPECT_EQ(Message(), "data_on_desktop");
  Answer("common", "center");
  EXPECT_THAT(opened, testing::ElementsAre("http://example.org/more", "https://example.org/help"));

  EXPECT_FALSE(player.CanReach("menu_but_play"));
  PressKey("escape");
  EXPECT_TRUE(player.CanReach("menu_but_play"));
  for (const char* without_page : {"forum", "sequel"})
    EXPECT_FALSE(player.CanReach(string("menu_but_") + without_page));
  ClickMenu("options");
  EXPECT_TRUE(player.CanReach("dialog_options_support"));
  EXPECT_FALSE(player.CanReach("dialog_options_terms"));
}

TEST_F(MenuTest, ASaveThatFailsIsToldOnceAndTriedAgain) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  const auto in_the_way = player.saves.path / "profile_1.save.new";
  std::filesystem::create_directory(in_the_way);
  player.game->level->cmn.GotoRoom("rm_housemari");
  ASSERT_TRUE(player.WaitToReach("dialog_common_button_center", 60));
  EXPECT_EQ(Message(), "unsaved");
  Answer("common", "center");

  // The way over the menu forgets nothing
  Profile().wrongapply = 7;
  player.Enter("menu", "game");
  player.Wait(12);
  EXPECT_EQ(Message(), "");
  std::filesystem::remove(in_the_way);
  player.Wait(6);
  player.KillGame();
  player.OpenMenu();
  EXPECT_EQ(Profile().wrongapply, 7);
}

TEST_F(MenuTest, EachKindOfDamageIsToldAsItIs) {
  const struct {
    vector<string> files;
    string message;
  } cases[] = {{{"profile_1.save"}, "corrupt"},
               {{"profile_1.save", "profile_1.before"}, "corrupt_all"},
               {{"profiles.json"}, "corrupt_list"},
               {{"settings.json"}, "corrupt_settings"}};
  player.NewProfile();
  player.OpenMenu();
  for (const auto& each : cases) {
    player.game->level->cmn.ProfileSave();
    player.game->Close();
    for (const string& file : each.files) player.saves.Write(file, "{");
    player.StartGame();
    player.OpenMenu();
    EXPECT_EQ(Message(), each.message);
    Answer("common", "center");
    EXPECT_TRUE(player.CanReach("menu_but_play")) << each.message;
  }
}

TEST_F(MenuTest, AbsurdValuesInASaveLeaveTheDefaults) {
  ProfileState state = FreshProfile();
  state.achievements.counter.ho_less_3min = 2147483647;
  state.progress["std"].common.hinttimer = 1e308;
  state.progress["std"].events["win_shop"].state = string(200'000, '[') + string(200'000, ']');
  state = FromText(ToText(state), player.engine->trace);
  EXPECT_EQ(state.achievements.counter.ho_less_3min, 0);
  EXPECT_EQ(state.progress["std"].common.hinttimer, 0);
  EXPECT_EQ(state.progress["std"].events["win_shop"].state.size(), 0);
}

TEST_F(MenuTest, ASavedRoomThatIsNoSceneLeadsToTheFirstRoom) {
  for (const char* room : {"int_inventory", "zz_boat", "inv_wallet"}) {
    player.StartGame();
    player.EnterBefore("clk_breaksping", room);
    player.Wait(1);
    EXPECT_EQ(player.Room(), "rm_seafront") << room;
  }
}

TEST_F(MenuTest, TheDevelopersKeyStartsTheStory) {
  player.NewProfile();
  player.engine->device.developer = true;
  player.OpenMenu();
  player.engine->messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::F1}});
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_seafront");
}

TEST_F(MenuTest, TheGameIsLeftByAQuestion) {
  player.NewProfile();
  player.OpenMenu();
  ClickMenu("guide");
  EXPECT_TRUE(player.CanReach("btn_int_strategy_guide_button_close"));
  player.Wait(1);
  Click("btn_int_strategy_guide_button_close");
  PressKey("escape");
  Answer("common", "right");
  EXPECT_FALSE(player.engine->Quitting());
  ClickMenu("quit");
  Answer("common", "left");
  EXPECT_TRUE(player.engine->Quitting());
}
