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

  // The zone takes a cell's clicks, whichever block lies there.
  static string ZoneOf(Cell cell);
  void MakeZone(Cell cell, Handler press) const;

  Block Take(int kind);  // a parked or a new one, not yet placed
  void Place(const Block& block, Cell cell) const;

  // The player's hand. The selected block is `first`.
  void Select(const Block& block, Cell cell, bool selected) const;
  Ending Swap(const Block& first, Cell from, const Block& second, Cell to, bool and_back) const;

  // Coming
  Ending Fall(const Block& block, Cell from, Cell to) const;  // inwards, into a gap
  vector<Ending> FlyIn(const vector<std::pair<Block, Cell>>& fresh) const;

  // Going
  void Burst(const Block& block);
  Script Dissolve(Block block, double pause);     // it bursts too, one after the other
  Script FlyToMiddle(Block flame, double pause);  // to Julien, where it bursts

 private:
  void SwapOne(const Block& block, Cell from, Cell to, double swell, double raise, bool and_back) const;
  Ending Drop(const Block& block, Cell to, double pause, double height) const;
  void Blow(const Block& block, const string& prefix);  // which begins the burst's name

  int block_counter_ = 1;
  std::map<int, std::deque<Block>> destroyed_;  // by kind, the oldest first
};

}  // namespace curse
