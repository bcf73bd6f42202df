#pragma once
// How the box at the end of a hidden-object scene looks and moves.
#include "game/shared/interface/widget.h"

class int_dialog_ho;

class int_dialog_ho_impl : public WidgetLook {
 public:
  explicit int_dialog_ho_impl(int_dialog_ho& box);

  void Frame(const string& won_picture);
  // Grows out of its middle; nothing is seen of it while it is small.
  Script ShowAnim() override;
  Script HideAnim() override;
};
