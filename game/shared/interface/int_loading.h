#pragma once
// Covers the screen while the next level is built.
#include "game/shared/interface/widget.h"

class int_loading : public Widget {
 public:
  static constexpr const char* NAME = "int_loading";
  explicit int_loading(Level& level) : Widget(level, NAME, SHOWN) {}

  // Beside the interface, which a film may have faded out.
  void Init(double layer) override {
    Attach(name, engine::SCREEN);
    Set(name, {.z = layer});
  }
};
