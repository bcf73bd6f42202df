#include "game/levels/menu/rm_menu/rm_menu.h"

#include <numbers>

#include "game/interface/dialogs/options_dialog.h"
#include "game/shared/interface/int_window.h"
#include "game/shared/level.h"
#include "game/shared/web_pages.h"

namespace {

constexpr double PRESSED_SCALE = 1.1, CLICK_TIME = 0.5;  // seconds
constexpr int GEAR_TEETH = 8;
constexpr double GEAR_TURNS = 1, GEAR_RESTS = 0.5;  // for each tooth
constexpr double HUM_FADE = 1;
constexpr double LOOK_AGAIN = 0.5;  // whether the windows are closed
constexpr double WARNING_AFTER = 0.5;
constexpr double CREDITS_ALONE = 512;  // in the middle, when the forum is not beside it
const string MORE_GAMES = "moregames_url.premium.default.";

constexpr const char* GIRL = "anm_menu_girl";
constexpr const char* GEAR = "spr_menu_but_gear";
constexpr const char* BACK_BUTTON = "spr_menu_but_back_button";
constexpr const char *VOSTRAL = "vid_menu_vostral_loop_168", *HUM = "aud_vostral_loop";

}  // namespace

rm_menu::rm_menu(Level& for_level) : SceneModule(for_level, "rm_menu") {
  Offer("StepBack", &rm_menu::StepBack);
  Offer("GirlIdles", &rm_menu::GirlIdles);
  Offer("GDPRDeleteData", &rm_menu::GDPRDeleteData);
  BindButtons();
  FitPlatform();
  Set(GIRL, {.press = [this] { GirlAnswers(); }});

  const string title = Text("window_title_ce");
  Set("txt_menu_sub_menu_version_txt", {.raw_text = Text("txt_sub_menu_version") + engine.device.version});
  Set("txt_menu_sub_menu_info_txt", {.raw_text = Text("txt_sub_menu_info_1") + title + Text("txt_sub_menu_info_2")});
  Set("txt_menu_but_sequel", {.raw_text = Text("str_btn_sneakpeak_like") + title + "?"});
}

void rm_menu::BindButtons() {
  Bind("play", Slowly("menu_but_play", [this] { cmn.MenuPlay(); }));
  Bind("options", [this] { cmn.MenuOptions(); });
  Bind("profile", [this] { cmn.MenuProfile(); });
  Bind("guide", [this] { interface.StrategyGuideShow(); });
  Bind("extra", Slowly("menu_but_extra", [this] { cmn.MenuExtra(); }));
  Bind("achievements", [this] { cmn.MenuAchievements(); });
  Bind("credits", [this] { cmn.MenuCredits(); });
  Bind("sequel", [this] { cmn.MenuSneakPeak(); });
  Bind("moregames", [this] { port.TapDownTimer(CLICK_TIME, [this] { MoreGames(); }); });
  Bind("forum", [this] { OpenWebPage(level, "forum"); });
  Bind(
      "my_profile", [this] { engine.phone.ShowAccount(); }, "spr_menu_but_my_profile");
  Bind("quit", [this] { cmn.MenuQuit(); });

  Bind("gear", [this] { OpenSubMenu(); });
  Bind(
      "back", [this] { CloseSubMenu(); }, BACK_BUTTON);
  Bind("support", [this] { OptionsDialog::Of(level).SupportDown(); });
  Bind("terms", [this] { OptionsDialog::Of(level).TermsDown(); });
  Bind("privacy", [this] { OptionsDialog::Of(level).PolicyDown(); });
  Bind("personaldata",
       [this] { cmn.DialogWindowShow("common", port.inDevices() ? "personaldata" : "data_on_desktop"); });
}

void rm_menu::FitPlatform() {
  const bool forum = !port.inDevices() && HasWebPage(level, "forum");
  Show("menu_but_forum", forum);
  if (!forum) Set("menu_but_credits", {.x = CREDITS_ALONE});
  Show("menu_but_my_profile", engine.device.platform == "ios");
  Show("menu_but_moregames", !StorePages().empty());
  Show("menu_but_sequel", HasWebPage(level, "rating") || HasWebPage(level, "feedback"));
  ShowWebButtons(level,
                 {{"menu_but_support", "support"}, {"menu_but_terms", "terms"}, {"menu_but_privacy", "privacy"}});
}

void rm_menu::Bind(const string& button, Action action, const string& other_zone) {
  const string name_of_button = "menu_but_" + button, zone = other_zone.empty() ? name_of_button : other_zone;
  interface.LightOnHover(
      zone, {.glows = {"spr_" + name_of_button + "_focus"}, .label = "txt_" + name_of_button, .sound = "aud_guidance"});
  Set(zone, {.press = [this, action] {
        ld.SoundSfx("aud_click_menu");
        action();
      }});
}

