#include "game/shared/interface/int_dialog_task.h"

#include "game/shared/common.h"
#include "game/shared/level.h"

void int_dialog_task::Show(const string& task, const string& state, Callback end) {
  end_ = std::move(end);
  new_task_ = state == "new_task" ? task : "";
  look_.Write("str_dialog_task_header_" + state, "str_dialog_task_" + task);
  Settle(SHOWING);
  StopsTelling();
  Appear().Then([this] {
    BeginsToTell();  // a task is never closed unread
    cmn.CallEventHandler("show_dialog_task");
  });
}

void int_dialog_task::Hide() {
  StopsTelling();
  Close();
}

Script int_dialog_task::Close() {
  co_await Vanish();
  if (const Callback end = std::exchange(end_, {})) end();
  if (prg.current == "std") cmn.CallEventHandler("hide_dialog_task");  // the first tutorials wait for it
}
