/*
 * Leads the start of the game from the screen mode to the sound device and on to the profile, and
 * also announces game modes and stores the button timers. Each check either goes straight on to
 * the next step or opens a dialog and returns, leaving it to that dialog to continue. A non-empty
 * is_fromgame passes over both dialogs and the version banner.
 */
#include "game/shared/start_checks.h"

#include "game/shared/interface/int_button_hint.h"
#include "game/shared/interface/int_button_skip.h"
#include "game/shared/level.h"

namespace {

constexpr const char* FPS_TIMER = "tmr_common_fps";
constexpr double FPS_DELAY = 1;  // seconds

}  // namespace

void FrameRateCheck::Start() {
  Create(FPS_TIMER, Kind::Timer);
  Attach(FPS_TIMER, "cmn_timers");
  scene.StartTimer(FPS_TIMER, FPS_DELAY).Idly().Then([this] { Check(); });
}

void FrameRateCheck::Check() {
  // Check can also be called without Start, when there is no timer to delete.
  if (Exists(FPS_TIMER)) Delete(FPS_TIMER);
  is_checkdone = true;
}

void StartChecks::ProjectSet() {
  if (cmn.is_fromgame.empty()) ProjectVersion();
}

void StartChecks::ProjectVersion() const {
  const string line(92, '*');
  Trace(line);
  Trace("Project < " + Text("window_title_ce") + " > version: " + engine.device.version + " ( " +
        (engine.device.developer ? "CHEATER " : "NONE ") + ").");
  Trace(line);
}

void StartChecks::UpdateGameMode(int mode) {
  interface.CheckInvPlus();
  // A custom mode with sparkle areas is announced as CASUAL, while "realmode" still carries
  // CUSTOM. Both the argument and the profile must say CUSTOM for this.
  const bool sparkles = mode == CUSTOM && profile.gamemode == CUSTOM && profile.gamemode_custom.sparkle_area;
  const int announced = sparkles ? CASUAL : mode;
  ld.SparkleAtHoGates(announced == CASUAL);
  engine.messages.Send(engine::message::GAME_MODE, {{"mode", announced}, {"realmode", mode}});
}

void StartChecks::SaveInterfaceTimers() {
  if (cmn.is_inmenunow) return;
  if (!cmn.current_mg.empty() && interface.Added<int_button_skip>()) {
    const string event = "win_" + cmn.current_mg;
    // A minigame that has not begun or is already done keeps the charge it had.
    if (ProgressRecord* record = cmn.Record(event); record && record->start && !record->done) {
      record->skiptimer = interface.ButtonSkipGetTime();
      Trace("save skip for < " + event + " > =  " + TraceValue(record->skiptimer).text);
    }
  }
  if (interface.Added<int_button_hint>()) {
    profile.Current().common.hinttimer = interface.ButtonHintGetTime();
    Trace("Save HINT = " + TraceValue(profile.Current().common.hinttimer).text);
  }
  // The function is empty until the panel sets it, and calling an empty one would throw.
  if (stop_hunt_clock) profile.progress["sgm"].common.time = stop_hunt_clock();
}

void StartChecks::CheckForceFullScreen() {
  // "Check for an automatic change to the full screen"
  Trace("[ 2 ] Проверка на автоматическую смену фуллскрина.");
  if (engine.device.full_screen_forced && cmn.is_fromgame.empty())
    cmn.DialogWindowShow("togglescreen");  // closing it goes on with the sound device
  else
    SoundDeviceCheck();
}

void StartChecks::SoundDeviceCheck() {
  // "Check of the sound device"
  Trace(string("[ 2 ] Проверка аудиоустройства.: ") + (engine.sounds.HasDevice() ? "false" : "true"));
  is_sounddevicechecked = true;
  if (engine.sounds.HasDevice() || !cmn.is_fromgame.empty()) {
    cmn.ProfileSet(engine.profiles.Current());
    return;
  }
  // Cleared before the window opens, so that a change of the screen mode does not bring up its own
  // message over this one.
  is_enabled_show_window = false;
  cmn.DialogWindowShow("common", "noaudio");  // its button goes on with the profile
}
