#pragma once
// How the pictures of what is left to find look and move.
#include "game/interface/sliding_look.h"

// Slides; the strip does the rest.
class int_itempanel_impl : public SlidingLook {
 public:
  explicit int_itempanel_impl(Widget& panel) : SlidingLook(panel, ITEM_PANEL_SLIDE) {}
};
