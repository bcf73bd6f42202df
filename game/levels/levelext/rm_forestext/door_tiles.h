#pragma once
// The lock of the dark keeper's door: fifteen tiles in five colours change places until each ring has its colour.
#include "game/levels/common/puzzles/swap_puzzle.h"

namespace forestext {

class DoorTiles : public SwapPuzzle {
 public:
  DoorTiles(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  bool IsSolved() const override;
  Script Celebrate() override;
  SavedState ToText(const vector<int>& layout) const override;
  bool FromText(const SavedState& text, vector<int>& layout) const override;

  Ending Light(int tile, bool on) override;
  Ending Select(int tile, bool on) override;
  double SwapPause() const override { return 0; }
  double Travel(int tile, int other) override;

  vector<Point> slots_;
};

}  // namespace forestext
