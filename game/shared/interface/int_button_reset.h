#pragma once
// Starts the open minigame over. It slides in and out with minigame mode.
#include "game/interface/button_look.h"

class int_button_reset : public Widget {
 public:
  static constexpr const char* NAME = "int_button_reset";
  explicit int_button_reset(Level& level);

  void Show() { Appear(); }
  void Hide() { Vanish(); }

 private:
  ButtonLook look_;
};
