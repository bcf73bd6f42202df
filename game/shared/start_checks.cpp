#include "game/shared/start_checks.h"

#include "game/shared/level.h"

namespace {
constexpr Point PLUS_AT{25, -33};
constexpr double PLUS_SCALE = 0.95;
}  // namespace

void StartChecks::ProjectSet() {
  if (!cmn.is_fromgame.empty()) return;
  const string line(92, '*');
  Trace(line);
  Trace("Project < " + Text("window_title_ce") + " > version: " + engine.device.version + " ( " +
        (engine.device.developer ? "CHEATER " : "NONE ") + ").");
  Trace(line);
}

void StartChecks::UpdateGameMode(int mode) {
  // The plus marks of the items that open
  const bool marks = profile.gamemode != CUSTOM || profile.gamemode_custom.plus_inv;
  const auto show_marks = [&](const string& holder, std::size_t prefix_parts) {
    if (!Exists(holder)) return;
    for (const string& child : scene.Children(holder)) {
      string item = child;
      for (std::size_t i = 0; i < prefix_parts; ++i) item = GetObjectName(item);
      if (const string mark = "spr_" + item + "_plus"; Exists(mark))
        Set(mark, {.x = PLUS_AT.x, .y = PLUS_AT.y, .scale = PLUS_SCALE, .visible = marks});
    }
  };
  show_marks("obj_inventory_complex_hub", 2);
  show_marks("obj_int_inventory", 3);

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
