/*
 * Holds the layouts of the gear train and answers questions about a board that is passed in,
 * keeping no state between calls. CanEnter decides movement for single gears and quads alike,
 * while Driven follows the drive by its own rule. A board needs walls all round, because
 * neighbours are read without a bounds check. Pieces lists layouts in a common order, so that one
 * can be matched to pieces made for another, and IsPossible tells whether a saved board allows
 * that match.
 */
#include "game/levels/level/mg_bridgemg/gear_rules.h"

#include <algorithm>

namespace bridgemg {
namespace {

const Board START_BOARDS[PLATES] = {
    {{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
     {0, 0, 3, 0, 3, 0, 1, 0, 3, 0, 0, 0},
     {0, 0, 1, 1, 1, 2, 2, 1, 1, 1, 7, 0},
     {0, 0, 0, 2, 0, 2, 0, 2, 0, 2, 0, 0},
     {0, 0, 1, 2, 1, 2, 1, 2, 1, 2, 0, 0},
     {0, 0, 1, 0, 2, 0, 2, 0, 2, 0, 0, 0},
     {0, 8, 1, 2, 1, 2, 1, 1, 1, 3, 0, 0},
     {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
    {{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
     {0, 0, 1, 2, 2, 4, 4, 1, 0, 3, 0, 0},
     {0, 0, 2, 2, 2, 4, 4, 1, 0, 3, 7, 0},
     {0, 0, 2, 0, 1, 1, 0, 2, 0, 2, 0, 0},
     {0, 0, 4, 4, 2, 0, 2, 1, 0, 1, 0, 0},
     {0, 0, 4, 4, 2, 2, 2, 4, 4, 1, 0, 0},
     {0, 8, 1, 2, 1, 2, 2, 4, 4, 1, 0, 0},
     {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
};
const Board SKIP_BOARDS[PLATES] = {
    {{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
     {0, 0, 1, 0, 1, 0, 1, 0, 1, 0, 0, 0},
     {0, 0, 1, 2, 2, 2, 2, 2, 2, 1, 7, 0},
     {0, 0, 0, 2, 0, 2, 0, 3, 0, 1, 0, 0},
     {0, 0, 1, 1, 1, 1, 1, 1, 1, 1, 0, 0},
     {0, 0, 1, 0, 3, 0, 2, 0, 2, 3, 0, 0},
     {0, 8, 1, 2, 3, 2, 2, 2, 2, 2, 0, 0},
     {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
    {{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
     {0, 0, 2, 2, 2, 2, 4, 4, 0, 2, 0, 0},
     {0, 0, 2, 2, 3, 1, 4, 4, 0, 1, 7, 0},
     {0, 0, 3, 0, 1, 1, 0, 1, 0, 1, 0, 0},
     {0, 0, 4, 4, 1, 0, 2, 1, 0, 1, 0, 0},
     {0, 0, 4, 4, 2, 2, 2, 1, 4, 4, 0, 0},
     {0, 8, 1, 2, 2, 2, 2, 2, 4, 4, 0, 0},
     {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
};

// The order counts: a quad that could go several ways takes the first of these, and Driven reaches
// neighbours in this order.
constexpr Cell STEPS[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}};  // right, left, down, up

// A bar stands between these cells of the second level. It stops pieces, but not the drive.
constexpr int BARRED_LEVEL = 2;
// The smaller cell comes first in each pair, as CanEnter sorts its two cells before comparing; a
// bar so blocks both directions.
constexpr Shift BARRED[] = {{{6, 5}, {6, 6}}, {{7, 5}, {7, 6}}};

bool CanEnter(int plate, const Board& board, Cell from, Cell to) {
  const auto between = [&](const Shift& bar) { return bar.from == std::min(from, to) && bar.to == std::max(from, to); };
  return At(board, to) == SLOT && !(plate == BARRED_LEVEL && std::ranges::any_of(BARRED, between));
}

std::vector<Cell> CellsWith(const Board& board, int code) {
  std::vector<Cell> cells;
  // Goes row by row, so two results can be compared directly, and Quads meets the upper left cell
  // of a block first.
  for (int row = 1; row <= std::ssize(board); ++row)
    for (int column = 1; column <= std::ssize(board[row - 1]); ++column)
      if (At(board, {row, column}) == code) cells.push_back({row, column});
  return cells;
}

}  // namespace

const Board& StartBoard(int plate) { return START_BOARDS[plate - 1]; }
const Board& SkipBoard(int plate) { return SKIP_BOARDS[plate - 1]; }

std::vector<Cell> Quads(const Board& board) {
  std::vector<Cell> quads, left = CellsWith(board, QUAD);
  while (!left.empty()) {
    const Cell main = left.front();
    std::size_t taken = 0;
    // The main cell is among those erased, so the loop always ends. Three cells of a block give
    // taken = 3 and no quad.
    for (const Cell part : QUAD_CELLS) taken += std::erase(left, main + part);
    if (taken == std::size(QUAD_CELLS)) quads.push_back(main);
  }
  return quads;
}

std::vector<Cell> Pieces(const Board& board) {
  std::vector<Cell> pieces;
  for (const Code code : {INPUT, OUTPUT, SLOT, GEAR, RUSTY})
    std::ranges::copy(CellsWith(board, code), std::back_inserter(pieces));
  for (const Cell main : Quads(board))
    for (const Cell part : QUAD_CELLS) pieces.push_back(main + part);
  return pieces;
}

bool IsPossible(int plate, const Board& saved) {
  // Checked first, because StartBoard indexes with plate - 1.
  if (plate < 1 || plate > PLATES) return false;
  const Board& start = StartBoard(plate);
  if (!std::ranges::equal(saved, start, [](auto& a, auto& b) { return a.size() == b.size(); })) return false;
  for (const Code fixed : {WALL, INPUT, OUTPUT})
    if (CellsWith(saved, fixed) != CellsWith(start, fixed)) return false;
  // With equal sizes, equal counts also rule out unknown codes, since one would take the place of
  // a known one.
  for (const Code loose : {GEAR, RUSTY, SLOT, QUAD})
    if (CellsWith(saved, loose).size() != CellsWith(start, loose).size()) return false;
  // Plate 2 has 12 quad cells in 3 blocks; the cell count alone would accept scattered ones.
  return Quads(saved).size() == Quads(start).size();
}

std::vector<Cell> SlotsFor(int plate, const Board& board, Cell gear) {
  std::vector<Cell> slots;
  if (At(board, gear) != GEAR && At(board, gear) != RUSTY) return slots;
  for (const Cell step : STEPS)
    if (CanEnter(plate, board, gear, gear + step)) slots.push_back(gear + step);
  return slots;
}

std::optional<Cell> StepFor(int plate, const Board& board, Cell quad) {
  for (const Cell step : STEPS) {
    const auto gets_out = [&](Cell part) { return CanEnter(plate, board, quad + part, quad + part + step); };
    // Two parts lead in any step, and the other two would enter cells of the quad itself, which
    // are no slots. A count of 2 therefore means that the whole front is free.
    if (std::ranges::count_if(QUAD_CELLS, gets_out) == 2) return step;
  }
  return std::nullopt;
}

std::vector<Shift> QuadShifts(Cell quad, Cell step) {
  std::vector<Shift> shifts;
  for (const Cell part : QUAD_CELLS) {
    const bool leads = std::ranges::count(QUAD_CELLS, part + step) == 0;
    if (!leads) continue;
    // For a quad at {2, 6} stepping right, the first line has near {2, 7}, far {2, 6} and slot {2,
    // 8}, and the slot ends up at {2, 6}.
    const Cell near = quad + part, far = near - step, slot = near + step;
    shifts.insert(shifts.end(), {{near, slot}, {far, near}, {slot, far}});
  }
  return shifts;
}

void Apply(Board& board, const std::vector<Shift>& shifts) {
  // The shifts form cycles, so a cell can be overwritten before its old code is needed; the copy
  // keeps that code.
  const Board before = board;
  for (const auto& [from, to] : shifts) board[to.row - 1][to.column - 1] = At(before, from);
}

std::vector<Cell> Driven(const Board& board) {
  std::vector<Cell> reached{INPUT_CELL};
  // Breadth first, so nearer cells come earlier; the list grows while it is walked, hence the
  // index. Rusty gears, slots and walls are not added, so the drive does not pass through them.
  for (std::size_t next = 0; next < reached.size(); ++next) {
    for (const Cell step : STEPS) {
      const Cell beside = reached[next] + step;
      const int code = At(board, beside);
      const bool turns = code == GEAR || code == QUAD || code == OUTPUT;
      if (turns && std::ranges::count(reached, beside) == 0) reached.push_back(beside);
    }
  }
  return reached;
}

bool IsConnected(const Board& board) { return std::ranges::count(Driven(board), OUTPUT_CELL) > 0; }

}  // namespace bridgemg
