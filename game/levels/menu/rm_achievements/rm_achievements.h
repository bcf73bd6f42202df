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
  std::map<string, bool> Tiles() const;  // the medals, and whether each is earned
  void LightEarned() const;
  void Explain(const string& tile);  // in the panel

  bool panel_is_open_ = false;
};
