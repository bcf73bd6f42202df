#pragma once
// On the inventory bar while the player has a task: a click shows it, another puts it away.
#include "game/interface/button_look.h"

class int_button_task : public Widget {
 public:
  static constexpr const char* NAME = "int_button_task";
  explicit int_button_task(Level& level);

  void Init(double layer) override;
  void Update(const string& task);  // "": none

 private:
  void MouseDown();

  string task_;

  ButtonLook look_;
};
