/*
 * Keeps the door as plain data: each column is three coloured cells in five rows, standing in rows
 * 1 to 3 or 2 to 4. Rows 2 and 3 are therefore full in both positions and can turn without
 * breaking a column, while row 5 stays empty. The moves change a Squares in place and do not check
 * the row or column number. A board goes to text and back through LayoutText and ReadLayout, and
 * its cells can then be compared with another's.
 */
#include "game/levels/levelext/mg_backstagemgext/slider_rules.h"

#include <algorithm>
#include <vector>

#include "game/levels/common/puzzles/saved_fields.h"

namespace backstagemgext {
namespace {

using Types = std::array<std::array<int, COLUMNS>, ROWS>;

// Counts each type from 1 in reading order: types 1, 3, 2, 1 get the numbers 1, 1, 1, 2. The start
// and the solved board both have nine cells of each colour and 18 empty ones, so they hold the
// same pieces.
Squares Numbered(const Types& types) {
  Squares squares;
  std::array<int, 4> counted{};
  for (int row = 0; row < ROWS; ++row)
    for (int column = 0; column < COLUMNS; ++column) {
      const int type = types[row][column];
      squares.rows[row][column] = {type, ++counted[type]};
    }
  return squares;
}

std::vector<Cell> AllCells(const Squares& squares) {
  std::vector<Cell> cells;
  for (const auto& row : squares.rows) cells.insert(cells.end(), row.begin(), row.end());
  return cells;
}

// Three squares on top of each other, in one of the column's two positions.
bool IsWhole(const Squares& squares, int column) {
  const int top = squares.IsUp(column) ? 1 : 2;
  for (int row = top; row < top + 3; ++row)
    if (squares.At(column, row).type == EMPTY) return false;
  return true;
}

}  // namespace

std::string Cell::Object() const {
  return "spr_backstagemgext_view_" + std::to_string(type) + "_" + std::to_string(number);
}

// Each row is compared with its own first cell, so the colours may lie in any order.
bool Squares::IsSolved() const {
  for (int row = 2; row <= 4; ++row)
    if (std::ranges::count(rows[row - 1], At(1, row).type, &Cell::type) != COLUMNS) return false;
  return true;
}

void Squares::MoveRow(int row, int way) {
  auto& cells = rows[row - 1];
  // The cell given to rotate becomes the first: the last cell for a turn right, the second for a
  // turn left.
  std::ranges::rotate(cells, way > 0 ? cells.end() - 1 : cells.begin() + 1);
}

void Squares::MoveColumn(int column) {
  std::array<Cell, ROWS> cells;
  for (int row = 0; row < ROWS; ++row) cells[row] = rows[row][column - 1];
  // In an upper column the empty last cell goes to the top and the three squares drop by one;
  // otherwise the empty top cell goes to the bottom and they rise.
  std::ranges::rotate(cells, IsUp(column) ? cells.end() - 1 : cells.begin() + 1);
  for (int row = 0; row < ROWS; ++row) rows[row][column - 1] = cells[row];
}

Squares StartSquares() {
  return Numbered({{{},  //
                    {1, 3, 2, 1, 3, 2, 1, 3, 2},
                    {2, 1, 3, 2, 1, 3, 2, 1, 3},
                    {3, 2, 1, 3, 2, 1, 3, 2, 1},
                    {}}});
}

Squares SolvedSquares() {
  Types types{};
  for (int colour = 1; colour <= 3; ++colour) types[colour].fill(colour);
  return Numbered(types);
}

std::string LayoutText(const Squares& squares) {
  saved::Json rows;
  for (const auto& cells : squares.rows) {
    saved::Json& row = rows.emplace_back();
    for (const Cell& cell : cells) row.push_back({{"obj", cell.Object()}, {"type", cell.type}});
  }
  return rows.dump();
}

// Squares is filled while reading, so it may be partly overwritten when this returns false. A cell
// that occurs twice passes here; SamePieces tells the difference.
bool ReadLayout(const std::string& text, Squares& squares) {
  const saved::Json rows = saved::Parse(text);
  if (!saved::IsList(rows, ROWS)) return false;
  const std::vector<Cell> known = AllCells(StartSquares());
  for (int row = 0; row < ROWS; ++row) {
    if (!saved::IsList(rows[row], COLUMNS)) return false;
    for (int column = 0; column < COLUMNS; ++column) {
      const saved::Json& record = rows[row][column];
      const auto cell = std::ranges::find_if(known, [&](const Cell& one) {
        return saved::Field(record, "type") == one.type && saved::Field(record, "obj") == one.Object();
      });
      if (cell == known.end()) return false;
      squares.rows[row][column] = *cell;
    }
  }
  for (int column = 1; column <= COLUMNS; ++column)
    if (!IsWhole(squares, column)) return false;
  return true;
}

bool SamePieces(const Squares& one, const Squares& other) {
  return std::ranges::is_permutation(AllCells(one), AllCells(other));
}

}  // namespace backstagemgext
