#pragma once
// The one source of chance, so that a run can be repeated.
#include <cstdint>

namespace engine {

class Random {
 public:
  void Seed(unsigned seed) { state_ = seed; }
  int Whole(int from, int to);  // both included
  double Between(double from, double to);

 private:
  std::uint32_t Next();
  std::uint64_t state_ = 20260101;
};

}  // namespace engine
