#pragma once
// The third stage: twelve lianas swing aside, two at a time. Those that hide the same thing stay open.
#include "game/levels/level/mg_branches/stage.h"

namespace branches {

class Lianas : public Stage {
 public:
  using Stage::Stage;
  static constexpr const char* ROOT = "obj_branches_lians_root";

  void Load() override;
  Script Reset() override;
  Script Skip() override;
  Script GiveWay() override;

 private:
  Script Click(int liana);
  Script Pair(int first, int second);    // they belong together, and stay open
  Script Refuse(int first, int second);  // they don't, and swing back

  double OpenAngle() const;  // to one side or the other
  Ending Open(int liana) const;
  Ending Close(int liana) const;

  std::optional<int> selected_;  // open, and waiting for its partner
};

}  // namespace branches
