// The inventory and the panels of hidden-object scenes: what every module may ask of them, and the count that tells
// when a scene is complete.
#include <algorithm>

#include "game/interface/dormant/int_taskheader.h"
#include "game/shared/interface/int_button_lock.h"
#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_itempanel.h"
#include "game/shared/interface/int_taskpanel.h"
#include "game/shared/level.h"

// Inventory

void interface::InventoryItemAdd(const string& item, const string& from_object, Callback landed) {
  if (!from_object.empty() && from_object == last_picked_)
    // "Somebody picked the object up twice"
    return Trace("Error! Кто то дважды подобрал объект " + from_object);
  last_picked_ = from_object;

  auto* bar = Added<int_inventory>();
  if (!bar) return;
  if (IsExecutorRunning()) Delete(from_object);  // nothing flies
  bar->AddObject(item, from_object, std::move(landed));
  ld.DeleteHintFx();
}

void interface::InventoryItemRemove(const string& item) {
  if (auto* bar = Added<int_inventory>()) bar->DeleteObject(item);
}

void interface::InventoryShowObject(const string& item) {
  if (auto* bar = Added<int_inventory>()) bar->ShowObject(item);
}

void interface::InventoryOpen() {
  if (auto* bar = Added<int_inventory>()) bar->Show(true);
}

void interface::InventoryClose() {
  if (auto* bar = Added<int_inventory>()) bar->Hide();
}

void interface::InventoryAutoHideSet(bool autohide, bool force) {
  if (auto* bar = Added<int_inventory>()) bar->SetAutohide(autohide, force);
  if (auto* lock = Added<int_button_lock>()) lock->SetLock(autohide);
}

bool interface::InventoryAutoHideGet() const {
  const auto* bar = Added<int_inventory>();
  return !bar || bar->GetAutohide();
}

void interface::InventoryAutoHideSave() {
  if (const auto* bar = Added<int_inventory>()) profile.inventory_autohide = bar->GetAutohide();
}

void interface::InventoryAutoHideLoad() { InventoryAutoHideSet(profile.inventory_autohide, true); }

// The view of an item that opens

void interface::ComplexInvShow(const string& view) {
  if (auto* window = Added<int_complex_inv>()) window->Show(view);
}

void interface::ComplexInvHide() {
  if (auto* window = Added<int_complex_inv>()) window->Hide();
}

string interface::GetCurrentComplexInv() const {
  const auto* window = Added<int_complex_inv>();
  return window && window->IsOnScreen() ? window->GetCurrentName() : "";
}

// Task list

void interface::TaskPanelTaskAdd(vector<HoTaskEntry>& tasks, string task, int count, bool marked,
                                 vector<vector<string>> hint) {
  tasks.push_back({std::move(task), count, marked, std::move(hint)});
}

void interface::TaskPanelShow(vector<HoTaskEntry> tasks, string scene_name) {
  if (scene_name.empty()) scene_name = GetObjectName(cmn.GetShownRoom());
  StepAsideForPanel(true);
  if (prg.IsStory()) interface_impl.StartHoAchievements(scene_name);

  // What was found and unlocked on earlier visits
  left_to_find_.clear();
  ProgressRecord* record = cmn.Record("win_" + scene_name);
  for (HoTaskEntry& task : tasks) {
    if (record && record->start) {
      if (auto lock = record->unmark.find(task.name); lock != record->unmark.end() && lock->second) task.marked = false;
      const auto found = std::count_if(record->found.begin(), record->found.end(),
                                       [&](const HoFind& find) { return find.task == task.name; });
      task.count = std::max(0, task.count - static_cast<int>(found));
    }
    task.name = TaskPanelGetTaskId(scene_name, task.name);
    left_to_find_[task.name] = task.count;
  }
  if (record) record->start = true;
  if (auto* header = Added<int_taskheader>()) return header->Show(std::move(tasks));
  if (auto* panel = Added<int_taskpanel>()) panel->Show(std::move(tasks));
}

void interface::TaskPanelHide() {
  StepAsideForPanel(false);
  if (auto* header = Added<int_taskheader>()) return header->Hide();
  if (auto* panel = Added<int_taskpanel>()) panel->Hide();
}

void interface::TaskPanelTaskComplete(const string& scene_name, const string& task, const string& object) {
  const string id = TaskPanelGetTaskId(scene_name, task);
  auto* panel = Added<int_taskpanel>();
  if (CountFind(id)) {
    if (panel) ld.LockCustom(int_taskpanel::COMPLETE_LOCK, 1);
    CompleteHo(scene_name);
  }
  if (panel) panel->CompleteTask(id, object);
}

