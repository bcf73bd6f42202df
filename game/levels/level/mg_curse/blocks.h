#pragma once
// How the blocks on the rings look and move. Destroyed ones are parked and used again.
#include <deque>

#include "game/levels/level/mg_curse/ring_rules.h"
#include "game/shared/stagehand.h"

namespace curse {

inline constexpr const char* ROOT = "obj_curse_block_root";

struct Block {
  int kind = EMPTY;
  string name;
};

class Blocks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  static string ZoneOf(Cell cell);
  void control_new(Cell cell, Handler press) const;
  Block block_new(int kind);  // not yet placed
  void block_set_pos(const Block& block, Cell cell) const;

  // The player's hand. The selected block is `first`.
  void Select(const Block& block, Cell cell, bool selected) const;
  Ending Swap(const Block& first, Cell from, const Block& second, Cell to, bool and_back) const;

  // Coming
  Ending Fall(const Block& block, Cell from, Cell to) const;
  vector<Ending> FlyIn(const vector<std::pair<Block, Cell>>& fresh) const;

  // Going
  void Burst(const Block& block);
  Script Dissolve(Block block, double pause);
  Script coal_shot(Block special, double pause);

 private:
  void SwapOne(const Block& block, Cell from, Cell to, double swell, double raise, bool and_back) const;
  Ending Drop(const Block& block, Cell to, double pause, double height) const;
  void Blow(const Block& block, const string& prefix);

  int block_counter_ = 1;
  std::map<int, std::deque<Block>> destroyed_;  // by kind, the oldest first
};

}  // namespace curse
