#pragma once
// The colours of everything that has no picture yet. One calm family: what can be used is warmer and lighter than
// what only stands there.
#include "engine/look.h"
#include "engine/object.h"

namespace engine {

struct Dress {
  Colour fill, line, letters;
  double fill_alpha = 1, line_alpha = 1;
  double radius = 8;  // of its corners
  double letter_size = 17;
};

const Dress& DressOf(Look look);
// Each scene has its own light, so that one knows where one is.
Colour BackdropOf(const std::string& name);

namespace palette {
inline constexpr Colour NIGHT{0.10, 0.13, 0.16}, PAPER{0.95, 0.92, 0.85}, WHITE{1, 1, 1};
}

}  // namespace engine
