#pragma once
// Where the game's field lies in the window. Its 1024 x 768 points stand in the middle of the area that is shown,
// which is wider on a wide screen and is fitted into any window.
#include "engine/geometry.h"

namespace engine {

struct View {
  double scale = 1;  // pixels to a point
  Point origin;      // the field's left upper corner, in pixels
  Rect shown;        // in points of the field

  static View Fit(Point pixels, double shown_width, double shown_height);
  Point ToField(Point pixel) const { return {(pixel.x - origin.x) / scale, (pixel.y - origin.y) / scale}; }
  Point Nearest(Point field) const;  // inside what is shown
  bool operator==(const View&) const = default;
};

}  // namespace engine
