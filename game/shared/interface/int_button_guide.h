#pragma once
// Opens the strategy guide.
#include "game/interface/button_look.h"

class int_button_guide : public Widget {
 public:
  static constexpr const char* NAME = "int_button_guide";
  explicit int_button_guide(Level& level);
  void MouseDown();

 private:
  ButtonLook look_;
};
