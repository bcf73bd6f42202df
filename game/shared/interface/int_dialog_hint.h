#pragma once
// The hint's offer to jump to the room where the story goes on: a picture of the room, its name, and a button.
#include "game/shared/interface/widget.h"

class int_dialog_hint : public Widget {
 public:
  static constexpr const char* NAME = "int_dialog_hint";
  explicit int_dialog_hint(Level& level);

  void Show(const string& room);
  void Hide();

 private:
  bool TakesInput() const override { return GetState() == SHOWING || GetState() == SHOWN; }
  void MouseDown(const string& room);

  WidgetLook look_{*this};
};
