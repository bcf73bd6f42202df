#pragma once
// Opens the options.
#include "game/interface/button_look.h"

class int_button_menu : public Widget {
 public:
  static constexpr const char* NAME = "int_button_menu";
  explicit int_button_menu(Level& level);
  void MouseDown();

 private:
  ButtonLook look_;
};
