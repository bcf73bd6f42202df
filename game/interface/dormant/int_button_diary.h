#pragma once
// Opens and closes the diary, beside the menu button. No chapter of this game adds it yet.
#include "game/shared/interface/widget.h"

class int_button_diary : public Widget {
 public:
  static constexpr const char* NAME = "int_button_diary";
  explicit int_button_diary(Level& level);

  void Init(double layer) override;
};
