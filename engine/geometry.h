#pragma once
// Points, rectangles and the 2x3 matrices that carry them from one object's frame to another's.
#include <array>

namespace engine {

struct Point {
  double x = 0, y = 0;
  bool operator==(const Point&) const = default;
};
inline Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
double Distance(Point a, Point b);

// x and y are the left upper corner, seen from the object's own position.
struct Rect {
  double x = 0, y = 0, w = 0, h = 0;
  bool operator==(const Rect&) const = default;
  bool Holds(Point p) const { return p.x >= x && p.x < x + w && p.y >= y && p.y < y + h; }
};
inline Rect Centred(double w, double h) { return {-w / 2, -h / 2, w, h}; }

struct Colour {
  double r = 1, g = 1, b = 1;
  bool operator==(const Colour&) const = default;
};
inline Colour operator*(Colour a, Colour b) { return {a.r * b.r, a.g * b.g, a.b * b.b}; }

// Angles are radians, counter-clockwise on the screen; y points down.
struct Matrix {
  double a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;

  static Matrix Placing(Point at, double angle, double scale_x, double scale_y);
  Point operator*(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
  Matrix operator*(const Matrix& inner) const;
  // A picture squeezed to nothing has no way back: false.
  bool Invert(Matrix& result) const;
  double Angle() const;
  bool operator==(const Matrix&) const = default;
};

// From a picture's box into a place: in its middle, as large as fits, or stretched to fill it.
Matrix Fitted(const Rect& box, const Rect& place, bool stretched);

using Corners = std::array<Point, 4>;
Corners CornersOf(const Matrix& frame, const Rect& rect);
bool Meet(const Corners& one, const Corners& other);

}  // namespace engine
