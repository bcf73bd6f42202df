#include "game/levels/levelext/mg_gatemgext/plate_rules.h"

#include <algorithm>

#include "game/levels/common/puzzles/saved_fields.h"

namespace gatemgext {
namespace {

constexpr std::array<int, PLATES> STONES[2][PLATES] = {
    {{0, 1, 1, 1}, {0, 1, 0, 0}, {1, 0, 0, 1}, {1, 0, 1, 0}},
    {{0, 0, 1, 1}, {0, 1, 1, 0}, {1, 0, 1, 0}, {1, 0, 0, 1}},
};

}  // namespace

bool Plate::HasStone(int place) const { return STONES[set - 1][number - 1][place - 1]; }

std::string Plate::Object() const { return "spr_gatemg_plate_" + std::to_string(set) + "_" + std::to_string(number); }

int Order::SlotOf(Plate plate) const {
  const auto& slots = numbers[plate.set - 1];
  return static_cast<int>(std::ranges::find(slots, plate.number) - slots.begin()) + 1;
}

std::vector<Plate> Order::All() const {
  std::vector<Plate> plates;
  for (const int set : {ROW_PLATES, COLUMN_PLATES})
    for (const int number : numbers[set - 1]) plates.push_back({set, number});
  return plates;
}

void Order::Exchange(int set, int slot, int other) {
  std::swap(numbers[set - 1][slot - 1], numbers[set - 1][other - 1]);
}

std::vector<std::string> Order::OpenHoles() const {
  std::vector<std::string> marks;
  for (int row = 1; row <= PLATES; ++row)
    for (int column = 1; column <= PLATES; ++column) {
      const Plate below = PlateIn(ROW_PLATES, row), above = PlateIn(COLUMN_PLATES, column);
      if (!below.HasStone(column) && !above.HasStone(row)) marks.push_back(above.PlaceObject(row));
    }
  return marks;
}

std::string LayoutText(const Order& order) {
  saved::Json sets;
  for (const Plate plate : order.All())
    sets[plate.set - 1].push_back({{"obj", plate.Object()},
                                   {"stones", STONES[plate.set - 1][plate.number - 1]},
                                   {"j", plate.set},
                                   {"i", plate.number}});
  return sets.dump();
}

bool ReadLayout(const std::string& text, Order& order) {
  const saved::Json sets = saved::Parse(text);
  if (!saved::IsList(sets, order.numbers.size())) return false;
  for (std::size_t set = 0; set < sets.size(); ++set) {
    if (!saved::IsList(sets[set], PLATES)) return false;
    for (int slot = 0; slot < PLATES; ++slot) {
      const auto number = saved::Number(sets[set][slot], "i", 1, PLATES);
      if (!number) return false;
      order.numbers[set][slot] = *number;
    }
  }
  return true;
}

bool SamePieces(const Order& one, const Order& other) { return std::ranges::is_permutation(one.All(), other.All()); }

}  // namespace gatemgext
