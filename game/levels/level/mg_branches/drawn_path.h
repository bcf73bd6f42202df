#pragma once
// The path as it is drawn on the web: a bright line from drop to drop, with a light that runs along every step.
#include "game/levels/common/puzzles/object_pool.h"
#include "game/shared/stagehand.h"

namespace branches {

inline constexpr const char* WEB_ROOT = "obj_branches_web_root";

class DrawnPath : public Stagehand {
 public:
  explicit DrawnPath(Level& level);

  void Add(Point from, Point to);  // one step
  Ending GrowLast() const;         // the line of the newest step
  vector<Ending> Wipe();           // every step
  Script RunLights();              // for as long as there is a web
  void Destroy() { pool_.destroy(); }

 private:
  struct Step {
    string line, light;
    Point from, light_to;
  };
  vector<Step> steps_;
  ObjectPool pool_;
};

}  // namespace branches
