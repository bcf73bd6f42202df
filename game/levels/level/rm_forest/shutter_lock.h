#pragma once
// The lock of the lodge: three signs, to be pressed in the order that the note gives. It has no new start and no skip,
// and is not saved.
#include "game/shared/stagehand.h"

namespace forest {

class ShutterLock : public Stagehand {
 public:
  ShutterLock(Level& level, Callback opened);

  void Build();
  void Hint() const;  // at the sign to press next

 private:
  Script Press(int icon);
  Script Refuse(int icon);  // the sign flashes red, and the attempt begins again

  Callback opened_;
  vector<int> entered_;  // the right presses of this attempt
};

}  // namespace forest
