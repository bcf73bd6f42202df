#include "engine/random.h"

namespace engine {

// SplitMix64. The library's generators are large headers, and their distributions differ between libraries.
std::uint32_t Random::Next() {
  std::uint64_t mixed = state_ += 0x9e3779b97f4a7c15;
  mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
  mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
  return static_cast<std::uint32_t>(mixed >> 32);
}

int Random::Whole(int from, int to) {
  if (to <= from) return from;
  return from + static_cast<int>(Next() % (static_cast<unsigned>(to - from) + 1));
}

double Random::Between(double from, double to) { return from + (to - from) * (Next() / 4294967296.0); }

}  // namespace engine
