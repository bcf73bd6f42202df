#pragma once
// Takes a picture apart where something moves: each moving <g> becomes layers of its own, and so does what is drawn
// between two of them.
#include <string>
#include <vector>

#include "engine/motion.h"

namespace engine {

struct SvgLayer {
  std::string shapes;
  std::vector<Motion> motions;  // of the groups that they lie in, the outermost first

  Moved At(double seconds) const { return At(seconds, seconds); }
  Moved At(double seconds, double lips) const;  // which have a time of their own
  std::string Text(const Rect& part) const;     // a picture of its own that shows so much of it
};

// From the lowest to the topmost; none: nothing moves. `text` is that of WholeSvgText. Throws when it is damaged.
std::vector<SvgLayer> LayersOf(const std::string& text);

}  // namespace engine
