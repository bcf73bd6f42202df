#pragma once
// The gate's plates: four rows and four columns, each with four places that hold a stone or are a hole. Sets, plates,
// slots and places count from 1.
#include <array>
#include <string>
#include <vector>

namespace gatemgext {

constexpr int ROW_PLATES = 1, COLUMN_PLATES = 2;  // the two sets
constexpr int PLATES = 4;                         // in a set; as many slots, and places on a plate

struct Plate {
  int set = 0, number = 0;
  bool HasStone(int place) const;
  std::string Object() const;
  std::string PlaceObject(int place) const { return Object() + "_" + std::to_string(place); }
  bool operator==(const Plate&) const = default;
};

struct Order {
  std::array<std::array<int, PLATES>, 2> numbers;  // by set and slot

  Plate PlateIn(int set, int slot) const { return {set, numbers[set - 1][slot - 1]}; }
  int SlotOf(Plate plate) const;
  std::vector<Plate> All() const;               // rows first, slot by slot
  void Exchange(int set, int slot, int other);  // what lies in two slots
  std::vector<std::string> OpenHoles() const;   // the marks of the column plates' holes that lie over a hole
  bool operator==(const Order&) const = default;
};

constexpr Order START_ORDER{{{{1, 2, 3, 4}, {1, 2, 3, 4}}}};
constexpr Order SOLVED_ORDER{{{{4, 1, 2, 3}, {2, 4, 1, 3}}}};  // one of two

std::string LayoutText(const Order& order);
bool ReadLayout(const std::string& text, Order& order);
bool SamePieces(const Order& one, const Order& other);

}  // namespace gatemgext
