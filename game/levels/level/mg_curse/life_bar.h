#pragma once
// What tells how the fight stands: Julien's shape fills with life from the feet up, and words rise over the rings.
#include "game/shared/stagehand.h"

namespace curse {

class LifeBar : public Stagehand {
 public:
  using Stagehand::Stagehand;

  Script Show(int points);                          // the first time at once, later it eases there
  void StartSwaying() const;                        // the shape
  Script Announce(string text_id, double seconds);  // in great letters, over the rings

 private:
  void Fill(double share);

  std::optional<double> shown_;
  int messages_ = 0;
};

}  // namespace curse
