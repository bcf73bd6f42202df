#pragma once
// A minigame whose win uncovers something in its own scene. The player stays until it is taken.
#include "game/levels/common/frames/minigame_module.h"

class PrizeMinigame : public MinigameModule {
 public:
  // The prize "cipher" of "mg_philipdiary" is the picture "spr_philipdiary_cipher", taken with "get_cipher".
  PrizeMinigame(Level& level, const string& scene_name, const string& parent, const string& prize);

  void Init() override;

 protected:
  virtual void LookWon() = 0;  // after the win, and whenever a loaded game comes back to it

  const string get_event;

 private:
  void TakePrize();

  const string icon_, picture_, zone_;
};
