#pragma once
// The lock of Philip's door: a picture of toy soldiers in nine tiles. A dragged tile takes its row or its column along,
// and what leaves at one edge comes in at the other.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace richquarter {

using TileRows = vector<vector<int>>;

class ToySoldiers : public RoomPuzzle<TileRows> {
 public:
  ToySoldiers(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(TileRows target) override;
  void LetGo() override;
  Script Celebrate() override;

  // The line that follows the hand
  struct Slide {
    vector<int> tiles;
    Point way;         // one point along it
    double moved = 0;  // from its slots
    string copy;       // the part of a tile that has come in at the other edge
  };
  void Drag(int tile);    // chooses the line that it takes along
  void Follow(int tile);  // the line comes after the hand
  void ShowSlide();
  Script Drop();

  std::optional<Slide> slide_;
};

}  // namespace richquarter
