#pragma once
// Tells the player's task: a header, and a description that is typed out.
#include "game/interface/int_dialog_task_impl.h"
#include "game/shared/interface/telling_widget.h"

class int_dialog_task : public TellingWidget {
 public:
  static constexpr const char* NAME = "int_dialog_task";
  explicit int_dialog_task(Level& level) : TellingWidget(level, NAME) { StopsWhilePaused(); }

  // `state`: "new_task", "current_task" or "done_task"
  void Show(const string& task, const string& state, Callback end);
  void Hide() override;
  const string& NewTask() const { return new_task_; }  // the one that is told, if it is new

 private:
  Script Close();
  // Nothing behind it is clicked while it comes and goes.
  bool TakesInput() const override { return GetState() != HIDDEN; }

  string new_task_;
  Callback end_;

  int_dialog_task_impl look_{*this};
};
