#pragma once
// The player's own mode: what helps, and how long hint and skip take to recharge. Each change holds at once.
#include "game/interface/dialogs/dialog_window.h"
#include "game/interface/dialogs/slider.h"

class CustomModeDialog : public DialogWindow {
 public:
  explicit CustomModeDialog(Level& level);

  void Open(const string& parameter) override;
  void ButtonMouseDown(const string& button, const string& help) override;
  void Close() override;

 private:
  Slider MakeSlider(const string& button, double CustomMode::*seconds);
  void ShowSeconds(const string& button, double seconds);

  Slider hint_, skip_;
};
