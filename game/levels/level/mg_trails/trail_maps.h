#pragma once
// The three maps of the forest: their trails, and what lies and stands on them.
#include <compare>
#include <string>
#include <vector>

#include "engine/geometry.h"

namespace trails {

// Columns and rows count from 1.
struct Cell {
  int x = 0, y = 0;
  auto operator<=>(const Cell&) const = default;
};

struct Item {
  std::string name;  // and that of its picture
  Cell cell;
  double z = 2;
  engine::Point drawn_at;
  bool hidden = false;         // until the place before it yields it
  bool walkable_after = true;  // its cell, once it is taken
};

// Bars the trail until it is given its item.
struct Place {
  Cell cell;
  std::string use, use_sound;    // functions of its clip, and their sounds
  std::string need, need_sound;  // when the figure comes without the item
  std::string standing;          // loops while it waits
  bool walkable_after = true;    // its cell, once it has its item
};

struct Pair {
  Item item;
  Place place;
};

struct Map {
  Cell start;
  std::vector<std::vector<int>> rows;  // the columns that have a trail
  std::vector<Pair> pairs;             // in the order in which the trails lead to them
};

constexpr int MAPS = 3;
constexpr Cell EXIT{11, 3};
const Map& MapOf(int map_number);  // from 1

}  // namespace trails
