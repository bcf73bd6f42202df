#pragma once
// The board of the creature of fire as plain rules: where arrows may lie, and which way the fire takes over them.
#include <optional>
#include <vector>

#include "engine/geometry.h"

namespace firevostral {

enum Way { RIGHT = 1, UP, LEFT, DOWN };

struct Cell {
  int row = 0, column = 0;
  bool operator==(const Cell&) const = default;
};

// What lies on each cell, row by row and with the border: the number of an arrow, or one of these.
using Board = std::vector<std::vector<int>>;
enum { FREE = 0, START = -9, BORDER = -99 };
inline int& At(Board& board, Cell cell) { return board[cell.row][cell.column]; }
inline int At(const Board& board, Cell cell) { return board[cell.row][cell.column]; }
std::optional<Cell> Find(const Board& board, int what);

extern const Board START_BOARD, SOLVED_BOARD;
// A saved board may come from anywhere.
bool IsPossible(const Board& board);

// Arrows are numbered from 1. The player moves the first ones, the others belong to the board.
constexpr int MOVABLE = 8, ARROWS = 13;
Way WayOf(int arrow);

constexpr double CELL_SIZE = 56.4;
engine::Point CentreOf(Cell cell);
// The cell of the arrow, or its own place beside the board.
engine::Point PlaceOf(const Board& board, int arrow);
// On a free cell a dropped arrow stays, out of the board it is taken back, anywhere else nothing changes.
void Drop(Board& board, int arrow, engine::Point at);

// The cells that must burn: all but the start.
const std::vector<Cell>& Tiles();

// The fire sets off upwards, and turns on every arrow.
struct Run {
  struct Step {
    Cell to;
    Way way;
  };
  std::vector<Step> steps;
  enum { STOPPED, LEFT_BOARD, WON } end = STOPPED;
  Way falls = UP;  // at the end
};
Run RunOver(const Board& board);

// The solution that leaves arrows lying where one of their kind belongs.
Board SolutionFor(const Board& board);

}  // namespace firevostral
