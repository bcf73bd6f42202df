#include "engine/geometry.h"

#include <algorithm>
#include <cmath>

namespace engine {

double Distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

Matrix Matrix::Placing(Point at, double angle, double scale_x, double scale_y) {
  const double cos = std::cos(angle), sin = std::sin(angle);
  return {cos * scale_x, -sin * scale_x, sin * scale_y, cos * scale_y, at.x, at.y};
}

Matrix Matrix::operator*(const Matrix& inner) const {
  return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,     a * inner.c + c * inner.d,
          b * inner.c + d * inner.d, a * inner.x + c * inner.y + x, b * inner.x + d * inner.y + y};
}

bool Matrix::Invert(Matrix& result) const {
  const double area = a * d - b * c;
  if (std::abs(area) < 1e-12) return false;
  result.a = d / area;
  result.b = -b / area;
  result.c = -c / area;
  result.d = a / area;
  result.x = -(result.a * x + result.c * y);
  result.y = -(result.b * x + result.d * y);
  return true;
}

double Matrix::Angle() const { return std::atan2(-b, a); }

Matrix Fitted(const Rect& box, const Rect& place, bool stretched) {
  double across = place.w / box.w, down = place.h / box.h;
  if (!stretched) across = down = std::min(across, down);
  return {.a = across,
          .d = down,
          .x = place.x + (place.w - across * box.w) / 2 - across * box.x,
          .y = place.y + (place.h - down * box.h) / 2 - down * box.y};
}

Corners CornersOf(const Matrix& frame, const Rect& r) {
  return {frame * Point{r.x, r.y}, frame * Point{r.x + r.w, r.y}, frame * Point{r.x + r.w, r.y + r.h},
          frame * Point{r.x, r.y + r.h}};
}

bool Meet(const Corners& one, const Corners& other) {
  // Two convex shapes are apart when the side of one of them has them on different sides.
  for (const Corners* shape : {&one, &other}) {
    for (std::size_t i = 0; i < 4; ++i) {
      const Point side = (*shape)[(i + 1) % 4] - (*shape)[i];
      if (side.x == 0 && side.y == 0) return false;  // a shape without extent meets nothing
      double low[2], high[2];
      int at = 0;
      for (const Corners* each : {&one, &other}) {
        low[at] = high[at] = (*each)[0].x * -side.y + (*each)[0].y * side.x;
        for (const Point& p : *each) {
          const double reach = p.x * -side.y + p.y * side.x;
          low[at] = std::min(low[at], reach);
          high[at] = std::max(high[at], reach);
        }
        ++at;
      }
      if (high[0] <= low[1] || high[1] <= low[0]) return false;
    }
  }
  return true;
}

}  // namespace engine
