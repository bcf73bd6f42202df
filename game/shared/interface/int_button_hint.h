#pragma once
// Asks for a hint.
#include "game/shared/interface/recharge_button.h"

class int_button_hint : public RechargeButton {
 public:
  static constexpr const char* NAME = "int_button_hint";
  explicit int_button_hint(Level& level);
  void MouseDown() override;
};
