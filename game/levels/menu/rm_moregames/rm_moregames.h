#pragma once
// Five other games, each a button that opens its web page. Names and addresses are the configuration values
// "moregames.<n>.name", "moregames.<n>.url" and "moregames.<n>.url_mac"; a game without an address is not shown.
#include "game/levels/menu/menu_screen.h"

class rm_moregames : public MenuScreen {
 public:
  explicit rm_moregames(Level& level);

  void PreOpen() override;
  void Close() override {}  // the menu's music plays on

 private:
  string Link(const string& number) const;  // the key of its address
  void OpenPageOf(const string& number);    // in the browser
};
