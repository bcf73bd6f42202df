#include "game/shared/interface/int_button_task.h"

#include "game/levels/common/port/port.h"
#include "game/shared/interface/int_dialog_task.h"

int_button_task::int_button_task(Level& for_level)
    : Widget(for_level, NAME), look_(*this, WidgetLook::NONE, [this] { MouseDown(); }) {}

void int_button_task::Init(double layer) {
  // In a chapter without the inventory bar it stays off the screen.
  if (const string holder = "obj_int_inventory_task"; Exists(holder)) Attach(name, holder);
  Set(name, {.z = layer});
}

void int_button_task::Update(const string& task) {
  task_ = task;
  Settle(task.empty() ? HIDDEN : SHOWN);
}

void int_button_task::MouseDown() {
  const auto* dialog = interface.Added<int_dialog_task>();
  if (!dialog) return;
  if (dialog->GetState() == SHOWN) return interface.DialogTaskHide();
  if (dialog->GetState() != HIDDEN) return;
  if (port.inDevices()) engine.phone.Report(REPORT_TASK);
  interface.DialogTaskShow(task_, "current_task");
}
