#pragma once
// The bars at the bottom edge of the screen slide up into view and down out of it.
#include "game/shared/interface/widget.h"

struct Slide {
  double shown_y, hidden_y;
  double seconds;
  int up, down;
  double pause = 0;  // before it rises and after it has gone down
};
inline constexpr Slide INVENTORY_SLIDE{701, 792, 0.4, SLOWING_DOWN, SPEEDING_UP};  // its edge stays in sight
inline constexpr Slide TASK_PANEL_SLIDE{701, 835, 0.5, SLOWING_DOWN, SPEEDING_UP};
inline constexpr Slide ITEM_PANEL_SLIDE{701, 835, 0.5, SOFT, SOFT};
inline constexpr Slide PAIR_PANEL_SLIDE{701, 835, 0.5, SLOWING_DOWN, SPEEDING_UP};

class SlidingLook : public WidgetLook {
 public:
  SlidingLook(Widget& widget, const Slide& slide);

  Script ShowAnim() override;
  Script HideAnim() override;
  void ShowAtOnce();
  void ForceHide();

  // How far it still has to rise.
  double BelowItsPlace() const { return Get(root).y - slide.shown_y; }

  Slide slide;
};
