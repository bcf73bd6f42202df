#pragma once
// The lid of the pen box: seven coloured tiles and three buttons, each of which sends three tiles round a ring. It
// opens when every tile lies on the field of its own colour.
#include "game/levels/common/puzzles/room_puzzle.h"

class PenBox : public RoomPuzzle<vector<int>> {  // for each field, the tile that lies there
 public:
  PenBox(Level& level, Callback won);

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;
  Script Celebrate() override;

  Script Press(int button);
  void Carry(int field, double turns, double swell, double layer) const;  // the tile of this field comes to it
  void LightRing(int button, bool lit) const;
};
