#pragma once
// Game modes, and the checks that run once when the main menu opens for the first time.
#include "game/shared/stagehand.h"

// Runs a second after a profile was loaded, and after a change of the screen. It shows nothing.
class FrameRateCheck : public Stagehand {
 public:
  using Stagehand::Stagehand;
  void Start();
  void Check();

  bool is_checkdone = false;
};

class StartChecks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ProjectSet();  // traces the version, once a run
  int GetGameMode() const { return profile.gamemode; }
  void UpdateGameMode(int mode);
  // Of the widgets that the level has; the others' stay as they were stored.
  void SaveInterfaceTimers();
  std::function<double()> stop_hunt_clock;  // set by the morph hunt's panel; gives the seconds that it shows

  // Screen mode, then sound device, then profile: each step's message leads on to the next.
  void CheckForceFullScreen();
  void SoundDeviceCheck();

  FrameRateCheck fps{level};
  bool is_enabled_show_window = true;  // a change of the screen mode may open its message now
  bool is_sounddevicechecked = false;

 private:
  void ProjectVersion() const;  // a banner in the trace
};
