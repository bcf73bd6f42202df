// The game on a phone and on a tablet: consent, policy, account, connection, reports and the back button.
#include "game/levels/common/port/port_common.h"
#include "game/levels/common/port/reminders.h"
#include "game/shared/interface/int_window.h"
#include "tests/play/player.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsSupersetOf;
using testing::Not;

namespace {

constexpr double SETTLES = 0.8;  // seconds: a window has closed, and the next one takes input

class PhoneTest : public testing::TestWithParam<string> {
 protected:
  PhoneTest() { BecomeDevice(); }
  ~PhoneTest() override {
    EXPECT_EQ(player.engine->trace.Errors(), 0) << testing::PrintToString(player.trace);
    EXPECT_THAT(player.engine->texts.Missing(), Not(Contains(testing::StartsWith("str_"))));
  }

  void BecomeDevice() {
    player.engine->config.Set("platform", GetParam());
    player.engine->config.Set("device.model", GetParam() == "ios" ? "iPad" : "");
    player.engine->BecomeDevice();
  }
  void OpenMenu() {
    phone().consent = 1;
    player.NewProfile();
    player.OpenMenu();
  }
  void Tap(const string& object) {
    player.Click(object);
    player.Wait(SETTLES);
  }
  void Answer(const string& side) { Tap("but_dialog_system_button_" + side); }
  void Show(const string& dialog) {
    phone().Request("dialog", "show", dialog);
    player.Wait(SETTLES);
  }
  void Back() {
    if (GetParam() == "android")
      player.engine->messages.Send(engine::message::BACK_BUTTON);
    else
      player.engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
    player.Wait(SETTLES);
  }
  void Swipe(const string& object, double down) {
    engine::Scene& scene = player.engine->scene;
    const Point from = scene.PressPoint(object).value();
    scene.MovePointer(from);
    scene.PressPointer();
    player.Wait(0.1);
    scene.MovePointer(from + Point{0, down});
    scene.ReleasePointer();
    player.Wait(0.1);
  }

  engine::Phone& phone() { return player.engine->phone; }
  Level& level() { return *player.game->level; }
  // The kind of the window on top, or the name of the system message.
  string Top() {
    const string window = level().interface.Added<int_window>()->Top();
    if (window != "wnd_dialog_system") return window.empty() ? "" : window.substr(string("wnd_dialog_").size());
    const string title = player.Look("txt_dialog_system_title").text.id, begin = "str_dialog_system_";
    return title.substr(begin.size(), title.rfind('_') - begin.size());
  }
  vector<string> Calls(const string& beginning) {
    vector<string> calls;
    for (const auto& call : phone().Calls())
      if (call.what.starts_with(beginning)) calls.push_back(call.what.substr(beginning.size()) + " " + call.with);
    return calls;
  }
  vector<string> Reports() { return Calls("analytics "); }

  Player player;
};

INSTANTIATE_TEST_SUITE_P(On, PhoneTest, testing::Values("android", "ios"), [](const auto& each) { return each.param; });

}  // namespace

