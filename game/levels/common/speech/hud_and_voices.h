#pragma once
// Around a conversation the heads-up display steps back, and music and ambience sink under the voices.
#include "game/shared/stagehand.h"

class HudAndVoices : public Stagehand {
 public:
  using Stagehand::Stagehand;
  ~HudAndVoices() override;  // the next level starts with the player's own volumes

  void InterfaceSetVisible(bool visible);
  void VolumeFadingOn();
  void VolumeFadingOff();
};
