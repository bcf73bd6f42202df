#pragma once
// The few shapes that glows and sparkles without a picture are made of: white pictures, made once for each
// size in pixels.
#include <map>
#include <memory>

#include "engine/window/canvas.h"

namespace engine {

enum class Stencil {
  Dot,  // a soft disc
  Star,
};

class Stencils {
 public:
  explicit Stencils(Canvas& canvas) : canvas_(canvas) {}
  std::shared_ptr<const Texture> Get(Stencil shape, int size);

 private:
  Canvas& canvas_;
  std::map<std::pair<Stencil, int>, std::shared_ptr<const Texture>> made_;
};

// How far a shape covers the pixels, row by row.
SDL_Surface* MakeStencil(Stencil shape, int size);

}  // namespace engine
