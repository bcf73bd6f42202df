#pragma once
// The lock of the chest: ten edges between six nodes, to be drawn in one line.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace behindsceneext {

// A layout: for each edge whether it is drawn, and last the node at which the line ends, or 0.
class ChestLock : public RoomPuzzle<vector<int>> {
 public:
  ChestLock(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;
  bool IsSolved() const override;
  void LetGo() override;
  Script Celebrate() override;
  SavedState ToText(const vector<int>& layout) const override;
  bool FromText(const SavedState& text, vector<int>& layout) const override;

  void Hover(int node, bool over) const;
  Script Press(int node);                     // the line goes on to it
  void OfferNextNodes(double seconds) const;  // those that the line can go on to light up

  int selected_ = 0;  // where the next edge starts; the first node of a line is not saved
};

}  // namespace behindsceneext
