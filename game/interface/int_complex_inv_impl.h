#pragma once
// How the close-up of an item that opens looks and moves.
#include "game/shared/interface/widget.h"

class int_complex_inv;

class int_complex_inv_impl : public WidgetLook {
 public:
  explicit int_complex_inv_impl(int_complex_inv& window);

  void Take(const string& view);
  Script ShowAnim() override;
  Script HideAnim() override;

 private:
  Point SlotOfItem() const;

  string view_;
};
