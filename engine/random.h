#pragma once
// The one source of chance, so that a run can be repeated.
#include <random>

namespace engine {

class Random {
 public:
  void Seed(unsigned seed) { source_.seed(seed); }
  int Whole(int from, int to);  // both included
  double Between(double from, double to);

 private:
  std::mt19937 source_{20260101};
};

}  // namespace engine
