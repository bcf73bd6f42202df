#include "engine/window/stencils.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int SAMPLES = 4;  // across and down a pixel
constexpr int MIDDLE = 2;   // pixels between the corners of a box

bool IsBox(Stencil shape) { return shape == Stencil::Box || shape == Stencil::Frame || shape == Stencil::Glow; }

// From a point to the line between two others.
double ToLine(Point p, Point from, Point to) {
  const Point line = to - from, way = p - from;
  const double share = std::clamp((way.x * line.x + way.y * line.y) / (line.x * line.x + line.y * line.y), 0.0, 1.0);
  return Distance(way, {line.x * share, line.y * share});
}

// Shapes lie between -1 and 1.
double Symbol(Stencil shape, Point p) {
  const double far = Distance(p, {});
  switch (shape) {
    case Stencil::Disc: return far < 1;
    case Stencil::Dot: return std::pow(std::max(0.0, 1 - far), 1.5);
    case Stencil::Arrow:
      return std::min({ToLine(p, {-0.75, 0}, {0.7, 0}), ToLine(p, {0.1, -0.6}, {0.72, 0}),
                       ToLine(p, {0.1, 0.6}, {0.72, 0})}) < 0.15;
    case Stencil::Lens: {
      const double rim = Distance(p, {-0.2, -0.2});
      return (rim < 0.68 && rim > 0.45) || ToLine(p, {0.3, 0.3}, {0.78, 0.78}) < 0.16;
    }
    case Stencil::Gear: return far > 0.3 && far < (std::cos(8 * std::atan2(p.y, p.x)) > 0 ? 0.95 : 0.7);
    case Stencil::Star: return std::pow(std::abs(p.x), 0.55) + std::pow(std::abs(p.y), 0.55) < 1;
    default: return 0;
  }
}

// `depth`: how far inside the box, in pixels.
double Box(Stencil shape, double depth, int radius) {
  if (shape == Stencil::Glow) return std::pow(std::clamp(depth / radius, 0.0, 1.0), 2);
  const double line = std::max(1.0, radius / 6.0);
  return depth > 0 && (shape == Stencil::Box || depth < line);
}

}  // namespace

SDL_Surface* MakeStencil(Stencil shape, int size) {
  const int width = IsBox(shape) ? 2 * size + MIDDLE : size;
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, width, width, 32, SDL_PIXELFORMAT_RGBA32);
  if (!pixels) return nullptr;
  const auto covers = [&](double x, double y) {
    if (!IsBox(shape)) return Symbol(shape, {2 * x / size - 1, 2 * y / size - 1});
    const double across = std::max(0.0, size - std::min(x, width - x)),
                 down = std::max(0.0, size - std::min(y, width - y));
    return Box(shape, size - std::hypot(across, down), size);
  };
  for (int y = 0; y < width; ++y) {
    auto* pixel = static_cast<Uint8*>(pixels->pixels) + y * pixels->pitch;
    for (int x = 0; x < width; ++x) {
      double sum = 0;
      for (int i = 0; i < SAMPLES * SAMPLES; ++i)
        sum += covers(x + (i % SAMPLES + 0.5) / SAMPLES, y + (i / SAMPLES + 0.5) / SAMPLES);
      for (const int white : {0, 1, 2}) pixel[white] = 255;
      pixel[3] = static_cast<Uint8>(std::lround(255 * sum / (SAMPLES * SAMPLES)));
      pixel += 4;
    }
  }
  return pixels;
}

const Texture& Stencils::Get(Stencil shape, int size) {
  auto& texture = made_[{shape, size}];
  if (!texture) texture = canvas_.Upload(MakeStencil(shape, size));
  return *texture;
}

}  // namespace engine
