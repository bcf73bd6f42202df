#pragma once
// The tooltip: a short text that grows out of the pointer after a moment.
#include "game/interface/int_popup_impl.h"

class int_popup : public Widget {
 public:
  static constexpr const char* NAME = "int_popup";
  explicit int_popup(Level& level) : Widget(level, NAME) {}

  // The first parameter "fast" shows it at once.
  void Show(const string& text_id, const vector<string>& parameters);
  void Hide();

 private:
  void Open(const string& text_id, const vector<string>& parameters);
  Point StartPoint(const string& text_id) const;

  int_popup_impl look_{*this};
};
