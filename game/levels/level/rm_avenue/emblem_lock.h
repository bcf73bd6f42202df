#pragma once
// The lock of the circus gate: six emblems on a ring. Two of them change places when they stand one or two apart.
#include "game/levels/common/puzzles/swap_puzzle.h"

namespace avenue {

class EmblemLock : public SwapPuzzle {
 public:
  EmblemLock(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  bool MaySwap(int from, int to) const override;
  void Refused() override;
  Ending Light(int emblem, bool on) override;
  double Travel(int emblem, int other) override;
  Script Celebrate() override;

  void Hover(int emblem, bool over) const;
};

}  // namespace avenue
