#pragma once
// The board on the chess table: the piece moves as a knight does, until it has stood on all sixteen squares.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace museumhall {

struct Square {
  int row = 1, column = 1;  // 1 to 4
  bool operator==(const Square&) const = default;
};

struct Tour {
  Square piece;                 // where it stands
  vector<vector<int>> visited;  // by row and column: 1 or 0
  bool operator==(const Tour&) const = default;

  int& At(Square square) { return visited[square.row - 1][square.column - 1]; }
};

SavedState LayoutText(const Tour& tour);
bool ReadLayout(const SavedState& text, Tour& tour);
bool SamePieces(const Tour& one, const Tour& other);  // boards of one size

class KnightsTour : public RoomPuzzle<Tour> {
 public:
  KnightsTour(Level& level, Callback won);

  Script Reset() override;
  Script Skip() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Tour target) override;
  bool IsSolved() const override { return state.visited == solution.visited; }
  Script Celebrate() override;

  Script MoveTo(Square square);  // the player's move
  Script Hop(Square square);     // the piece's way there
};

}  // namespace museumhall