TEST_P(PhoneTest, ConsentIsGivenKeptAndWithdrawn) {
  player.NewProfile();
  phone().may_start = false;
  player.game->Start();
  player.Wait(3);
  EXPECT_EQ(Top(), "");
  phone().may_start = true;
  player.Wait(2);
  Back();
  ASSERT_EQ(Top(), "gdpr") << "there is no way around it";
  EXPECT_EQ(player.Look("wnd_dialog_gdpr").y, 334);
  EXPECT_EQ(player.Look("txt_dialog_gdpr").text.id == "str_gdpr_text_info_ios", GetParam() == "ios");
  Tap("dialog_gdpr_button_center");
  player.ClickIntroAway();
  EXPECT_THAT(Reports(), ElementsAre("2 ", "33 loader_gdpr_show; 1", "33 loader_gdpr_ok; 2", "11 obj_intro_video",
                                     "3 yes", "12 obj_intro_video; yes"));

  player.StartGame();
  BecomeDevice();
  player.OpenMenu();
  Show("personaldata");
  Answer("left");
  EXPECT_THAT(player.Look("txt_dialog_system").text.id, HasSubstr("Kept on this device"));
  Answer("center");
  Show("personaldata");
  Answer("right");
  EXPECT_EQ(phone().consent, 0);
  ASSERT_TRUE(player.WaitToReach("dialog_gdpr_button_center"));
  Tap("dialog_gdpr_button_center");
  player.ClickIntroAway();

  // The menu has a way of its own
  for (const char* button : {"menu_but_gear", "menu_but_personaldata", "dialog_common_button_right"}) Tap(button);
  EXPECT_EQ(phone().consent, 0);
  EXPECT_TRUE(player.WaitToReach("dialog_gdpr_button_center"));
}

TEST_P(PhoneTest, ThePolicyIsReadToItsEnd) {
  const auto thumb = [&] { return player.Look("spr_dialog_privacy_scroll_button").y; };
  const auto lines = [&] { return player.engine->scene.Children("obj_dialog_privacy"); };
  player.game->Start();
  player.Wait(2);
  Tap("dialog_gdpr_policy");
  EXPECT_EQ(player.Look("txt_dialog_privacy_title").text.id, "PRIVACY POLICY");
  Swipe("obj_dialog_privacy_drag", 100);
  EXPECT_EQ(thumb(), 22);
  Swipe("obj_dialog_privacy_drag", -100);
  EXPECT_EQ(player.Look("obj_dialog_privacy").y, -100);
  Swipe("obj_dialog_privacy_scroll_button", 530);
  EXPECT_EQ(thumb(), 520);
  const Object& last = player.Look(lines().back());
  EXPECT_EQ(player.Look("obj_dialog_privacy").y + last.y + last.height, 430);
  Tap("but_dialog_privacy_button_close");
  EXPECT_THAT(Calls("drag"), ElementsAre(" 0", " 1"));

  phone().policy_texts["terms"] = "One\n\n\nTwo";
  Tap("dialog_gdpr_terms");
  Swipe("obj_dialog_privacy_drag", -100);
  EXPECT_EQ(lines().size(), 2);
  EXPECT_EQ(thumb(), 22);
  EXPECT_EQ(player.Look("obj_dialog_privacy").y, 0);
}

TEST_P(PhoneTest, ASignInFailsAndSucceedsAndLeavesNoTrace) {
  OpenMenu();
  GetParam() == "ios" ? Tap("spr_menu_but_my_profile") : Show("signin");
  Tap("ted_dialog_signin_password");
  player.engine->messages.Send(engine::message::TYPED, {{"text", "secret"}});
  EXPECT_EQ(player.Look("txt_dialog_signin_password_written").text.id, "******");
  EXPECT_EQ(player.Look("txt_dialog_signin_name_written").text.id, "");
  Tap("but_dialog_signin_button_signin");
  player.Wait(1);
  EXPECT_EQ(Top(), "try_sign_error");
  Answer("center");

  player.engine->config.Set("phone.signin", "canceled");
  Tap("but_dialog_signin_button_apple");
  player.Wait(1);
  player.engine->config.Set("phone.signin", "complete");
  Tap("but_dialog_signin_button_google");
  player.Wait(1);
  EXPECT_EQ(Top(), "");
  EXPECT_EQ(level().Find<port_common>()->GetUserId(), "guest-1");
  EXPECT_THAT(Calls("request sign-in"), ElementsAre(" ", " apple", " google"));
  for (const char* word : {"secret", "Guest", "guest"}) EXPECT_THAT(player.trace, Not(Contains(HasSubstr(word))));

  phone().os_version = "iOS 12.4";
  Show("signin");
  EXPECT_EQ(player.CanReach("but_dialog_signin_button_apple"), GetParam() == "android");
}

