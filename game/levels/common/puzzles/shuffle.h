#pragma once
#include <algorithm>
#include <functional>
#include <vector>

#include "engine/random.h"

// The same entries in another order: never in their own, unless all are equal.
template <class Entry>
std::vector<Entry> Shuffle(const std::vector<Entry>& list, engine::Random& random) {
  if (std::ranges::adjacent_find(list, std::not_equal_to()) == list.end()) return list;
  std::vector<Entry> mixed = list;
  while (mixed == list)
    for (int last = static_cast<int>(mixed.size()) - 1; last > 0; --last)
      std::swap(mixed[last], mixed[random.Whole(0, last)]);
  return mixed;
}
