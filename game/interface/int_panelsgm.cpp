#include "game/interface/int_panelsgm.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr double LONGEST = 3599;  // seconds
constexpr double BODY_SLIDES_BY = 215, BODY_TIME = 0.6, ICON_TIME = 0.4, BAR_TIME = 0.5;
constexpr int BAR_STEPS = 6;
constexpr double BAR_WIDTH = 492, BAR_STEP = BAR_WIDTH / BAR_STEPS;

const string ICONS = "assets/interface/resources/int_panelsgm/ico_task_";
constexpr const char* BODY = "int_panelsgm_root";
constexpr const char* CARRIER = "spr_panelsgm_ico_panel_anm";
constexpr const char *ICON = "spr_panelsgm_ico_panel_quest", *GRAY = "spr_panelsgm_ico_panel_quest_gray";
constexpr const char* CLOSE = "spr_panelsgm_panel_close";
constexpr const char* BAR = "spr_panelsgm_progress_bar";
// A timer can only run down: this one holds what is left of the longest hunt.
constexpr const char *STOPWATCH = "tmr_panelsgm_timer_state", *REFRESH = "tmr_panelsgm_timer_check";

// The bar comes out from behind its left end.
double BarAt(int step) { return std::min(BAR_STEP * (step - 1) + 1 - BAR_WIDTH, 0.0); }

}  // namespace

string MinutesAndSeconds(double seconds) {
  const int whole = static_cast<int>(std::clamp(seconds, 0.0, LONGEST));
  const auto two_digits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  return two_digits(whole / 60) + ":" + two_digits(whole % 60);
}

int_panelsgm::Look::Look(Widget& panel) : WidgetLook(panel) {
  KeepToEdge("spr_panelsgm_ico_panel", LEFT);
  for (const char* part : {"spr_panelsgm_timer_back", CLOSE}) KeepToEdge(part, RIGHT);
}

int_panelsgm::int_panelsgm(Level& for_level) : Widget(for_level, NAME, SHOWN) {
  StopsWhilePaused();
  Set(CLOSE, {.input = true, .press = [this] { MouseDownClose(); }});
  interface.LightOnHover(CLOSE, {.glows = {string(CLOSE) + "_focus"}, .sound = "aud_guidance"});
  Enabled(false);
}

void int_panelsgm::Enabled(bool on) { Set(BODY, {.visible = on, .input = on}); }

Ending int_panelsgm::ShowAnim() {
  return Animate(BODY, Track::X, {{0, STRAIGHT, -BODY_SLIDES_BY}, {BODY_TIME, SLOWING_DOWN, BODY_SLIDES_BY}});
}

Ending int_panelsgm::HideAnim() {
  return Animate(BODY, Track::X, {{0, STRAIGHT, BODY_SLIDES_BY}, {BODY_TIME, SPEEDING_UP, -BODY_SLIDES_BY}});
}

// The quest

Script int_panelsgm::SetCurQuest(string quest, string counter) {
  const string shown = std::exchange(quest_, quest);
  counter_ = std::move(counter);
  if (shown.empty())
    Set(CARRIER, {.x = -Get(CARRIER).width});
  else if (shown != quest)
    co_await SlideIconOut();
  if (quest.empty()) co_return;

  Set(ICON, {.picture = ICONS + quest});
  Set(GRAY, {.picture = ICONS + quest + "_gray"});
  Set("txt_panelsgm_ico_panel", {.raw_text = counter_});
  if (shown != quest) Move(CARRIER, {0, 0}, ICON_TIME, SLOWING_DOWN);
}

Ending int_panelsgm::SlideIconOut() { return Move(CARRIER, {-Get(CARRIER).width, 0}, ICON_TIME, SLOWING_DOWN); }

void int_panelsgm::SetCurQuestGray(bool on) { Fade(GRAY, on ? 1 : 0, ICON_TIME); }

// The stopwatch

void int_panelsgm::StartTimer(double time) {
  scene.StartTimer(STOPWATCH, LONGEST - std::clamp(time, 0.0, LONGEST));
  cmn.stop_hunt_clock = [this] { return GetTime(); };
  SetTimer();
}

void int_panelsgm::SetTimer() {
  profile.progress["sgm"].common.time = Elapsed();
  Set("txt_panelsgm_timer", {.raw_text = MinutesAndSeconds(Elapsed())});
  scene.StartTimer(REFRESH, 1).Then([this] { SetTimer(); });
}

double int_panelsgm::GetTime() {
  scene.StopTimer(STOPWATCH);
  return Elapsed();
}

double int_panelsgm::Elapsed() const { return LONGEST - scene.TimeLeft(STOPWATCH); }

// The bar, and the way out

void int_panelsgm::SetPrgBar(int step) {
  bar_step_ = step;
  Set(BAR, {.x = BarAt(step)});
}

Ending int_panelsgm::AnimPrgBar() {
  ld.SoundSfx("aud_progress");
  if (++bar_step_ == BAR_STEPS) SlideIconOut();
  return Move(BAR, {BarAt(bar_step_), 0}, BAR_TIME);
}

// Leaving the level keeps the time and saves the profile.
void int_panelsgm::MouseDownClose() {
  GetTime();
  ld.SoundSfx("aud_click_menu");
  engine.settings.Save(engine.saves);
  cmn.LevelSwitch("levelscr");
}
