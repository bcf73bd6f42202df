#include "engine/window/stencils.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int SAMPLES = 4;  // across and down a pixel

// Shapes lie between -1 and 1.
double Symbol(Stencil shape, Point p) {
  const double far = Distance(p, {});
  switch (shape) {
    case Stencil::Dot: return std::pow(std::max(0.0, 1 - far * far), 2);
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

std::shared_ptr<const Texture> Stencils::Get(Stencil shape, int size) {
  auto& texture = made_[{shape, size}];
  if (!texture) texture = canvas_.Upload(MakeStencil(shape, size));
  return texture;
}

}  // namespace engine
