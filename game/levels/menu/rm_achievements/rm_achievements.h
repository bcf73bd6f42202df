#pragma once
// The medals: those that were earned are lit, new ones sparkle, and a click explains any of them.
#include "game/levels/menu/menu_screen.h"

class rm_achievements : public MenuScreen {
 public:
  explicit rm_achievements(Level& level);

  void PreOpen() override;
  void Open() override;
  void Close() override;

 private:
  void LoadAch() const;
  std::map<string, bool> Tiles() const;  // whether each is earned
  void ClkAch(const string& tile);

  bool achievements_show = false;  // the panel that explains is open
};