TEST_P(PhoneTest, TheConnectionIsLostAndRegainedWhileMessagesWait) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  Back();  // the options pause the level, and must not stop the phone
  for (const char* message : {"netexit", "name_used", "name_used", "system", "no_such"}) Show(message);
  EXPECT_EQ(Top(), "netexit");
  Answer("right");
  EXPECT_EQ(Top(), "name_used");
  EXPECT_FALSE(player.CanReach("but_dialog_system_button_center")) << "the spinner covers it";
  player.Wait(5);
  Answer("center");
  EXPECT_EQ(Top(), "name_used");
  Back();
  EXPECT_EQ(Top(), "serverexit");

  player.engine->config.Set("phone.online", "1");
  Answer("right");
  player.Wait(6);
  EXPECT_EQ(Top(), "connectrestored");
  Answer("center");
  player.engine->messages.Send(engine::message::CONNECTION_RESTORED);
  Back();
  EXPECT_EQ(Top(), "");
  EXPECT_TRUE(player.CanReach("gzz_seafront_boat"));
}

TEST_P(PhoneTest, EveryMessageCanBeAnswered) {
  OpenMenu();
  player.engine->config.Set("store_url", "https://example.org");
  player.engine->open_web_page = [](const string&) { return true; };
  const struct {
    const char *message, *side, *then;
  } cases[] = {{"serverversion", "right", ""},         {"anotheruser", "center", ""},   {"login_choice", "left", ""},
               {"contentsaveerror", "right", ""},      {"mail_notfound", "center", ""}, {"mail_used", "left", ""},
               {"mail_wrong", "right", "mail_changed"}};
  for (const auto& each : cases) {
    Show(each.message);
    EXPECT_EQ(Top(), each.message);
    Answer(each.side);
    EXPECT_EQ(Top(), each.then) << each.message;
  }
  EXPECT_THAT(Calls("page"), ElementsAre(" store"));
}

TEST_P(PhoneTest, EveryAccountDialogOpensAndCloses) {
  OpenMenu();
  Show("signin");
  const std::pair<const char*, const char*> steps[] = {
      {"txt_dialog_signin_forgot", "forgot"},
      {"but_dialog_forgot_button_cancel", "signin"},
      {"txt_dialog_signin_forgot", "forgot"},
      {"but_dialog_forgot_button_send", "resetpassword"},
      {"but_dialog_resetpassword_button_send", "signin"},
      {"spr_dialog_signin_close", ""},
      {nullptr, "account_info"},
      {"but_dialog_system_button_center", "myaccount"},
      {"but_dialog_myaccount_button_password", "passwordchange"},
      {"but_dialog_passwordchange_button_ok", "myaccount"},
      {"but_dialog_myaccount_button_mail", "mail_changed"},
      {"but_dialog_system_button_center", "myaccount"},
      {"txt_dialog_myaccount_terms", "privacy"},
      {"but_dialog_privacy_button_close", "myaccount"},
      {"dialog_myaccount_button_male", "myaccount"},
      {"txt_dialog_myaccount_information", "myaccount"},
      {"obj_dialog_myaccount_popup", "myaccount"},
      {"but_dialog_myaccount_button_birthday", "birthdaychange"},
  };
  for (const auto& [tap, top] : steps) {
    tap ? Tap(tap) : Show("myaccount");
    ASSERT_EQ(Top(), top) << "after " << (tap ? tap : "");
  }
  EXPECT_EQ(player.engine->scene.ParentOf("grd_dialog_myaccount_sex_choice"), "dialog_myaccount_button_male");

  const auto is_chosen = [&](const string& item) {
    return player.Look("txt_dialog_birthdaychange_scc_" + item).y == 0;
  };
  EXPECT_TRUE(is_chosen("year_2021") && is_chosen("day_1"));
  Swipe("scc_dialog_birthdaychange_year", 120);
  Swipe("scc_dialog_birthdaychange_month", -2000);
  EXPECT_TRUE(is_chosen("year_2019") && is_chosen("month_12"));
  Back();
  Back();
  EXPECT_EQ(Top(), "");
}

