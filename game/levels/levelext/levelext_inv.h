#pragma once
// The bonus chapter's items: those that open, those that are gathered in parts, and the magic sphere.
#include "game/levels/common/frames/item_views.h"

class levelext_inv : public ItemViews {
 public:
  explicit levelext_inv(Level& level);

 protected:
  void Story() override;

 private:
  void clk_magicsphereext();
};
