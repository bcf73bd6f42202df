#pragma once
// The gear train of the bridge: what lies where, what may move, and how far the drive gets.
#include <compare>
#include <optional>
#include <vector>

namespace bridgemg {

// A rusty gear slides like a sound one, but stops the drive. A quad is a block of four gears in one frame.
enum Code { WALL = 0, GEAR = 1, RUSTY = 2, SLOT = 3, QUAD = 4, INPUT = 7, OUTPUT = 8 };
inline constexpr int PLATES = 2;

// Both count from 1. Also a step from one cell to another.
struct Cell {
  int row = 0, column = 0;
  auto operator<=>(const Cell&) const = default;
  Cell operator+(Cell step) const { return {row + step.row, column + step.column}; }
  Cell operator-(Cell step) const { return {row - step.row, column - step.column}; }
  bool IsEven() const { return (row + column) % 2 == 0; }
};
inline constexpr Cell INPUT_CELL{3, 11}, OUTPUT_CELL{7, 2};
inline constexpr Cell QUAD_CELLS[] = {{0, 0}, {0, 1}, {1, 0}, {1, 1}};  // from its main cell

using Board = std::vector<std::vector<int>>;  // codes, row by row, with walls all round
const Board& StartBoard(int plate);
const Board& SkipBoard(int plate);  // solved
inline int At(const Board& board, Cell cell) { return board[cell.row - 1][cell.column - 1]; }

std::vector<Cell> Quads(const Board& board);  // their main cells
// Every cell but the walls, kind by kind and quad by quad: two layouts of a level list like pieces at like places.
std::vector<Cell> Pieces(const Board& board);
bool IsPossible(int plate, const Board& saved);

// Where a gear can slide, and the step that a quad can take; none when it is blocked.
std::vector<Cell> SlotsFor(int plate, const Board& board, Cell gear);
std::optional<Cell> StepFor(int plate, const Board& board, Cell quad);

// A piece's way in one move.
struct Shift {
  Cell from, to;
};
// A quad's step as two lines of three: the near piece, the far piece, and the slot that comes out behind them.
std::vector<Shift> QuadShifts(Cell quad, Cell step);
void Apply(Board& board, const std::vector<Shift>& shifts);

// The cells that the drive reaches, in that order; the input is the first.
std::vector<Cell> Driven(const Board& board);
bool IsConnected(const Board& board);  // as far as the output

}  // namespace bridgemg
