#pragma once
// Asks for a hint.
#include "game/shared/interface/recharge_button.h"

class int_button_hint : public RechargeButton {
 public:
  static constexpr const char* NAME = "int_button_hint";
  explicit int_button_hint(Level& level);
  void MouseDown() override;

  // Other looks, which no chapter asks for (game/interface/dormant/hint_button_looks.cpp)
  enum class ReloadLook { Still, Leaping, Floating };
  void StartAnimReload(ReloadLook how);
  struct Params {
    std::optional<double> x, y;
    std::optional<bool> back, hardcore;
  };
  void ChangeParams(const Params& params);
};
