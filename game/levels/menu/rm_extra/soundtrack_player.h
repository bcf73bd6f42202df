#pragma once
// The music tab of the extras: five pieces, of which one plays over and over.
#include "game/shared/stagehand.h"

namespace extra {

class SoundtrackPlayer : public Stagehand {
 public:
  using Stagehand::Stagehand;

  bool PlayExtraTrack(int piece);  // false without a sound device
  void PauseExtraTrack();
  void Stop();

  int music_current = 1;

 private:
  void ShowPlaying(bool playing);
  void ColourTitle(Colour colour) const;

  bool music_is_play = false;
};

}  // namespace extra
