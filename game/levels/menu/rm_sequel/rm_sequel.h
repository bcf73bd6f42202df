#pragma once
// Asks the player to rate the game, beside three screenshots that can be zoomed and leafed through.
#include "game/levels/menu/menu_screen.h"

class rm_sequel : public MenuScreen {
 public:
  explicit rm_sequel(Level& level);
  void Close() override {}  // the menu's music plays on

 private:
  void ClickScreenshot(int number);  // it comes near, or goes back
  Script ZoomIn();
  Script ZoomOut();
  Script Leaf(int way);               // another one comes near
  void OpenPage(const string& page);  // in the browser

  int zoomed_ = 0;  // the screenshot that came near last
  bool screenshot_moves_ = false;
};
