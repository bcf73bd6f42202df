#include "game/levels/menu/rm_menu/rm_menu.h"

#include <numbers>

#include "game/shared/interface/int_window.h"
#include "game/shared/level.h"

namespace {

constexpr double PRESSED_SCALE = 1.1, CLICK_TIME = 0.5;  // seconds
constexpr int GEAR_TEETH = 8;
constexpr double GEAR_TURNS = 1, GEAR_RESTS = 0.5;  // for each tooth
constexpr double HUM_FADE = 1;
constexpr double LOOK_AGAIN = 0.5;  // whether the windows are closed

constexpr const char* GIRL = "anm_menu_girl";
constexpr const char* GEAR = "spr_menu_but_gear";
constexpr const char* ABOUT = "wnd_menu_about";
constexpr const char* HUM = "aud_vostral_loop";

}  // namespace

rm_menu::rm_menu(Level& for_level) : SceneModule(for_level, "rm_menu") {
  BindSlowly("play", [this] { cmn.MenuPlay(); });
  Bind("options", [this] { cmn.MenuOptions(); });
  Bind("profile", [this] { cmn.MenuProfile(); });
  Bind("guide", [this] { interface.StrategyGuideShow(); });
  Bind("quit", [this] { cmn.MenuQuit(); });
  Bind("gear", [this] { interface.WindowShow(ABOUT); });
  Bind("back", [this] { interface.WindowHide(ABOUT); });
  Bind("personaldata", [this] {
    interface.WindowHide(ABOUT);
    cmn.DialogWindowShow("common", "personaldata");
  });
  Set("menu_but_personaldata", {.visible = port.inDevices(), .input = port.inDevices()});
  Set(GIRL, {.press = [this] { TouchGirl(); }});
  Set("txt_menu_version", {.param0 = engine.device.version});
}

void rm_menu::Bind(const string& button, Action action) {
  const string zone = "menu_but_" + button, label = "txt_" + zone;
  interface.LightOnHover(zone, {.glows = {"spr_" + zone + "_focus"}, .label = label, .sound = "aud_guidance"});
  Set(zone, {.press = [this, action] {
        ld.SoundSfx("aud_click_menu");
        action();
      }});
}

void rm_menu::BindSlowly(const string& button, Action action) {
  const string zone = "menu_but_" + button;
  Bind(button, [this, zone, action] {
    Set(zone, {.scale = PRESSED_SCALE});
    port.TapDownTimer(CLICK_TIME, [this, zone, action] {
      Set(zone, {.scale = 1});
      action();
    });
  });
}

void rm_menu::PreOpen() {
  ld.SoundEnv("aud_menu_env");
  ld.SoundTheme("aud_maintheme_mus", true);
  TurnGear();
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

Script rm_menu::TouchGirl() {
  Set(GIRL, {.input = false});
  ld.SoundSfx("aud_menu_touch_girl");
  co_await Play(GIRL, "girlcklick");
  Set(GIRL, {.input = true, .loop = true});
  Play(GIRL, "girl");
}

// Once, when the main story was won; the start checks have their say first.
Script rm_menu::TellOfBonus() {
  const auto* windows = interface.Added<int_window>();
  while (windows && !windows->Top().empty()) co_await scene.Wait(name, LOOK_AGAIN);
  const ProgressCommonRecord& story = profile.progress["std"].common;
  if (!story.gamewin || story.gamestart || profile.bonusunlock) co_return;
  cmn.DialogWindowShow("common", "complete_std");
  profile.bonusunlock = true;
  cmn.ProfileSave();
}
