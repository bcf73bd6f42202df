#pragma once
// Opens the chapter map. The story padlocks it while the player must stay.
#include "game/interface/button_look.h"

class int_button_map : public Widget {
 public:
  static constexpr const char* NAME = "int_button_map";
  explicit int_button_map(Level& level);

  void MouseDown();
  void Lock();
  Script UnLock();
  bool IsLocked() const { return locked_; }

 private:
  ButtonLook look_;
  bool locked_ = false;
};
