#pragma once
// Covers the game while the engine holds it paused. A phone also pauses it when the player looks at something else:
// then everything stands still, films and conversations too.
#include "game/shared/interface/widget.h"

class int_pause : public Widget {
 public:
  static constexpr const char* NAME = "int_pause";
  explicit int_pause(Level& level);

  void Show();
  void Hide();

 private:
  bool TakesInput() const override;
  void Freeze();
  void GoOn();

  vector<string> frozen_;

  WidgetLook look_{*this};
};
