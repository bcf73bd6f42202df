// The story of a chapter is cut into milestones, each with a task for the player: the task that is current, its button
// and its dialog.
#include "game/levels/common/common_impl.h"
#include "game/shared/common.h"
#include "game/shared/interface/int_button_task.h"
#include "game/shared/interface/int_dialog_task.h"
#include "game/shared/interface/interface.h"
#include "game/shared/level.h"

namespace {

constexpr const char* NO_TASK = "none";  // a milestone ended, and the next one is not reached
constexpr double SOUND_FADE = 0.5;       // seconds
constexpr const char* SOUND = "aud_global_task";

// "leveltask_3" in the main chapter, "leveltask_ce_3" in the bonus chapter
string TaskName(const string& progress_type, size_t number) {
  return (progress_type == "ext" ? "leveltask_ce_" : "leveltask_") + std::to_string(number);
}

}  // namespace

string interface::TaskAfter(const string& event) const {
  if (!prg.IsStory()) return "";
  for (size_t i = 0; i < game.level_tasks.size(); ++i) {
    const Milestone& milestone = game.level_tasks[i];
    if (event != milestone.start && event != milestone.end) continue;
    if (!cmn.IsEventDone(milestone.start)) continue;
    const bool over = !milestone.end.empty() && cmn.IsEventDone(milestone.end);
    return over ? NO_TASK : TaskName(prg.current, i + 1);
  }
  return "";
}

void interface::Update_FromSetEventDone(const string& event) {
  const string task = TaskAfter(event);
  if (task == NO_TASK) return KeyTaskDone();
  if (!task.empty()) SetTask(task);
}

void interface::KeepTaskAfter(const string& event) {
  if (const string task = TaskAfter(event); !task.empty()) KeepTask(task);
}

void interface::KeepTask(const string& task) {
  profile.task_current[prg.current] = task;
  KeyUpdate();
}

void interface::SetTask(const string& task) {
  KeepTask(task);
  if (!scene.LevelLoading()) DialogTaskShow(task, "new_task");
}

void interface::KeyTaskAdd(const string& task, Callback end) {
  KeepTask(task);
  DialogTaskShow(task, "new_task", std::move(end));
}

void interface::KeyTaskDone(bool runtime) {
  if (runtime) DialogTaskShow("", "done_task");
  KeepTask(NO_TASK);
}

void interface::KeyUpdate() {
  const auto current = profile.task_current.find(prg.current);
  const bool none = current == profile.task_current.end() || current->second == NO_TASK;
  if (auto* button = Added<int_button_task>()) button->Update(none ? "" : current->second);
}

void interface::DialogTaskShow(string task, const string& state, Callback end) {
  auto* dialog = Added<int_dialog_task>();
  if (!dialog || IsExecutorRunning()) return;
  // A new task takes the place of one that the player has left open.
  if (dialog->IsOnScreen() && state != "new_task") return DialogTaskHide();
  if (task.empty()) task = profile.task_current[prg.current];
  ld.SoundSfx(SOUND);
  dialog->Show(task, state, std::move(end));
}

string interface::UnreadNewTask() const {
  const auto* dialog = Added<int_dialog_task>();
  return dialog && dialog->IsUnread() ? dialog->NewTask() : "";
}

void interface::DialogTaskHide() {
  auto* dialog = Added<int_dialog_task>();
  if (!dialog || dialog->GetState() == Widget::HIDDEN || dialog->GetState() == Widget::HIDING) return;
  ld.SoundSfxStop(SOUND, SOUND_FADE);
  dialog->Hide();
}
