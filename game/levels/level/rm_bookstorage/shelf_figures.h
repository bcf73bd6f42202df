#pragma once
// The lock of the secret shelf: ten numbered figures, of which any two change places, until they stand in order.
#include "game/levels/common/puzzles/swap_puzzle.h"

namespace bookstorage {

class ShelfFigures : public SwapPuzzle {
 public:
  ShelfFigures(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Ending Light(int figure, bool on) override;
  Ending Select(int figure, bool on) override;
  double Travel(int figure, int other) override;
  Script Celebrate() override;

  void Hover(int figure, bool over) const;
  Script Glide(int figure, int from, double layer, double peak);  // to its new place, swelling on the way
};

}  // namespace bookstorage
