#pragma once
// The map that is played: a click on a trail walks the figure there, and the exit turns to the next map.
#include "game/levels/common/puzzles/object_pool.h"
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_trails/trail_things.h"

namespace trails {

class TrailBoard : public Puzzle {
 public:
  TrailBoard(Level& level, Callback won);

  void Load() override;
  Script Reset() override;  // of this map
  Script Skip() override;   // of this map

  void StillForest();                    // it sways no more
  void DropCells() { pool_.destroy(); }  // which take the clicks

 private:
  void ReadJourney();
  void BuildMap();
  void BuildCells();
  void SwayForest();
  void Restore() const;  // all at once as the journey has it

  Script WalkTo(Cell target);
  Script LeaveMap();  // to the next one, or to the win
  void SaveJourney() const { Save(LayoutText(journey_.Numbers())); }

  Journey journey_;
  Things things_{level, journey_};
  ObjectPool pool_;
  vector<string> cells_, swaying_;
  const Callback won_;
  bool loaded_ = false;
};

}  // namespace trails
