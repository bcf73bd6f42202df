#pragma once
// Covers everything with a spinner while the phone's native side waits.
#include "game/shared/module.h"

class port_loading : public Module {
 public:
  static constexpr const char* NAME = "port_loading";
  explicit port_loading(Level& for_level) : Module(for_level, NAME) {}
  void Init() override;

  void Show();
  void Hide();
};
