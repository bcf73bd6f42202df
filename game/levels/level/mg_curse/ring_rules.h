#pragma once
// The four rings of the curse: which blocks make a line, and whether a swap can make one.
#include <compare>
#include <optional>
#include <utility>
#include <vector>

namespace curse {

inline constexpr int RINGS = 4, SECTORS = 18;
// What a cell holds: the plain kinds count from 1.
inline constexpr int EMPTY = -1, PLAIN_KINDS = 4, FLAME = 6;
inline constexpr int LINE = 3, POINTS_TO_WIN = 20;

// Ring 0 is the outermost. Sector 0 lies on the right; the others follow counter-clockwise, the last one beside it.
struct Cell {
  int ring = 0, sector = 0;
  auto operator<=>(const Cell&) const = default;
};

using Grid = std::vector<std::vector<int>>;  // kinds, ring by ring
using Group = std::vector<Cell>;

std::vector<Cell> Cells();
bool AreNeighbours(Cell one, Cell other);
bool IsFull(const Grid& grid);  // every cell is there and holds a block

// Lines that share a cell are one group.
std::vector<Group> Matches(const Grid& grid);
bool SwapMatches(Grid grid, Cell one, Cell other);  // whether there is a line after it
std::vector<std::pair<Cell, Cell>> PossibleSwaps(const Grid& grid);

}  // namespace curse
