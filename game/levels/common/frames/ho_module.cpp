#include "game/levels/common/frames/ho_module.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr double IN_HAND = 99;  // layer

string ShadowOf(const string& thing) { return thing + "_sh"; }

}  // namespace

HoModule::HoModule(Level& l, const string& scene_name, const HoScene& description)
    : SceneModule(l, scene_name),
      short_name(GetObjectName(scene_name)),
      about_(description),
      event_("win_" + short_name) {}

void HoModule::Init() {
  game.relations[name].exitroom = about_.room;
  ld.hint[event_] = {.type = "win", .room = about_.room, .zz = name, .zz_gate = GateBetween(about_.room, name)};
  cmn.AddSubscriber(event_, [this] {
    if (cmn.IsEventDone(event_)) interface.InventoryItemAdd("inv_" + about_.reward, "spr_" + short_name + "_win");
  });

  for (const HoTask& task : about_.tasks) {
    const auto find = [this, &task] {
      if (!IsLocked(task.name)) Find(task.name);
    };
    Set(ThingOf(task.name), {.input = true, .press = find});
  }
  for (const HoLock& lock : about_.locks) {
    const string thing = ThingOf(lock.task);
    if (thing != lock.place) Set(thing, {.visible = false, .input = false});
    for (const string& object : lock.shows) Set(object, {.visible = false});
    if (lock.part.empty())
      Set(lock.place, {.press = [this, &lock] { Unlock(lock.opening); }});
    else
      Set(lock.part, {.input = true,
                      .drag = true,
                      .drag_start = [this, &lock] { PickUp(lock.part); },
                      .drop = [this, &lock] { Drop(lock); }});
  }
}

// Visits

void HoModule::PreOpen() {
  ld.SoundEnv("aud_" + GetObjectName(about_.room) + "_env");
  if (!cmn.IsEventDone("opn_" + short_name)) BeginSearch();
  cmn.ProcessHoStart(short_name);
  for (const HoLock& lock : about_.locks)
    if (IsOpen(lock)) Settle(lock);
  ld.SoundHoTheme();
  ShowList();
}

void HoModule::BeginSearch() {
  cmn.InitHo(short_name);
  for (const HoTask& task : about_.tasks)
    if (IsLocked(task.name)) cmn.SetMarkedTask(short_name, task.name);
  cmn.SetEventDone("opn_" + short_name);
}

void HoModule::ShowList() {
  vector<HoTaskEntry> rows;
  for (const HoTask& task : about_.tasks)
    rows.push_back({.name = task.name, .marked = IsLocked(task.name), .hint = WaysTo(task)});
  interface.TaskPanelShow(std::move(rows));
}

vector<vector<string>> HoModule::WaysTo(const HoTask& task) const {
  vector<vector<string>> ways;
  for (const HoLock& lock : about_.locks) {
    if (lock.task != task.name || lock.place.empty()) continue;
    ways.push_back(lock.part.empty() ? vector{lock.place} : vector{lock.part, lock.place});
  }
  ways.push_back({ThingOf(task.name)});
  ways.insert(ways.end(), task.hint.begin(), task.hint.end());
  return ways;
}

void HoModule::PreClose() {
  ld.SoundHoTheme(false);
  interface.TaskPanelHide();
}

// Things

string HoModule::ThingOf(const string& task) const {
  const auto place = std::ranges::find(about_.tasks, task, &HoTask::name);
  if (place == about_.tasks.end()) return "";
  return place->object.empty() ? "spr_" + short_name + "_" + task : place->object;
}

void HoModule::Find(const string& task) { cmn.HoTaskFind(ThingOf(task), task); }

bool HoModule::IsFound(const string& task) const {
  const ProgressRecord* record = cmn.Record(event_);
  return record && std::ranges::find(record->found, task, &HoFind::task) != record->found.end();
}

void HoModule::SetInReach(const string& task, bool in_reach) const {
  for (const HoLock& lock : about_.locks)
    if (lock.task == task)
      for (const string& object : {lock.part, lock.place}) Set(object, {.input = in_reach});
  if (!IsLocked(task)) Set(ThingOf(task), {.input = in_reach});
}

// Locks

const HoLock& HoModule::LockBy(const string& opening) const {
  const auto lock = std::ranges::find(about_.locks, opening, &HoLock::opening);
  if (lock == about_.locks.end()) throw std::logic_error(name + " has no lock that opens by " + opening);
  return *lock;
}

bool HoModule::IsOpen(const HoLock& lock) const { return cmn.IsUnmarkedTask(short_name, lock.opening); }

bool HoModule::IsLocked(const string& task) const {
  return std::ranges::any_of(about_.locks, [&](const HoLock& lock) { return lock.task == task && !IsOpen(lock); });
}

void HoModule::PickUp(const string& part) {
  const Object& lying = Get(part);
  lay_at_ = {lying.x, lying.y, lying.z};
  Set(part, {.z = IN_HAND});
  if (Exists(ShadowOf(part))) Set(ShadowOf(part), {.alpha = 0});
}

void HoModule::Drop(const HoLock& lock) {
  if (ld.ApplyCheck(lock.part, lock.place)) {
    Unlock(lock.opening);
    return;
  }
  Set(lock.part, {.x = lay_at_.x, .y = lay_at_.y, .z = lay_at_.z});
  if (Exists(ShadowOf(lock.part))) Set(ShadowOf(lock.part), {.alpha = 1});
}

Script HoModule::Unlock(string opening) {
  const HoLock& lock = LockBy(opening);
  if (IsOpen(lock)) co_return;
  Locked input(ld);
  PutIn(lock);
  ld.SoundSfx(lock.sound);
  co_await Play(lock.clip, opening);

  // In one step, so that no saved game knows only half of it
  cmn.UnmarkTask(short_name, opening);
  Settle(lock);
  if (lock.task.empty() || IsLocked(lock.task)) co_return;
  cmn.UnmarkTask(short_name, lock.task);
  Freed(lock.task);
}

void HoModule::PutIn(const HoLock& lock) const {
  Delete(lock.part);
  Delete(ShadowOf(lock.part));
  for (const string& object : lock.shows) Set(object, {.visible = true});
}

// As it stays, also in a scene that is built anew.
void HoModule::Settle(const HoLock& lock) const {
  PutIn(lock);
  for (const string& object : lock.removes) Delete(object);
  if (lock.rests.empty())
    Pose(lock.clip, lock.opening, 999);
  else
    Pose(lock.clip, lock.rests);
  const bool place_is_wanted = std::ranges::any_of(
      about_.locks, [&](const HoLock& other) { return other.place == lock.place && !IsOpen(other); });
  if (!place_is_wanted) Delete(lock.place);
  if (!IsLocked(lock.task)) Set(ThingOf(lock.task), {.alpha = 1, .visible = true, .input = true});
}