void interface::TaskPanelTaskUnmark(const string& scene_name, const string& task) {
  if (auto* panel = Added<int_taskpanel>()) panel->SetTaskMark(TaskPanelGetTaskId(scene_name, task), false);
}

void interface::TaskPanelTaskMark(const string& scene_name, const string& task) {
  if (auto* panel = Added<int_taskpanel>()) panel->SetTaskMark(TaskPanelGetTaskId(scene_name, task), true);
}

void interface::TaskPanelTaskHint(const string& scene_name, const string& task, vector<vector<string>> hint) {
  if (auto* panel = Added<int_taskpanel>()) panel->SetTaskHint(TaskPanelGetTaskId(scene_name, task), std::move(hint));
}

void interface::TaskPanelHoHintShow() {
  if (auto* panel = Added<int_taskpanel>()) panel->ShowHoHint();
}

string interface::TaskPanelGetTaskId(const string& scene_name, const string& task) {
  return "tsk_" + scene_name + "_" + task;
}

// Item panel

void interface::ItemPanelItemAdd(vector<HoItemEntry>& items, const string& item, vector<string> hint,
                                 string scene_name) {
  if (scene_name.empty()) scene_name = GetObjectName(cmn.GetShownRoom());
  // Finds are kept by longer names, such as "spr_makeuproom_aaa".
  if (const ProgressRecord* record = cmn.Record("win_" + scene_name))
    for (const HoFind& find : record->found)
      if (find.item.find(item) != string::npos) return;
  if (hint.empty()) hint = {"obj_" + scene_name + "_" + item};
  items.push_back({"itm_" + scene_name + "_" + item, std::move(hint)});
}

void interface::ItemPanelShow(vector<HoItemEntry> items, string scene_name) {
  if (scene_name.empty()) scene_name = GetObjectName(cmn.GetShownRoom());
  StepAsideForPanel(true);
  if (prg.IsStory()) interface_impl.StartHoAchievements(scene_name);
  items_to_find_ = static_cast<int>(items.size());
  if (auto* panel = Added<int_itempanel>()) panel->Show(std::move(items), scene_name);
}

void interface::ItemPanelHide() {
  StepAsideForPanel(false);
  if (auto* panel = Added<int_itempanel>()) panel->Hide();
}

void interface::ItemPanelItemRemove(const string& item, string scene_name) {
  if (scene_name.empty()) scene_name = GetObjectName(cmn.GetShownRoom());
  auto* panel = Added<int_itempanel>();
  if (panel) panel->DeleteObject(item);
  if (--items_to_find_ != 0) return;
  if (panel) ld.LockCustom(int_itempanel::COMPLETE_LOCK, 1);
  CompleteHo(scene_name);
}

void interface::ItemShowObject(const string& item) {
  if (auto* panel = Added<int_itempanel>()) panel->ShowObject(item);
}

void interface::ItemPanelHoHintShow() {
  if (auto* panel = Added<int_itempanel>()) panel->ShowHoHint();
}

void interface::ItemPanelTryToComplete() {
  if (auto* panel = Added<int_itempanel>()) panel->TryCompleteHo();
}

// Both

void interface::HoHintShow(const vector<HoHintTarget>& targets) {
  vector<engine::Parameters> hint;
  for (const HoHintTarget& target : targets)
    hint.push_back({{"obj_name", target.obj_name},
                    {"pos_x", target.pos_x},
                    {"pos_y", target.pos_y},
                    {"itempanel", target.itempanel}});
  engine.messages.Send(Command_Effect_ShowHoHint, {{"hint", hint}});
}

// A panel stands where the inventory lies, and a finger may zoom into the scene.
void interface::StepAsideForPanel(bool aside) {
  EnableZoom(aside);
  if (Added<int_taskheader>()) return;  // with its tabs there is room for both
  WidgetSetInput(int_inventory::NAME, !aside);
  WidgetSetVisible(int_inventory::NAME, !aside, true);
}

bool interface::CountFind(const string& row) {
  const auto place = left_to_find_.find(row);
  if (place == left_to_find_.end() || place->second == 0) return false;
  --place->second;
  return std::all_of(left_to_find_.begin(), left_to_find_.end(), [](const auto& left) { return left.second == 0; });
}

void interface::CompleteHo(const string& scene_name) {
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) record->done = true;
  // From now on a saved game goes on outside.
  const string exit = game.relations["ho_" + scene_name].exitroom;
  if (!exit.empty()) profile.progress[prg.current].common.currentroom = exit;
  if (Module* ho = level.Find("ho_" + scene_name); ho && ho->Has("HoComplete")) ho->Call("HoComplete");
}
