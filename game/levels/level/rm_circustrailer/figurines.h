#pragma once
// The lid of the souvenir box: five china figures, each of which belongs on the pedestal with its sign.
#include "game/levels/common/puzzles/swap_puzzle.h"

namespace circustrailer {

class Figurines : public SwapPuzzle {
 public:
  Figurines(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Ending Light(int figurine, bool on) override;
  Ending Select(int figurine, bool on) override;
  double Travel(int figurine, int other) override;
  Script Celebrate() override;

  void Hover(int figurine, bool over) const;
  void Carry(int figurine, double swell, double layer) const;  // to its new place
};

}  // namespace circustrailer
