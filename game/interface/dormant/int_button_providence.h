#pragma once
// Switches the providence mode on and off. No chapter of this game adds it yet.
#include "game/interface/dormant/fading_look.h"

class int_button_providence : public Widget {
 public:
  static constexpr const char* NAME = "int_button_providence";
  explicit int_button_providence(Level& level);

  void Show() { Appear(); }
  void Hide() { Vanish(); }

 private:
  void MouseDown();

  FadingLook look_;
};
