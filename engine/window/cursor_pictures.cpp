#include "engine/window/cursor_pictures.h"

#include <algorithm>

#include "engine/window/stencils.h"

namespace engine {

namespace {

constexpr int SIZE = 30, RIM = 2, WHOLE_SIZE = SIZE + 2 * RIM;

constexpr struct {
  const char* word;
  Stencil shape;
  int quarters;  // of a turn, clockwise from pointing right
} SHAPES[] = {{"loupe", Stencil::Lens, 0},
              {"right", Stencil::Arrow, 0},
              {"down", Stencil::Arrow, 1},
              {"left", Stencil::Arrow, 2},
              {"up", Stencil::Arrow, 3}};

// How far the shape covers a pixel, 0 to 255.
int Cover(const SDL_Surface& shape, int quarters, int x, int y) {
  for (int i = 0; i < quarters; ++i) {
    const int old = x;
    x = y;
    y = SIZE - 1 - old;
  }
  if (x < 0 || y < 0 || x >= SIZE || y >= SIZE) return 0;
  return static_cast<const Uint8*>(shape.pixels)[y * shape.pitch + 4 * x + 3];
}

}  // namespace

SDL_Cursor* DrawCursor(const std::string& picture) {
  const auto known = std::find_if(std::begin(SHAPES), std::end(SHAPES),
                                  [&](const auto& each) { return picture.ends_with(std::string("_") + each.word); });
  if (known == std::end(SHAPES)) return nullptr;
  SDL_Surface* shape = MakeStencil(known->shape, SIZE);
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, WHOLE_SIZE, WHOLE_SIZE, 32, SDL_PIXELFORMAT_RGBA32);
  for (int y = 0; shape && pixels && y < WHOLE_SIZE; ++y) {
    for (int x = 0; x < WHOLE_SIZE; ++x) {
      int rim = 0;  // dark around the white shape
      for (int dy = -RIM; dy <= RIM; ++dy)
        for (int dx = -RIM; dx <= RIM; ++dx)
          rim = std::max(rim, Cover(*shape, known->quarters, x - RIM + dx, y - RIM + dy));
      const auto white = static_cast<Uint8>(Cover(*shape, known->quarters, x - RIM, y - RIM));
      auto* pixel = static_cast<Uint8*>(pixels->pixels) + y * pixels->pitch + 4 * x;
      std::fill_n(pixel, 3, white);
      pixel[3] = static_cast<Uint8>(rim);
    }
  }
  SDL_Cursor* cursor = pixels ? SDL_CreateColorCursor(pixels, WHOLE_SIZE / 2, WHOLE_SIZE / 2) : nullptr;
  SDL_FreeSurface(shape);
  SDL_FreeSurface(pixels);
  return cursor;
}

}  // namespace engine
