#pragma once
// Comes and goes at the same pace, unlike most, which come fast and go slowly at first.
#include "game/shared/interface/widget.h"

class FadingLook : public WidgetLook {
 public:
  FadingLook(Widget& widget, double seconds, int way) : WidgetLook(widget), seconds_(seconds), way_(way) {}

  Script ShowAnim() override { co_await Fade(root, 1, seconds_, way_); }
  Script HideAnim() override { co_await Fade(root, 0, seconds_, way_); }

 private:
  double seconds_;
  int way_;
};
