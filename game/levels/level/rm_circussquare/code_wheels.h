#pragma once
// The lock of the cash box: five wheels with five symbols each, on a plate that zooms out of the box.
#include "game/levels/common/puzzles/wheel_lock.h"

namespace circussquare {

class CodeWheels : public WheelLock {
 public:
  static constexpr const char *EVENT = "clk_combination", *ZONE = "gfx_cashbox_clk_combination_zone";  // on the box

  CodeWheels(Level& level, Callback won);

  void Place() const override;  // the wheels show their symbols, on the plate and on the box
  void OfferZoom();             // from now on a click on the lock brings the plate near
  void Hint() const override;

 private:
  Script Zoom(bool in);
  Script Celebrate() override;
};

}  // namespace circussquare
