#pragma once
// The few shapes that things without a picture are built of: white pictures, made once for each size in pixels.
#include <map>
#include <memory>

#include "engine/window/canvas.h"

namespace engine {

enum class Stencil {
  Box,    // rounded corners; the size is their radius
  Frame,  // the line around such a box
  Glow,   // the same box, fading out
  Disc,
  Dot,  // a soft disc
  Arrow,
  Lens,
  Gear,
  Star,
};

class Stencils {
 public:
  explicit Stencils(Canvas& canvas) : canvas_(canvas) {}
  const Texture& Get(Stencil shape, int size);

 private:
  Canvas& canvas_;
  std::map<std::pair<Stencil, int>, std::unique_ptr<Texture>> made_;
};

// How far a shape covers the pixels, row by row; boxes have a middle column and row more than twice their radius.
SDL_Surface* MakeStencil(Stencil shape, int size);

}  // namespace engine
