#pragma once
// The fight on the rings: neighbours are swapped into lines. A long line leaves flames, and a line of flames flies
// to Julien, a point each.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_curse/blocks.h"
#include "game/levels/level/mg_curse/life_bar.h"

namespace curse {

class Rings : public Puzzle {
 public:
  Rings(Level& l, Callback won) : Puzzle(l, "curse"), won_(std::move(won)) {}

  void Load() override;
  Script Reset() override;
  Script Skip() override;

 private:
  bool Restore();          // the saved board, if there is a sound one
  void SaveBoard() const;  // its rings, and the points as one more

  // The player's hand
  void Press(Cell cell);
  void Select(Cell cell);
  void Deselect();
  Script Swap(Cell from, Cell to);

  // What follows, until the board is at rest
  Script Renew();    // all blocks go, and others come
  Script Cascade();  // refills and blows up in turn
  void BlowUp(const vector<Cell>& swapped);
  void LeaveFlames(Group group, bool were_flames, const vector<Cell>& swapped);
  vector<Ending> Refill();
  Script Score(Block flame, double pause);
  void AddPoints(int points);

  Block& On(Cell cell) { return board_[cell.ring][cell.sector]; }
  Block AnyBlock() { return blocks_.Take(engine.random.Whole(1, PLAIN_KINDS)); }
  Grid Kinds() const;
  bool IsWon() const { return points_ == POINTS_TO_WIN; }

  Callback won_;
  Blocks blocks_{level};
  LifeBar life_bar_{level};
  Block board_[RINGS][SECTORS];
  std::optional<Cell> selected_;
  int points_ = 0;
  bool loaded_ = false, at_rest_ = true;
};

}  // namespace curse