TEST_P(PhoneTest, TheBackButtonStepsBackThroughTheMenu) {
  phone().consent = 1;
  player.OpenMenu();
  Back();
  EXPECT_EQ(Top(), "addprofile");
  Tap("dialog_addprofile_button_center");
  EXPECT_THAT(Reports(), IsSupersetOf({"4 ", "5 PLAYER"}));

  Tap("menu_but_gear");
  Back();
  EXPECT_TRUE(player.CanReach("menu_but_play"));
  for (const char* top : {"common", ""}) {
    Back();
    EXPECT_EQ(Top(), top);
  }

  for (const char* button : {"menu_but_extra", "spr_extra_button_card"}) {
    Tap(button);
    player.Wait(2);
  }
  for (const char* screen : {"rm_extra", "rm_menu"}) {
    Back();
    player.Wait(2);
    EXPECT_EQ(player.Room(), screen);
  }

  level().port.EnableAndroidBackButton(false);
  Back();
  EXPECT_EQ(Top(), "");
  Tap("menu_but_quit");
  Tap("dialog_common_button_left");
  EXPECT_TRUE(player.engine->Quitting());
}

TEST_P(PhoneTest, TheBackButtonStepsBackThroughTheStory) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  Tap("gzz_seafront_boat");
  Show("name_used");
  Back();
  EXPECT_EQ(Top(), "");
  EXPECT_TRUE(level().cmn.IsInSubRoom());
  Back();
  EXPECT_FALSE(level().cmn.IsInSubRoom());

  for (const char* place : {"rm_seafront", "ho_shop", "mg_firevostral"}) {
    if (player.Room() != place) level().cmn.GotoRoom(place);
    player.Wait(3);
    level().ld.Lock(1);
    Back();
    EXPECT_EQ(Top(), "") << "something happens in " << place;
    level().ld.Lock(0);
    Back();
    EXPECT_EQ(Top(), "options") << place;
    Back();
    EXPECT_EQ(Top(), "");
  }
}

TEST_P(PhoneTest, TheBackButtonOpensTheOptionsInTheSecretRoomToo) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  player.Enter("levelscr");
  ASSERT_TRUE(player.WaitForQuiet());
  Back();
  EXPECT_EQ(Top(), "options");
}

TEST_P(PhoneTest, TheBackButtonOpensNothingOverAFilm) {
  player.EnterBefore("clk_outro1", "rm_richquarter");
  ASSERT_TRUE(player.WaitForQuiet());
  Tap("gfx_richquarter_clk_outro1_zone");
  player.Wait(1);
  Back();
  EXPECT_EQ(Top(), "");
  EXPECT_FALSE(player.IsDone("clk_outro1"));
}

TEST_P(PhoneTest, APlayedActIsReported) {
  player.NewProfile();
  player.engine->device.developer = true;
  for (const auto& [key, value] : {std::pair{"bot.start", "1"}, {"bot.all_objs_touch", "0"}})
    player.engine->config.Set(key, value);
  player.Enter("level");
  for (int second = 0; second < 900 && !player.IsDone("opn_avenue") && !player.engine->Quitting(); ++second)
    player.Wait(1);
  EXPECT_THAT(Reports(),
              IsSupersetOf({"13 seafront", "16 earrings", "14 juliennotes", "15 firevostral; no", "13 avenue"}));
  EXPECT_THAT(Reports(), Contains("11 mari1").Times(3)) << "once a phrase";
  EXPECT_THAT(Reports(), Contains(testing::StartsWith("12 ")));
}

