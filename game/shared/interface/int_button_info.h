#pragma once
// Tells the rules of the open minigame. It slides in and out with minigame mode.
#include "game/interface/int_button_info_impl.h"

class int_button_info : public Widget {
 public:
  static constexpr const char* NAME = "int_button_info";
  explicit int_button_info(Level& level) : Widget(level, NAME) {}

  void Show(const string& minigame);
  void Hide();
  void MouseDown();

  string ShowForGame;  // the minigame for which it is out

  int_button_info_impl look{*this};
};
