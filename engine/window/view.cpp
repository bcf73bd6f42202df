#include "engine/window/view.h"

#include <algorithm>

namespace engine {

namespace {
constexpr double FIELD_WIDTH = 1024, FIELD_HEIGHT = 768;
}

View View::Fit(Point pixels, double width, double height) {
  const double scale = std::min(pixels.x / width, pixels.y / height);
  const Point origin{(pixels.x - FIELD_WIDTH * scale) / 2, (pixels.y - FIELD_HEIGHT * scale) / 2};
  return {scale, origin, {(FIELD_WIDTH - width) / 2, (FIELD_HEIGHT - height) / 2, width, height}};
}

Point View::Nearest(Point p) const {
  return {std::clamp(p.x, shown.x, shown.x + shown.w), std::clamp(p.y, shown.y, shown.y + shown.h)};
}

}  // namespace engine
