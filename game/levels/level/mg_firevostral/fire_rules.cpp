/*
 * Keeps the rules of the burning board without touching the scene. A board is a grid of numbers,
 * and positions turn into cells and back through CentreOf and CellAt. RunOver works out the whole
 * course of the fire in advance, as steps and an ending. SolutionFor adapts the solved board to
 * the arrows already laid. Cells are indexed unchecked, so a board from outside has to pass
 * IsPossible before the other functions see it.
 */
#include "game/levels/level/mg_firevostral/fire_rules.h"

#include <algorithm>
#include <cmath>
#include <set>

using engine::Point;

namespace firevostral {

namespace {

constexpr Point BOARD_MIDDLE{512.5, 363};
constexpr int ROWS = 8, COLUMNS = 9;

struct Arrow {
  Way way;
  Point beside_board;
};
constexpr Arrow ALL_ARROWS[ARROWS] = {{DOWN, {823, 221}},  {UP, {749, 121}}, {LEFT, {273, 121}}, {DOWN, {203, 221}},
                                      {RIGHT, {204, 510}}, {UP, {280, 612}}, {LEFT, {748, 610}}, {DOWN, {823, 508}},
                                      {DOWN, {}},          {RIGHT, {}},      {LEFT, {}},         {RIGHT, {}},
                                      {RIGHT, {}}};

// Opposite ways lie two numbers apart: UP (2) gives DOWN (4), LEFT (3) gives RIGHT (1).
Way Against(Way way) { return Way(way > 2 ? way - 2 : way + 2); }

Cell Next(Cell cell, Way way) {
  constexpr Cell STEPS[] = {{0, 1}, {-1, 0}, {0, -1}, {1, 0}};
  const Cell step = STEPS[way - 1];
  return {cell.row + step.row, cell.column + step.column};
}

std::optional<Cell> CellAt(Point point) {
  for (int row = 0; row < ROWS; ++row)
    for (int column = 0; column < COLUMNS; ++column) {
      // Both comparisons are strict, so a point exactly on the line between two cells belongs to
      // neither and counts as off the board.
      const Point away = point - CentreOf({row, column});
      if (std::abs(away.x) < CELL_SIZE / 2 && std::abs(away.y) < CELL_SIZE / 2) return Cell{row, column};
    }
  return {};
}

constexpr int XX = BORDER, ST = START;

}  // namespace

// clang-format off
const Board START_BOARD{
    {XX, XX, XX, XX, XX, XX, XX, XX, XX},
    {XX,  0,  0,  0,  0,  0,  0,  0, XX},
    {XX,  0,  0,  0,  0,  0,  9,  0, XX},
    {XX, 10,  0,  0,  0, 11,  0,  0, XX},
    {XX,  0,  0, 12,  0,  0,  0,  0, XX},
    {XX,  0, 13,  0,  0,  0,  0,  0, XX},
    {XX,  0,  0,  0,  0,  0,  0, ST, XX},
    {XX, XX, XX, XX, XX, XX, XX, XX, XX},
};

const Board SOLVED_BOARD{
    {XX, XX, XX, XX, XX, XX, XX, XX, XX},
    {XX,  8,  0,  0,  0,  0,  0,  3, XX},
    {XX,  5,  0,  0,  0,  0,  9,  0, XX},
    {XX, 10,  4,  1,  0, 11,  0,  0, XX},
    {XX,  0,  0, 12,  0,  0,  0,  0, XX},
    {XX,  0, 13,  0,  0,  6,  0,  0, XX},
    {XX,  2,  0,  0,  0,  0,  7, ST, XX},
    {XX, XX, XX, XX, XX, XX, XX, XX, XX},
};
// clang-format on

std::optional<Cell> Find(const Board& board, int what) {
  for (int row = 0; row < ROWS; ++row)
    for (int column = 0; column < COLUMNS; ++column)
      if (board[row][column] == what) return Cell{row, column};
  return {};
}

// The size is checked before any cell is read. A cell may differ from the start board only where
// that is free, and only by a movable arrow that lies nowhere else.
bool IsPossible(const Board& board) {
  if (board.size() != ROWS) return false;
  std::set<int> lying;
  for (int row = 0; row < ROWS; ++row) {
    if (board[row].size() != COLUMNS) return false;
    for (int column = 0; column < COLUMNS; ++column) {
      const int what = board[row][column], at_start = START_BOARD[row][column];
      if (what == at_start) continue;
      if (at_start != FREE || what < 1 || what > MOVABLE || !lying.insert(what).second) return false;
    }
  }
  return true;
}

Way WayOf(int arrow) { return ALL_ARROWS[arrow - 1].way; }

Point CentreOf(Cell cell) {
  return BOARD_MIDDLE +
         Point{(cell.column - (COLUMNS - 1) / 2.0) * CELL_SIZE, (cell.row - (ROWS - 1) / 2.0) * CELL_SIZE};
}

Point PlaceOf(const Board& board, int arrow) {
  const auto cell = Find(board, arrow);
  return cell ? CentreOf(*cell) : ALL_ARROWS[arrow - 1].beside_board;
}

void Drop(Board& board, int arrow, Point at) {
  const auto cell = CellAt(at), left = Find(board, arrow);
  // The border and the arrow's own cell are not free either, so a drop there leaves the arrow
  // where it was.
  if (cell && At(board, *cell) != FREE) return;
  if (left) At(board, *left) = FREE;
  if (cell) At(board, *cell) = arrow;
}

const std::vector<Cell>& Tiles() {
  static const std::vector<Cell> tiles = [] {
    std::vector<Cell> all;
    for (int row = 0; row < ROWS; ++row)
      for (int column = 0; column < COLUMNS; ++column)
        if (START_BOARD[row][column] >= FREE) all.push_back({row, column});
    return all;
  }();
  return tiles;
}

Run RunOver(const Board& board) {
  Run run;
  Cell fire = *Find(board, START);
  std::vector<Cell> burnt{fire};
  for (Way way = UP;; run.steps.push_back({fire, way})) {
    if (At(board, fire) > FREE) way = WayOf(At(board, fire));
    run.falls = way;
    // Tested before looking ahead, because after the last tile the next cell is always burnt or
    // border and would end the run as a failure. There are 6 x 7 inner cells less the start, so 41
    // steps win.
    if (run.steps.size() == Tiles().size()) {
      run.end = Run::WON;
      return run;
    }
    const Cell next = Next(fire, way);
    if (std::ranges::count(burnt, next)) return run;
    const int ahead = At(board, next);
    if (ahead == BORDER) {
      run.end = Run::LEFT_BOARD;
      return run;
    }
    // An arrow that points straight at the fire stops it, and the fall then goes the arrow's way
    // instead of the fire's.
    if (ahead > FREE && WayOf(ahead) == Against(way)) {
      run.falls = WayOf(ahead);
      return run;
    }
    burnt.push_back(fire = next);
  }
}

Board SolutionFor(const Board& board) {
  Board solution = SOLVED_BOARD;
  for (const Cell cell : Tiles()) {
    const int lies = At(board, cell), belongs = At(solution, cell);
    if (lies == FREE || belongs == FREE || WayOf(lies) != WayOf(belongs)) continue;
    // Swaps two arrows of one way. If arrow 4 lies where 1 belongs, both DOWN, 1 moves to the
    // place of 4 and 4 stays. Cells settled earlier keep their arrow, since each arrow lies only
    // once.
    At(solution, *Find(solution, lies)) = belongs;
    At(solution, cell) = lies;
  }
  return solution;
}

}  // namespace firevostral
