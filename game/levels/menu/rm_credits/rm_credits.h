#pragma once
// The credits: screens of text, one after the other. After a chapter's last event they mark it won.
#include "game/levels/menu/menu_screen.h"

class rm_credits : public MenuScreen {
 public:
  explicit rm_credits(Level& level);

  void PreOpen() override;
  void Open() override;
  void PreClose() override;
  void Close() override;

 private:
  void Exit() override;
  Script Roll();
  Script Quit();
  void Leave();
  void SaveGameWinState();
  bool IsChapterOver() const;
  double SecondsOf(int screen) const;

  const int screen_max;
  int screen_current = 0;
  bool quits_ = false;
};
