#pragma once
// Asks the player to rate the game, beside three screenshots that can be zoomed and leafed through.
#include "game/levels/menu/menu_screen.h"

class rm_sequel : public MenuScreen {
 public:
  explicit rm_sequel(Level& level);
  void Close() override {}  // the menu's music plays on

 private:
  void ScreenDown(int number);
  Script ZoomIn();
  Script ZoomOut();
  Script ArrowDown(int way);
  void OpenPage(const string& page);

  int screen_curr = 0;  // the one zoomed last
  bool slide_animation = false;
};
