#pragma once
// The temple's door: twelve dominoes are dragged on to a chain of 24 cells, so that halves that touch along the chain
// show the same. A domino never turns.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace entrypointext {

// For each domino the cells under its two halves, counted from 1 along the chain; 0 and 0 while it is off the board.
using Chain = vector<vector<int>>;

class DominoChain : public RoomPuzzle<Chain> {
 public:
  DominoChain(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Chain target) override;  // all dominoes at once
  bool IsPossible(const Chain& saved) const override;
  bool IsSolved() const override;  // by any chain that fits
  Script Celebrate() override;
  SavedState ToText(const Chain& chain) const override;
  bool FromText(const SavedState& text, Chain& chain) const override;

  void Lift(int domino);                                // off its cells, into the hand
  Script Drop(int domino);                              // onto free cells, else it flies back beside the board
  vector<int> FreeCellsUnder(int domino) const;         // 0 and 0 unless both are
  Point PlaceOf(int domino, const Chain& chain) const;  // on the board, or beside it
};

}  // namespace entrypointext
