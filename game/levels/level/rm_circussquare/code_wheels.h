#pragma once
// The lock of the cash box: five wheels with five symbols each, on a plate that zooms out of the box. It has neither a
// new start nor a skip, and is not saved.
#include <array>

#include "game/shared/stagehand.h"

namespace circussquare {

class CodeWheels : public Stagehand {
 public:
  static constexpr int WHEELS = 5;
  static constexpr const char* ZONE = "gfx_cashbox_clk_combination_zone";  // the lock on the box

  CodeWheels(Level& level, Callback won);

  void Build();
  void Place() const;  // the wheels show their symbols, on the plate and on the box
  Script combination_open();
  void PutAway();  // the plate, at once
  void Hint() const;

 private:
  Script combination_close();
  Ending Zoom(bool in) const;
  Script codewheel_clk(int wheel);
  Script codewheel_win_anim();

  std::array<int, WHEELS> symbols_;
  bool opened_ = false;
  Callback won_;
};

}  // namespace circussquare
