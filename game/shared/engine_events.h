#pragma once
// What the interface's buttons and the engine tell the core.
#include "game/shared/stagehand.h"

class EngineEvents : public Stagehand {
 public:
  using Stagehand::Stagehand;
  void SubscribeEvents();
  // The developer keys that change no level.
  void CheaterKeyPress(int key);

 private:
  // Closes what lies on top, then the close-up; in a scene without either it opens the menu.
  void StepBack();
  void ScreenModeChanged(bool failed);
  void DeveloperKey(int key);
  void GotoMainMenu();
  void ShowLoadingScreen(bool visible);
  void TraceScriptError(const engine::Parameters& error);

  vector<engine::Messages::Subscription> heard_;
};
