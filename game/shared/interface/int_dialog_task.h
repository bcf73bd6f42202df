#pragma once
// Tells the player's task: a header, and a description that is typed out. A click closes it.
#include "game/interface/int_dialog_task_impl.h"

class int_dialog_task : public Widget {
 public:
  static constexpr const char* NAME = "int_dialog_task";
  explicit int_dialog_task(Level& level) : Widget(level, NAME) { StopsWhilePaused(); }

  // `state`: "new_task", "current_task" or "done_task"
  void Show(const string& task, const string& state, Callback end);
  Script Hide();

 private:
  // Nothing behind it is clicked while it comes and goes.
  bool TakesInput() const override { return GetState() != HIDDEN; }

  Callback FuncEnd;

  int_dialog_task_impl look{*this};
};
