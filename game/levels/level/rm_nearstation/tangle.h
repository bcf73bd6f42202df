#pragma once
// The elastic in the bush: a closed chain of ten points, to be dragged apart until none of its lines cross.
#include <set>

#include "game/levels/common/puzzles/room_puzzle.h"

namespace nearstation {

using TanglePoints = vector<double>;  // x and y of each point in turn

// Line n runs from point n to the next, counted from 0. Neighbours never cross; lines that touch do, but of
// parallel ones only horizontal ones that overlap.
std::set<int> CrossingLines(const TanglePoints& points);

class Tangle : public RoomPuzzle<TanglePoints> {
 public:
  // The room lays it into the close-up.
  static constexpr const char* BOARD = "spr_bush_mmg_back";

  Tangle(Level& level, Callback won);

  Script Reset() override;  // also from the start layout, so that the button is seen to work

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(TanglePoints target) override;  // while the lines are out of sight
  bool IsSolved() const override;

  void DragPoint(int point);  // at each movement of its handle; it keeps off the others
  void DrawLines() const;     // crossing ones in red
};

}  // namespace nearstation
