#pragma once
// What the autoplay bot must know about this game's story: events that it cannot do by clicks, drags and skips.
#include "game/shared/module.h"

class botcontroller_impl : public Module {
 public:
  explicit botcontroller_impl(Level& for_level) : Module(for_level, "botcontroller_impl") {}
  void Init() override;
};
