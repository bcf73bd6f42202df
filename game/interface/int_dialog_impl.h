#pragma once
// How the box with one text looks and moves.
#include "game/shared/interface/widget.h"

class int_dialog;

class int_dialog_impl : public WidgetLook {
 public:
  explicit int_dialog_impl(int_dialog& box);

  // Below the scene. A box that is asked for here lies flat along the bottom edge, and covers no puzzle.
  static constexpr Point FOOT{512, 768};

  // With its text, around this point of the screen
  void Lay(const string& text_id, Point at);
};
