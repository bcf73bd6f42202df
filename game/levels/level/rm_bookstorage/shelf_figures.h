#pragma once
// The lock of the secret shelf: ten numbered figures, of which any two change places, until they stand in order.
// A figure is meant by its number, wherever it stands.
#include "game/levels/common/puzzles/swap_puzzle.h"

namespace bookstorage {

class ShelfFigures : public SwapPuzzle {
 public:
  ShelfFigures(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Ending Light(int figure, bool on) override;  // while it is selected or travels
  Ending Select(int figure, bool on) override;
  double Travel(int figure, int other) override;  // gives its seconds
  Script Celebrate() override;                    // a light runs over them

  void Hover(int figure, bool over) const;
  Script Glide(int figure, int old_place, double layer, double peak);  // to its new place, swelling on the way
};

}  // namespace bookstorage