rm_menu::Action rm_menu::Slowly(const string& zone, Action action) {
  return [this, zone, action] {
    Set(zone, {.scale = PRESSED_SCALE});
    port.TapDownTimer(CLICK_TIME, [this, zone, action] {
      Set(zone, {.scale = 1});
      action();
    });
  };
}

void rm_menu::Show(const string& object, bool shown) {
  Set(object, {.alpha = shown ? 1 : 0, .visible = shown, .input = shown, .active = shown});
}

void rm_menu::OpenSubMenu() {
  Slowly("menu_but_gear", [this] { ShowSubMenu(true); })();
}

void rm_menu::CloseSubMenu() {
  Slowly(BACK_BUTTON, [this] { ShowSubMenu(false); })();
}

void rm_menu::ShowSubMenu(bool shown) {
  sub_menu_is_open_ = shown;
  Show("menu_port_hub_sub_menu", shown);
}

void rm_menu::StepBack() { sub_menu_is_open_ ? CloseSubMenu() : cmn.MenuQuit(); }

vector<string> rm_menu::StorePages() const {
  vector<string> pages;
  for (const char* store : {"appstore", "google_play", "amazon"})
    if (HasWebPage(level, "moregames", MORE_GAMES + store)) pages.push_back(MORE_GAMES + store);
  return pages;
}

void rm_menu::MoreGames() {
  if (port.inDevices()) return engine.phone.OpenPage("moregames");
  const vector<string> pages = StorePages();
  OpenWebPage(level, "moregames", pages[engine.random.Whole(0, std::ssize(pages) - 1)]);
}

void rm_menu::GDPRDeleteData() {
  ld.SoundEnvStop();
  ld.SoundThemeStop();
}

void rm_menu::PreOpen() {
  for (const char* part : {"menu_ce_buttons_left", "menu_ce_buttons_right"}) Show(part, true);
  Set("spr_menu_logo_ce", {.visible = true});
  ld.SoundEnv("aud_menu_env");
  ld.SoundTheme("aud_maintheme_mus", true);
  ShowSubMenu(false);
  TurnGear();
  GirlIdles();
  Play(VOSTRAL);
  if (engine.device.platform == "android") engine.settings.performance_mode = true;
  if (engine.device.platform == "ios")
    ld.StartTimer("tmr_menu_performance", WARNING_AFTER, [this] { engine.phone.ShowPerformanceWarning(); });
}

void rm_menu::Open() {
  ld.SoundSfxLoop(HUM);
  cmn.RunStartChecks();
  TellOfBonus();
}

void rm_menu::PreClose() { scene.StopAnimation(GEAR, Track::Angle); }

void rm_menu::Close() { ld.SoundSfxStop(HUM, HUM_FADE); }

// Tooth by tooth, over and over.
void rm_menu::TurnGear() {
  vector<Key> turn{{0}};
  for (int tooth = 1; tooth <= GEAR_TEETH; ++tooth) {
    const double angle = tooth * 2 * std::numbers::pi / GEAR_TEETH;
    turn.push_back({turn.back().time + GEAR_TURNS, STRAIGHT, angle});
    turn.push_back({turn.back().time + GEAR_RESTS, STRAIGHT, angle});
  }
  Animate(GEAR, Track::Angle, turn, true);
}

bool rm_menu::HasHappyEnd() const { return profile.progress["std"].common.gamewin; }

void rm_menu::GirlIdles() {
  Set(GIRL, {.input = true, .loop = true});
  Play(GIRL, HasHappyEnd() ? "happy" : "girl");
}

Script rm_menu::GirlAnswers() {
  Set(GIRL, {.input = false, .loop = false});
  ld.SoundSfx("aud_menu_touch_girl");
  co_await Play(GIRL, HasHappyEnd() ? "happyclick" : "girlcklick");
  GirlIdles();
}

// Once, when the main story was won; the start checks have their say first.
Script rm_menu::TellOfBonus() {
  const auto* windows = interface.Added<int_window>();
  while (windows && !windows->Top().empty()) co_await scene.Wait(name, LOOK_AGAIN);
  const ProgressCommonRecord& story = profile.progress["std"].common;
  if (!story.gamewin || story.gamestart || profile.bonusunlock) co_return;
  cmn.DialogWindowShow("common", "complete_std", FROM_CURSOR);
  profile.bonusunlock = true;
  cmn.ProfileSave();
}
