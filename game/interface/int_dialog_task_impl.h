#pragma once
// How the window with the player's task looks and moves.
#include "game/shared/interface/widget.h"

class int_dialog_task;

class int_dialog_task_impl : public WidgetLook {
 public:
  explicit int_dialog_task_impl(int_dialog_task& dialog);

  void Write(const string& header_id, const string& description_id);
  Script ShowAnim() override;  // until all is typed
  Script HideAnim() override;

 private:
  string description_;
};
