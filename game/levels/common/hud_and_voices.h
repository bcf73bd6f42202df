#pragma once
// Around a conversation the heads-up display steps back, and music and ambience sink under the voices.
#include "game/shared/stagehand.h"

class HudAndVoices : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void InterfaceSetVisible(bool visible);
  void VolumeFadingOn();
  void VolumeFadingOff();
};
