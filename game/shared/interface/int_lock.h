#pragma once
// The layers that keep the player's clicks away while something happens: each is a zone over the whole screen that
// takes input while its lock is held.
#include "game/shared/interface/widget.h"

class int_lock : public Widget {
 public:
  static constexpr const char* NAME = "int_lock";
  explicit int_lock(Level& level) : Widget(level, NAME, SHOWN) {}

  // The full lock has no name. A layer that the scene data does not have is made when it is first held.
  void Block(const string& lock, bool on) {
    const string full = "obj_int_lock", layer = lock.empty() ? full : full + "_" + lock;
    if (!Exists(layer)) {
      scene.Copy(full, layer);
      Attach(layer, name);
    }
    Set(layer, {.input = on});
  }
};
