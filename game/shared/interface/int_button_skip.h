#pragma once
// Skips the open minigame.
#include "game/shared/interface/recharge_button.h"

class int_button_skip : public RechargeButton {
 public:
  static constexpr const char* NAME = "int_button_skip";
  explicit int_button_skip(Level& level);
  void MouseDown() override;
};
