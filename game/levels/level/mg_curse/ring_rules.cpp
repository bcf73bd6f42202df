/*
 * Answers questions about a grid of kinds, without touching the screen or the caller's grid.
 * Matches finds the lines; SwapMatches and PossibleSwaps try swaps on a copy and ask it again. A
 * ring closes on itself, while the way inwards ends at the last ring.
 */
#include "game/levels/level/mg_curse/ring_rules.h"

#include <algorithm>

namespace curse {
namespace {

// Steps must not be negative: from sector 0 the remainder would be negative too and point outside
// the ring.
Cell Along(Cell cell, int steps) { return {cell.ring, (cell.sector + steps) % SECTORS}; }
Cell Inwards(Cell cell, int steps) { return {cell.ring + steps, cell.sector}; }
// A step past the innermost ring reads as EMPTY, so a line there fails by itself.
int At(const Grid& grid, Cell cell) { return cell.ring < RINGS ? grid[cell.ring][cell.sector] : EMPTY; }

// With every group that it touches.
void AddLine(std::vector<Group>& groups, Group line) {
  // The groups in the list share no cells, so one pass is enough. Four in a row come as two lines
  // of three and end as one group of four, once the sort has brought the doubles together.
  std::erase_if(groups, [&line](const Group& group) {
    const bool touches = std::ranges::find_first_of(group, line) != group.end();
    if (touches) line.insert(line.end(), group.begin(), group.end());
    return touches;
  });
  std::ranges::sort(line);
  line.erase(std::unique(line.begin(), line.end()), line.end());
  groups.push_back(std::move(line));
}

}  // namespace

std::vector<Cell> Cells() {
  std::vector<Cell> cells;
  for (int ring = 0; ring < RINGS; ++ring)
    for (int sector = 0; sector < SECTORS; ++sector) cells.push_back({ring, sector});
  return cells;
}

bool AreNeighbours(Cell one, Cell other) {
  return Along(one, 1) == other || Along(other, 1) == one || Inwards(one, 1) == other || Inwards(other, 1) == one;
}

bool IsFull(const Grid& grid) {
  const auto is_block = [](int kind) { return (kind >= 1 && kind <= PLAIN_KINDS) || kind == FLAME; };
  // The sizes are tested too, for Matches reads cells without asking whether they exist.
  return grid.size() == RINGS && std::ranges::all_of(grid, [&](const std::vector<int>& ring) {
           return ring.size() == SECTORS && std::ranges::all_of(ring, is_block);
         });
}

std::vector<Group> Matches(const Grid& grid) {
  std::vector<Group> groups;
  for (const Cell cell : Cells()) {
    const int kind = At(grid, cell);
    // Looking forwards is enough: a line over sectors 17, 0 and 1 is found from 17.
    for (const auto step : {Along, Inwards})
      if (kind != EMPTY && At(grid, step(cell, 1)) == kind && At(grid, step(cell, 2)) == kind)
        AddLine(groups, {cell, step(cell, 1), step(cell, 2)});
  }
  return groups;
}

bool SwapMatches(Grid grid, Cell one, Cell other) {
  std::swap(grid[one.ring][one.sector], grid[other.ring][other.sector]);
  return !Matches(grid).empty();
}

std::vector<std::pair<Cell, Cell>> PossibleSwaps(const Grid& grid) {
  std::vector<std::pair<Cell, Cell>> swaps;
  for (const Cell cell : Cells())
    for (const Cell beside : {Along(cell, 1), Inwards(cell, 1)})
      if (beside.ring < RINGS && SwapMatches(grid, cell, beside)) swaps.emplace_back(cell, beside);
  return swaps;
}

}  // namespace curse
