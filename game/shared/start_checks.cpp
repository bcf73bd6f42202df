#include "game/shared/start_checks.h"

#include "game/shared/level.h"

void StartChecks::ProjectSet() {
  if (!cmn.is_fromgame.empty()) return;
  const string line(92, '*');
  Trace(line);
  Trace("Project < " + Text("window_title_ce") + " > version: " + engine.device.version + " ( " +
        (engine.device.developer ? "CHEATER " : "NONE ") + ").");
  Trace(line);
}

void StartChecks::UpdateGameMode(int mode) {
  interface.CheckInvPlus();
  const bool sparkles = mode == CUSTOM && profile.gamemode == CUSTOM && profile.gamemode_custom.sparkle_area;
  const int announced = sparkles ? CASUAL : mode;
  ld.SparkleAtHoGates(announced == CASUAL);
  engine.messages.Send(engine::message::GAME_MODE, {{"mode", announced}, {"realmode", mode}});
}

void StartChecks::SaveInterfaceTimers() {
  if (cmn.is_inmenunow) return;
  if (!cmn.current_mg.empty()) {
    ProgressRecord* record = cmn.Record("win_" + cmn.current_mg);
    if (record && record->start && !record->done) record->skiptimer = interface.ButtonSkipGetTime();
  }
  profile.Current().common.hinttimer = interface.ButtonHintGetTime();
}

void StartChecks::CheckForceFullScreen() {
  Trace("Start check: the screen mode");
  if (engine.device.full_screen_forced && cmn.is_fromgame.empty())
    cmn.DialogWindowShow("togglescreen");  // closing it goes on with the sound device
  else
    SoundDeviceCheck();
}

void StartChecks::SoundDeviceCheck() {
  Trace(string("Start check: the sound device is ") + (engine.sounds.HasDevice() ? "there" : "missing"));
  is_sounddevicechecked = true;
  if (engine.sounds.HasDevice() || !cmn.is_fromgame.empty()) {
    cmn.ProfileSet(engine.profiles.Current());
    return;
  }
  is_enabled_show_window = false;
  cmn.DialogWindowShow("common", "noaudio");  // its button goes on with the profile
}
