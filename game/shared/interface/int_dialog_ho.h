#pragma once
// The box at the end of a hidden-object scene: what was won there, and a click that leads out of the scene.
#include "game/interface/int_dialog_ho_impl.h"

class int_dialog_ho : public Widget {
 public:
  static constexpr const char* NAME = "int_dialog_ho";
  explicit int_dialog_ho(Level& level) : Widget(level, NAME) {}

  void Show(const string& won_picture);
  void MouseDown();

 private:
  void CoverNotices(bool covered) const;
  // Nothing in the scene below is clicked until the box is gone.
  bool TakesInput() const override { return GetState() != HIDDEN; }

  int_dialog_ho_impl look_{*this};
};
