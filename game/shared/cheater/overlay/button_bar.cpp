/*
 * Drives the overlay's row of buttons: three panels that open one at a time, and switches for
 * sound, height and skipping a video. The constructor binds the buttons, applies the height and
 * starts the frame rate display, which then renews itself by a timer. Panel changes all pass
 * through ButtonDown, which the event list, the room list and the close button use too. Which
 * panel is open is asked of the scene through IsOpen.
 */
#include "game/shared/cheater/overlay/button_bar.h"

#include <cstdio>

#include "game/shared/interface/int_dialog_video.h"
#include "game/shared/level.h"

namespace {

constexpr double LOW = 10, TALL = 30;  // half a button's height
constexpr double BACK_RED = 0.9;
constexpr double VOLUME = 0.7;
constexpr double FPS_EVERY = 0.2;  // seconds
const vector<string> PANELS{"room", "progress", "execute"};

string ButtonOf(const string& part) { return "spr_cheater_" + part + "_back"; }

}  // namespace

ButtonBar::ButtonBar(Level& for_level, DeveloperOverlay& overlay, ProgressExecutor& executor)
    : OverlayPart(for_level),
      events_(level, overlay, executor, [this] { ButtonDown("progress"); }),
      rooms_(level, executor, [this] { ButtonDown("room"); }) {
  InitButtons(executor);
  ApplyHeight();
  SetEnabled({{"mode", true}, {"skip", true}, {"sound", true}});
  ShowVersionAndFps();
}

void ButtonBar::InitButtons(ProgressExecutor& executor) {
  Set("cheater_close", {.press = [this] { Close(); }});
  // The panel's name is captured by value, because each button needs its own copy after the loop
  // has moved on.
  for (const string& panel : PANELS)
    BindButton(
        ButtonOf(panel), [this, panel] { ButtonDown(panel); }, BACK_RED);
  BindButton("spr_cheater_progress_step", [&executor] { executor.ProgressStep(); });
  BindButton(
      ButtonOf("progress_check"), [this] { events_.ToggleDone(); }, BACK_RED);
  BindButton(
      ButtonOf("sound"), [this] { ToggleSound(); }, BACK_RED);
  BindButton(
      ButtonOf("skip"), [this] { SkipVideo(); }, BACK_RED);
  BindButton(
      ButtonOf("mode"), [this] { ToggleHeight(); }, BACK_RED);
}

void ButtonBar::ShowVersionAndFps() {
  const string project = engine.device.version.empty() ? "unknown" : engine.device.version;
  Set("txt_cheater_current_version", {.raw_text = string("ver: ") + engine::ENGINE_VERSION + " / " + project});
  ShowFPS(true);
  // Both need a chapter's events or rooms, so they are hidden in the menu.
  for (const char* needs_chapter : {"cheater_progress", "cheater_room"}) SetShown(needs_chapter, !cmn.is_inmenunow);
}

void ButtonBar::ShowFPS(bool playing) const {
  char line[64];
  // The size limit cuts an overlong line short instead of writing past the buffer.
  std::snprintf(line, sizeof line, "fps: %.1f; draws: %d;", engine.device.frame_rate, engine.device.draw_calls);
  Set("txt_cheater_current_fps", {.raw_text = line});
  scene.StartTimer("tmr_cheater_fps", FPS_EVERY);
  // The timer's end calls this method again, which starts the timer anew, so the line is refreshed
  // about five times a second.
  Set("tmr_cheater_fps", {.playing = playing, .end = [this, playing] { ShowFPS(playing); }});
}

// Panels

void ButtonBar::ButtonDown(const string& panel) {
  // Read before the loop below changes anything: the same button opens a closed panel and shuts an
  // open one.
  const bool opens = !IsOpen(panel);
  Set("cheater_close", {.input = opens});
  // The chosen list is filled before it is shown, and afresh at each opening, so it can follow the
  // progress made meanwhile.
  if (opens && panel == "room") rooms_.ShowRooms();
  if (opens && panel == "progress") events_.ShowEvents();
  if (opens && panel == "execute") console_.ShowConsole();
  // Going through all panels keeps them exclusive: opening "progress" while "room" is open shuts
  // "room" in the same pass.
  for (const string& each : PANELS) {
    const bool open = opens && each == panel;
    SetShown("cheater_" + each + "_list", open);
    Colour colour = Get(ButtonOf(each)).colour;
    // Only blue is changed, so a white button turns yellow while its panel is open.
    colour.b = open ? 0 : 1;
    Set(ButtonOf(each), {.colour = colour});
  }
}

void ButtonBar::Close() {
  // ButtonDown toggles, so handing it the open panel closes it. One hit is enough, as no two
  // panels are open together.
  for (const string& panel : PANELS)
    if (IsOpen(panel)) return ButtonDown(panel);
}

// Options

void ButtonBar::ApplyHeight() const {
  // This is half the height: the low bar is 20 high and the tall one 60. The positions below
  // derive from it, so they have to be set again together; the lists, for example, begin at 20 or
  // at 40.
  const double h = tall_ ? TALL : LOW;
  for (const string& panel : PANELS) {
    Set(ButtonOf(panel), {.scale_y = h});
    Set("cheater_" + panel + "_back", {.y = h});
    Set("cheater_" + panel + "_list", {.y = h + LOW});
  }
  for (const string button : {"cheater_progress_check", "cheater_console_clear", "cheater_console_keyboard"}) {
    Set("spr_" + button, {.scale_y = h});
    Set(button, {.y = -h - LOW});
  }
  // Position and half height grow alike, which keeps one edge of the bar at 0 in both sizes.
  Set("spr_cheater_but", {.y = h, .scale_y = h});
  Set("txt_cheater_but", {.y = h});
  Set("cheater_buttons", {.y = h - LOW});
  Set("cheater_tools", {.y = 2 * h - LOW});
}

void ButtonBar::ToggleHeight() {
  tall_ = !tall_;
  ApplyHeight();
}

void ButtonBar::SetEnabled(const std::map<string, bool>& enabled) const {
  for (const auto& [option, on] : enabled) {
    const double grey = on ? 1 : 0.5;
    // Only the colour tells that an option is off; the button's input is not touched here.
    Set(ButtonOf(option), {.colour = Colour{grey, grey, grey}});
  }
}

void ButtonBar::SkipVideo() const {
  // A video that is absent or takes no input is left alone, so the button and the S key do nothing
  // then.
  if (auto* film = interface.Added<int_dialog_video>(); film && Get(film->name).input) film->SkipClick();
}

void ButtonBar::ToggleSound() {
  // Switching back on sets the four channels to 0.7, whatever volume each had before it was muted.
  sound_on_ = !sound_on_;
  for (const char* channel : {engine::SFX, engine::ENV, engine::SOUNDTRACK, engine::VOICE})
    engine.sounds.SetVolume(channel, sound_on_ ? VOLUME : 0);
}
