#include "engine/random.h"

namespace engine {

// Not the library's distributions: their results differ from one library to the next.
int Random::Whole(int from, int to) {
  if (to <= from) return from;
  return from + static_cast<int>(source_() % (static_cast<unsigned>(to - from) + 1));
}

double Random::Between(double from, double to) { return from + (to - from) * (source_() / 4294967296.0); }

}  // namespace engine
