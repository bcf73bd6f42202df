#pragma once
// What tells how the fight stands: Julien's shape fills with life from the feet up, and words rise over the rings.
#include "game/shared/stagehand.h"

namespace curse {

class LifeBar : public Stagehand {
 public:
  using Stagehand::Stagehand;

  Script lifebar_set_anim(int points);  // the first time at once, later it eases there
  void anim_obj() const;
  Script text_show(string text_id, double seconds);

 private:
  void lifebar_set(double share);

  std::optional<double> shown_;
  int messages_ = 0;
};

}  // namespace curse
