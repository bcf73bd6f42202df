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
  bool Restore();
  void SaveBoard() const;  // its rings, and the points as one more

  // The player's hand
  void mdown(Cell cell);
  void Select(Cell cell);
  void Deselect();
  Script Swap(Cell from, Cell to);

  // What follows, until the board is at rest
  Script no_moves_drop();
  Script Cascade();
  void blow_up_blocks(const vector<Cell>& swapped);
  void LeaveSpecials(Group group, bool was_special, const vector<Cell>& swapped);
  vector<Ending> blocks_drop_down();
  Script Score(Block special, double pause);
  void life_bar_life_add(int points);

  Block& On(Cell cell) { return map_[cell.ring][cell.sector]; }
  Block AnyBlock() { return blocks_.block_new(engine.random.Whole(1, BLOCK_TYPES)); }
  Grid Kinds() const;
  bool IsWon() const { return points_ == life_counter_max; }

  Callback won_;
  Blocks blocks_{level};
  LifeBar life_bar_{level};
  Block map_[RINGS][SECTORS];
  std::optional<Cell> selected_;
  int points_ = 0;
  bool loaded_ = false, at_rest_ = true;
};

}  // namespace curse
