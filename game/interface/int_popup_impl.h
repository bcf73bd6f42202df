#pragma once
// How the tooltip looks and moves.
#include "game/shared/interface/interface.h"

class int_popup;

class int_popup_impl : public WidgetLook {
 public:
  explicit int_popup_impl(int_popup& popup);

  void Write(const string& text_id, const vector<string>& parameters);
  void GrowFrom(Point start);
  Script ShowAnim() override;
  Script HideAnim() override;

 private:
  Point start_, end_;
  engine::TextSize size_;
};

// Where a tooltip of this size comes to rest: over the pointer, or beside it at the top; never over the sides of a
// screen that is `margin` wider than the field on each side.
Point TooltipPlace(Point pointer, engine::TextSize size, double margin);