TEST_P(PhoneTest, ButtonsAndScenesAreReported) {
  player.EnterBefore("clk_breaksping", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  Tap("obj_int_button_guide");
  Back();
  Tap("obj_int_button_hint_button");
  player.game->profile.task_current["std"] = "leveltask_1";
  level().interface.KeyUpdate();
  ASSERT_TRUE(player.WaitToReach("obj_int_button_task"));
  Tap("obj_int_button_task");
  port& port = level().port;
  port.LogEvent("win_riddle", "open");
  port.LogEvent("win_riddle", "close");
  for (int twice = 0; twice < 2; ++twice) port.LogEvent("win_riddle", "close", true);
  port.skip_mg = true;
  port.LogEvent("win_curse", "close", true);
  EXPECT_FALSE(port.skip_mg);
  level().cmn.GotoRoom("ho_shop");
  player.Wait(3);
  port.LogEvent("opn_shop", "open");
  port.LogEvent("win_shop", "close");
  EXPECT_THAT(Reports(), ElementsAre("17 ", "19 ", "18 ", "5 mg_riddle", "6 mg_riddle", "7 mg_curse", "13 shop",
                                     "12 ho_shop", "13 ho_shop"));

  player.engine->messages.Send(engine::message::PAUSED);
  EXPECT_EQ(Calls("notification").size(), 6);
}

TEST(RoundedPhone, ItsButtonsStandAboveTheBottomStripAtBothEdges) {
  Player player;
  for (const auto& [key, value] :
       {std::pair{"platform", "ios"}, {"device.model", "iPhone X"}, {"device.screen", "2436x1125"}})
    player.engine->config.Set(key, value);
  player.engine->BecomeDevice();
  player.EnterBefore("clk_breaksping", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  for (const char* button : {"obj_int_button_guide", "obj_int_button_menu"}) {
    EXPECT_TRUE(player.CanReach(button)) << button;
    EXPECT_LT(player.engine->scene.OnScreen(button).y, 723);
  }
  EXPECT_GE(player.Look("spr_bottom_background_ui").width, player.engine->device.application_width);
}

TEST_P(PhoneTest, TheLayerAnswersAndMeasures) {
  OpenMenu();
  port_common& root = *level().Find<port_common>();
  EXPECT_TRUE(root.IsGameStarted());
  EXPECT_EQ(root.GetLastTriggerNotDone(), "not_progress");
  EXPECT_EQ(root.GetRescaleParam(), GetParam() == "ios" ? Point(1, 1) : Point(0.75, 1));
  for (const auto& [host, type] :
       {std::pair{"default", "E_DEV"}, {"https://live.example.org", "live"}, {"test", "test"}}) {
    player.engine->config.Set("server.host", host);
    EXPECT_EQ(root.GetTypeServer(), type);
    EXPECT_EQ(root.GetUrlServer(), "");
  }
  const string button = "dialog_forgot_button_send";
  for (const auto& [label, half] : {std::pair{100, 120}, {250, 160}}) {
    player.engine->scene.Set("txt_" + button, {.width = label});
    root.SetButtonWidth(button);
    EXPECT_EQ(player.Look("grd_" + button).grid[1].x, 64 - half);
    EXPECT_EQ(player.Look("but_" + button).InputRect(), engine::Centred(2 * half - 70, 70));
  }
}

TEST(Reminders, ComeInTheEvening) {
  for (const auto& [hour, seconds] : {std::pair{18, 262'800}, {19, 259'200}, {20, 342'000}})
    EXPECT_EQ(AbsenceReminders(hour * 3600).front().time, seconds) << hour;
  EXPECT_EQ(AbsenceReminders(0).back().header, "absence_game_90");
}

TEST(Desktop, HasNoPhoneLayer) {
  Player player;
  player.EnterBefore("clk_breaksping", "rm_seafront");
  player.engine->phone.Request("dialog", "show", "signin");
  EXPECT_FALSE(player.engine->scene.Exists("port_common"));
}
