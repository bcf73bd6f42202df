#pragma once
// The clockwork mouse in the ship close-up: four loose parts are dragged onto their outlines. The body comes first.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace housemari {

class MouseAssembly : public RoomPuzzle<vector<int>> {  // for each part, whether it is in place
 public:
  MouseAssembly(Level& level, Callback won);
  void Hint();  // at a loose part, and where it goes

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;

  void Hover(int part, bool over) const;
  void PickUp(int part);
  void Drop(int part);
  void Fit(int part);  // lays it onto its outline

  Point lay_at_;  // where the part in hand was picked up
};

}  // namespace housemari
