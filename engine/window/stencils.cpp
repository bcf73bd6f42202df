#include "engine/window/stencils.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int SAMPLES = 4;  // across and down a pixel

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
    case Stencil::Dot: return std::pow(std::max(0.0, 1 - far * far), 2);
    case Stencil::Arrow:
      return std::min({ToLine(p, {-0.75, 0}, {0.7, 0}), ToLine(p, {0.1, -0.6}, {0.72, 0}),
                       ToLine(p, {0.1, 0.6}, {0.72, 0})}) < 0.15;
    case Stencil::Lens: {
      const double rim = Distance(p, {-0.2, -0.2});
      return (rim < 0.68 && rim > 0.45) || ToLine(p, {0.3, 0.3}, {0.78, 0.78}) < 0.16;
    }
    case Stencil::Star:
      return std::pow(std::abs(p.x), 0.55) + std::pow(std::abs(p.y), 0.55) < 1 ? 1 : 0.5 * Symbol(Stencil::Dot, p);
  }
  return 0;
}

}  // namespace

SDL_Surface* MakeStencil(Stencil shape, int size) {
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, size, size, 32, SDL_PIXELFORMAT_RGBA32);
  if (!pixels) return nullptr;
  const auto covers = [&](double x, double y) { return Symbol(shape, {2 * x / size - 1, 2 * y / size - 1}); };
  for (int y = 0; y < size; ++y) {
    auto* pixel = static_cast<Uint8*>(pixels->pixels) + y * pixels->pitch;
    for (int x = 0; x < size; ++x) {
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
