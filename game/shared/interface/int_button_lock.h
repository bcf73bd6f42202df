#pragma once
// Sits on the inventory bar and says whether the bar hides by itself.
#include "game/interface/button_look.h"

class int_button_lock : public Widget {
 public:
  static constexpr const char* NAME = "int_button_lock";
  explicit int_button_lock(Level& level);

  void Init(double layer) override;
  void MouseDown();
  void SetLock(bool autohide);

 private:
  ButtonLook look_;
};
