#pragma once
// The toy circus: the miniatures that were found, and the shadows of those that were not.
#include "game/levels/menu/menu_screen.h"

class rm_collectibles : public MenuScreen {
 public:
  explicit rm_collectibles(Level& level);
  void PreOpen() override;
};
