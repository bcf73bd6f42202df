#pragma once
// The lid of the cigarette case: a picture in eighteen triangular tiles. Two tiles that share an edge change places.
#include "game/levels/common/puzzles/swap_puzzle.h"

class CigaretteCaseTiles : public SwapPuzzle {
 public:
  CigaretteCaseTiles(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  bool MaySwap(int from, int to) const override;
  Ending Select(int tile, bool on) override;
  Ending Light(int tile, bool on) override;
  double Travel(int tile, int other) override;
  Script Celebrate() override;
  SavedState ToText(const vector<int>& layout) const override;
  bool FromText(const SavedState& text, vector<int>& layout) const override;

  void BuildTile(int tile);
};
