#pragma once
// A diary with the player's name on it. No chapter of this game adds it yet.
#include "game/interface/dormant/fading_look.h"

class int_diary : public Widget {
 public:
  static constexpr const char* NAME = "int_diary";
  explicit int_diary(Level& level);

  Script Show();
  void Hide();

 private:
  FadingLook look_;
};
