#pragma once
// A slider: a press anywhere on the track "<name>_track" brings the knob "spr_<name>_knob" there, and it follows the
// pointer until it is let go. The knob's way begins at the track's own place.
#include "game/shared/level.h"

class Slider : public Stagehand {
 public:
  struct Hand {
    std::function<void(double share)> moved;  // 0 at the left end, 1 at the right one
    Callback dragged, dropped;
  };
  Slider(Level& level, const string& name, double width, Hand hand);

  void Show(double share);

 private:
  void FollowPointer();

  string track_, knob_;
  double width_;
  Hand hand_;
};
