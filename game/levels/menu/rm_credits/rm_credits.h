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
  Script Roll();            // screen after screen, then it leaves
  Script Quit();            // at the button: what is shown fades out
  void Leave();             // after a chapter to a fresh menu
  void SaveGameWinState();  // the chapter is won, if it is over
  bool IsChapterOver() const;
  double SecondsOf(int screen) const;  // the longer its text, the longer it stands

  const int screens_;
  int shown_ = 0;  // the screen, from 1
  bool quits_ = false;
};
