#pragma once
// The morph hunt has no items: its item module only fits the interface to a phone, as every chapter's does.
#include "game/shared/level.h"

class levelsgm_inv : public Module {
 public:
  explicit levelsgm_inv(Level& l) : Module(l, "levelsgm_inv") {}

  void Init() override { port.fixUI(); }
};
