#pragma once
// The music tab of the extras: five pieces, of which one plays over and over.
#include "game/shared/stagehand.h"

namespace extra {

class SoundtrackPlayer : public Stagehand {
 public:
  using Stagehand::Stagehand;

  bool PlayPiece(int piece);  // false without a sound device
  void Pause();               // its title shows it; played again, it goes on
  void Stop();

  int chosen = 1;  // the piece

 private:
  void ShowPlaying(bool playing);  // the piece's button and light
  void ColourTitle(Colour colour) const;
};

}  // namespace extra
