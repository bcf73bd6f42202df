#pragma once
// The lock of the cash box: five wheels with five symbols each, on a plate that zooms out of the box.
#include "game/levels/common/puzzles/wheel_lock.h"

namespace circussquare {

class CodeWheels : public WheelLock {
 public:
  static constexpr const char* ZONE = "gfx_cashbox_clk_combination_zone";  // the lock on the box

  CodeWheels(Level& level, Callback won);

  void Place() const override;  // the wheels show their symbols, on the plate and on the box
  Script ZoomIn();
  void PutAway();  // the plate, at once
  void Hint() const override;

 private:
  Script ZoomOut();
  Ending Zoom(bool in) const;  // the plate alone
  Script Celebrate() override;

  bool opened_ = false;
};

}  // namespace circussquare
