#pragma once
// A diary with the player's name on it. No chapter of this game adds it yet.
#include "game/shared/interface/widget.h"

class int_diary : public Widget {
 public:
  static constexpr const char* NAME = "int_diary";
  explicit int_diary(Level& level);

  Script Show();
  void Hide();

 private:
  WidgetLook look_;
};
