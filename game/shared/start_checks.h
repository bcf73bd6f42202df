#pragma once
// Game modes, and the checks that run once when the main menu opens for the first time.
#include "game/shared/stagehand.h"

class StartChecks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ProjectSet();
  int GetGameMode() const { return profile.gamemode; }
  void UpdateGameMode(int mode);
  void SaveInterfaceTimers();

  // Screen mode, then sound device, then profile: each step's message leads on to the next.
  void CheckForceFullScreen();
  void SoundDeviceCheck();

  bool is_enabled_show_window = true;
  bool is_sounddevicechecked = false;
};
