#pragma once
// The hint of a hidden-object scene: a ring of sparks around each thing that it points at.
#include "game/shared/interface/interface.h"

class int_effects : public Widget {
 public:
  static constexpr const char* NAME = "int_effects";
  explicit int_effects(Level& level);

 private:
  Script SparkleAt(HoHintTarget target);
};
