#include "game/shared/interface/int_taskpanel.h"

#include <algorithm>

#include "game/interface/dormant/int_taskheader.h"
#include "game/levels/common/common_impl.h"

int_taskpanel::int_taskpanel(Level& for_level) : Widget(for_level, NAME) {
  Hear(Command_TaskPanel_IncreaseZ, [this](const auto&) { Set(NAME, {.z = Get(NAME).z + 1}); });
  Hear(Command_TaskPanel_DecreaseZ, [this](const auto&) { Set(NAME, {.z = Get(NAME).z - 1}); });
}

void int_taskpanel::Init(double layer) {
  Widget::Init(layer);
  if (auto* header = interface.Added<int_taskheader>()) header->Dress(*this);
}

void int_taskpanel::Show(vector<HoTaskEntry> tasks) {
  tasks_ = std::move(tasks);
  look.ClearTasks();
  for (int row = 1; row <= static_cast<int>(tasks_.size()); ++row) Draw(row);
  Appear();
}

void int_taskpanel::Hide() {
  tasks_.clear();
  if (effects_ == 0) ld.LockCustom(COMPLETE_LOCK, 0);
  if (GetState() != SHOWING && GetState() != SHOWN) return;
  Vanish();
}

void int_taskpanel::ShowForTaskHeader(vector<HoTaskEntry> tasks, const Slide& slide) {
  const Slide plain = std::exchange(look.slide, slide);
  if (!IsOnScreen()) look.ForceHide();
  Show(std::move(tasks));
  look.slide = plain;
}

void int_taskpanel::HideForTaskHeader(const Slide& slide) {
  const Slide plain = std::exchange(look.slide, slide);
  Hide();
  look.slide = plain;
}

int int_taskpanel::RowOf(const string& task_id) const {
  const auto task = std::find_if(tasks_.begin(), tasks_.end(), [&](const auto& t) { return t.name == task_id; });
  return task == tasks_.end() ? 0 : static_cast<int>(task - tasks_.begin()) + 1;
}

void int_taskpanel::Draw(int row) {
  if (row < 1 || row > static_cast<int>(tasks_.size())) return;
  const HoTaskEntry& task = tasks_[row - 1];
  look.SetTask(row, {task.name, task.count - task.collected, task.marked});
}

void int_taskpanel::CompleteTask(const string& task_id, const string& object) {
  const int row = RowOf(task_id);
  if (row > 0 && tasks_[row - 1].collected < tasks_[row - 1].count) ++tasks_[row - 1].collected;
  if (Exists(object)) Set(object, {.input = false});
  if (Exists(object) && scene.LevelLoading()) Delete(object);
  Collect(row, object);
}

Script int_taskpanel::Collect(int row, string object) {
  ++effects_;
  co_await CompleteTaskAnim(object, row);
  --effects_;
  Draw(row);
  // Of several quick finds the last one closes the list.
  if (effects_ > 0) co_return;
  if (IsComplete()) engine.messages.Send(Event_DialogHo_Show);
  ld.LockCustom(COMPLETE_LOCK, 0);
}

bool int_taskpanel::IsComplete() const {
  return !tasks_.empty() &&
         std::all_of(tasks_.begin(), tasks_.end(), [](const auto& task) { return task.collected == task.count; });
}

void int_taskpanel::SetTaskMark(const string& task_id, bool marked) {
  const int row = RowOf(task_id);
  if (row == 0) return;
  tasks_[row - 1].marked = marked;
  if (!marked) look.UnmarkTaskAnim(row);
}

void int_taskpanel::SetTaskHint(const string& task_id, vector<vector<string>> hint) {
  if (const int row = RowOf(task_id)) tasks_[row - 1].hint = std::move(hint);
}

void int_taskpanel::ShowHoHint() {
  if (tasks_.empty()) return;
  const auto clickable = [this](const string& object) { return Exists(object) && Get(object).input; };
  vector<vector<string>> hints;
  bool blocked = false;
  for (const HoTaskEntry& task : tasks_) {
    if (task.collected >= task.count) continue;
    const auto way = std::find_if(task.hint.begin(), task.hint.end(), [&](const vector<string>& objects) {
      return !objects.empty() && std::all_of(objects.begin(), objects.end(), clickable);
    });
    if (way != task.hint.end())
      hints.push_back(*way);
    else if (!task.hint.empty())
      blocked = true;
  }

  if (hints.empty() && blocked) return engine.messages.Send(Event_HoHint_NoObjects);
  if (hints.empty()) return Trace("Warning! No available tasks for hinterface.");
  vector<HoHintTarget> targets;
  for (const string& object : hints[engine.random.Whole(0, static_cast<int>(hints.size()) - 1)]) {
    const Point at = scene.OnScreen(object) + Point{Get(object).draw_x, Get(object).draw_y};
    targets.push_back({object, at.x, at.y});
  }
  interface.HoHintShow(targets);
}
