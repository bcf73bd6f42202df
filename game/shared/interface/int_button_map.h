#pragma once
// Opens the chapter map. The story padlocks it while the player must stay.
#include "game/interface/button_look.h"

class int_button_map : public Widget {
 public:
  static constexpr const char* NAME = "int_button_map";
  explicit int_button_map(Level& level);

  void MouseDown();
  void Lock(const string& why);  // the remark that answers a click meanwhile
  Script UnLock();
  bool IsLocked() const { return !why_locked_.empty(); }

 private:
  ButtonLook look_;
  string why_locked_;
};
