#include "game/levels/menu/rm_credits/rm_credits.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr double LINE_TIME = 1, FIRST_AT_LEAST = 1.5, LATER_AT_LEAST = 4;  // seconds
constexpr double SCREEN_FADE = 1, QUICK_FADE = 0.5, CLOSING_FADE = 2;
constexpr int SECOND_TITLE_FROM = 14;

constexpr const char *FIRST_TITLE = "txt_credits_title_1", *SECOND_TITLE = "txt_credits_title_2";
constexpr const char* QUIT = "obj_credits_btn_quit";

// What the bonus story adds: texts "str_credits_12_bonus" in the place of "str_credits_12", and a picture
const vector<string> MORE_AFTER_BONUS{"1_1", "12", "12_1", "13_1", "19_1"};
constexpr const char* MORVAN = "spr_credits_12_morvan";

string Screen(int number) { return "obj_credits_screen_" + std::to_string(number); }

}  // namespace

rm_credits::rm_credits(Level& l)
    : MenuScreen(l, "rm_credits", "rm_menu"), screens_(std::ssize(scene.Children("obj_credits_screens"))) {
  hud.clear();  // the whole interface goes
  Offer("SaveGameWinState", &rm_credits::SaveGameWinState);
  Set(QUIT, {.press = [this] { Exit(); }});
  interface.LightOnHover(QUIT, {.label = "txt_credits_btn_quit", .sound = "aud_guidance"});
  ld.SetCursor(CURSOR_DEFAULT);
}

void rm_credits::PreOpen() {
  MenuScreen::PreOpen();
  ld.SoundEnv("aud_credits_env");
  interface.InterfaceSetInput(false);
  interface.InterfaceSetVisible(false);
  Set(name, {.alpha = 1});
  Set("spr_credits_colectorsedition", {.alpha = 1, .visible = true});
  Set(QUIT, {.alpha = 0, .input = false});
  for (const char* title : {FIRST_TITLE, SECOND_TITLE}) Set(title, {.alpha = 0});
  const bool knows_bonus = profile.progress["ext"].common.gamewin;
  for (const string& text : MORE_AFTER_BONUS)
    Set("txt_credits_" + text, {.text = "str_credits_" + text + (knows_bonus ? "_bonus" : "")});
  Set(MORVAN, {.visible = knows_bonus});
  ld.SoundTheme("aud_maintheme_mus", true);
}

void rm_credits::Open() {
  quits_ = false;
  Roll();
  Animate(QUIT, Track::Alpha, {{0, STRAIGHT, 0}, {2, STRAIGHT, 0}, {3, STRAIGHT, 1}}).Then([this] {
    Set(QUIT, {.input = true});
  });
  ld.StopAllMus("common/audio/mus/aud_credits_mus");
  SaveGameWinState();
}

// The menu goes on with their theme.
void rm_credits::PreClose() {
  if (!cmn.is_inmenunow) ld.SoundThemeStop();
}

// The ambience plays on until the next scene brings its own.
void rm_credits::Close() {
  if (Exists("spr_bottom_background_ui")) Set("spr_bottom_background_ui", {.alpha = 1});
  interface.InterfaceSetInput(true);
  interface.InterfaceSetVisible(true);
  for (int screen = 1; screen <= screens_; ++screen) {
    scene.StopAnimation(Screen(screen), Track::Alpha);
    Set(Screen(screen), {.alpha = 0});
  }
}

Script rm_credits::Roll() {
  Set(name, {.input = true});
  Fade(FIRST_TITLE, 1, SCREEN_FADE);
  for (shown_ = 1; shown_ <= screens_; ++shown_) {
    if (shown_ == SECOND_TITLE_FROM) {
      Fade(FIRST_TITLE, 0, QUICK_FADE);
      Fade(SECOND_TITLE, 1, SCREEN_FADE);
    } else if (shown_ == screens_) {
      Fade(SECOND_TITLE, 0, QUICK_FADE);
    }
    // A later screen waits while the one before it fades out.
    const double after_a_second = shown_ == 1 ? 1 : 0;
    co_await Animate(Screen(shown_), Track::Alpha,
                     {{0, STRAIGHT, 0},
                      {SCREEN_FADE, STRAIGHT, after_a_second},
                      {SCREEN_FADE + QUICK_FADE, STRAIGHT, 1},
                      {SecondsOf(shown_), STRAIGHT, 1}});
    Fade(Screen(shown_), 0, SCREEN_FADE);
  }
  co_await Fade(name, 0, CLOSING_FADE);
  if (!std::exchange(quits_, true)) Leave();
}

double rm_credits::SecondsOf(int screen) const {
  const string text = Text(Get("txt_credits_" + std::to_string(screen) + "_1").text.id);
  const double lines = std::ranges::count(text, '\n') + 1;
  return std::max(lines * LINE_TIME, screen == 1 ? FIRST_AT_LEAST : LATER_AT_LEAST);
}

void rm_credits::Exit() {
  if (!std::exchange(quits_, true)) Quit();
}

Script rm_credits::Quit() {
  Set(name, {.input = false});
  Click();
  // The new fade takes the place of the one that the roll waits for, and so ends it.
  for (const int screen : {shown_ - 1, shown_})
    if (Exists(Screen(screen))) Fade(Screen(screen), 0, QUICK_FADE);
  co_await Animate(QUIT, Track::Alpha, {{0, STRAIGHT, 1}, {0.5, STRAIGHT, 1}, {0.8, STRAIGHT, 0}});
  Leave();
}

void rm_credits::Leave() {
  ld.StopAllMus();
  if (!IsChapterOver()) return GoBack();
  ld.SetCursor(CURSOR_DEFAULT);
  cmn.LevelSwitch("menu", "game");
}

bool rm_credits::IsChapterOver() const {
  return prg.IsStory() && ld.CheckRequirements({prg.current == "std" ? "clk_outro3" : "clk_outroext"});
}

void rm_credits::SaveGameWinState() {
  if (!IsChapterOver()) return;
  profile.Current().common.gamewin = true;
  profile.Current().common.gamestart = false;
  cmn.ProfileSave();
  engine.settings.Save(engine.saves);
}
