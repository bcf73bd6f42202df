#pragma once
// The stage door's squares: a column slides up or down by one cell, the two middle rows go round. Rows and columns
// count from 1, from the upper left.
#include <array>
#include <string>

namespace backstagemgext {

constexpr int ROWS = 5, COLUMNS = 9;
constexpr int EMPTY = 0;  // the other types are the colours 1 to 3

struct Cell {
  int type = EMPTY, number = 0;  // the number among those of its type
  std::string Object() const;
  bool operator==(const Cell&) const = default;
};

struct Squares {
  std::array<std::array<Cell, COLUMNS>, ROWS> rows;

  const Cell& At(int column, int row) const { return rows[row - 1][column - 1]; }
  bool IsUp(int column) const { return At(column, 4).type == EMPTY; }
  bool IsSolved() const;
  bool operator==(const Squares&) const = default;

  void MoveRow(int row, int way);  // 1 to the right, -1 to the left
  void MoveColumn(int column);     // the one way that it can go
};

Squares StartSquares();
Squares SolvedSquares();

std::string LayoutText(const Squares& squares);
bool ReadLayout(const std::string& text, Squares& squares);
bool SamePieces(const Squares& one, const Squares& other);

}  // namespace backstagemgext
