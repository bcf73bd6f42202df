#pragma once
// How the narration bar looks and moves.
#include "game/shared/interface/interface.h"

class int_blackbartext;

class int_blackbartext_impl : public WidgetLook {
 public:
  explicit int_blackbartext_impl(int_blackbartext& bar);
  void Write(const string& text_id, const string& portrait);
  Script ShowAnim() override;
};
