#pragma once
// The panel of a hidden-object scene of pairs: the outlines of the two things just opened, a light for every pair
// found, and how many are left.
#include "game/interface/int_panelhopair_impl.h"

class int_panelhopair : public Widget {
 public:
  static constexpr const char* NAME = "int_panelhopair";
  explicit int_panelhopair(Level& level) : Widget(level, NAME) {}

  void ShowAnim() { Appear(); }
  void HideAnim() {
    look.ClearTask();
    Vanish();
  }

  int_panelhopair_impl look{*this};
};
