/*
 * Runs a hidden-object scene from its description and the saved progress. Init binds clicks, locks
 * and the reward; PreOpen then brings the scene to the saved state and shows the list. A click
 * passes through Clicked to TaskComplete, which reports the find, while Unlock plays a lock's
 * opening, saves it and releases the tasks that no other lock holds. The callbacks keep references
 * into about_, which is const and lives as long as the module.
 */
#include "game/levels/common/frames/ho_module.h"

#include <algorithm>

#include "game/shared/interface/int_taskpanel.h"
#include "game/shared/level.h"

namespace {

string ShadowOf(const string& thing) { return thing + "_sh"; }
bool Frees(const HoLock& lock, const string& task) { return std::ranges::count(lock.frees, task) > 0; }

// With all that the description leaves to the naming rule.
HoScene SpeltOut(HoScene about, const string& scene_name) {
  if (about.ambience.empty()) about.ambience = "aud_" + GetObjectName(about.room) + "_env";
  for (HoTask& task : about.tasks)
    if (task.things.empty()) task.things = {"spr_" + scene_name + "_" + task.name};
  // The name is also the key in the saved state. Two locks at one place without parts would both
  // be called after the place, and LockNamed finds only the first, so such locks need names of
  // their own.
  for (HoLock& lock : about.locks)
    if (lock.name.empty()) lock.name = lock.part.empty() ? lock.place : lock.part;
  return about;
}

}  // namespace

// Members are initialised in the order of the header, so short_name has to be declared before
// state, about_ and event_, which are made from it.
HoModule::HoModule(Level& l, const string& scene_name, HoScene description)
    : SceneModule(l, scene_name),
      short_name(GetObjectName(scene_name)),
      state(l, short_name),
      hand(l),
      about_(SpeltOut(std::move(description), short_name)),
      event_("win_" + short_name) {}

void HoModule::Init() {
  game.relations[name].exitroom = about_.room;
  ld.hint[event_] = {.type = "win", .room = about_.room, .zz = name, .zz_gate = GateBetween(about_.room, name)};
  cmn.AddSubscriber(event_, [this] { GiveReward(); });
  Offer("HoComplete", [this](const string&) { HoComplete(); });
  Offer("CustomHint", [this](const string&) { CustomHint(); });
  if (about_.list == HoList::Pairs) Offer("PairHint", [this](const string&) { interface_impl.PanelHoPairHintShow(); });

  for (const HoTask& task : about_.tasks) {
    // The lock is asked at each click, as it may open long after Init.
    const auto click = [this, &task](const string& thing) {
      if (!IsLocked(task.name)) Clicked(task.name, thing);
    };
    for (const string& thing : task.things) Set(thing, {.input = true, .press = click});
  }
  // Has to follow the loop above, which gives input to all things; Bind takes it back from those
  // behind a lock.
  for (const HoLock& lock : about_.locks) Bind(lock);
}

void HoModule::GiveReward() {
  // A replay has neither the room nor, with it, the gate and the icon.
  if (!Exists(about_.room) || !cmn.IsEventDone(event_)) return;
  const string icon = Reward(), gate = GateBetween(about_.room, name);
  const string from = "spr_" + short_name + "_win";
  if (Exists("inv_complex_" + GetObjectName(icon))) {
    ld.InventoryComplexItemAdd(icon, from);
  } else {
    // The callback runs once the icon has landed. It passes on the win event, by which
    // GatheredItems knows the part; without an item module nothing is told.
    interface.InventoryItemAdd(icon, from, [this] {
      if (Module* items = level.Find("level_inv")) items->Call("PartArrived", event_);
    });
  }
  if (!about_.reward_drags) Set(icon, {.drag = false});
  Delete(gate);
}

// Visits

void HoModule::PreOpen() {
  ld.SoundEnv(about_.ambience);
  // Comes before all that reads progress, because the first visit clears the state and sets the
  // marks that IsOpen looks at.
  if (!cmn.IsEventDone("opn_" + short_name)) BeginSearch();
  cmn.ProcessHoStart(short_name);
  // Locks come before finds: LeaveOpen shows the things of freed tasks and makes them clickable,
  // and the next loop deletes those of tasks that are wholly found. The other way round, it would
  // set objects that are already gone.
  for (const HoLock& lock : about_.locks)
    if (IsOpen(lock)) LeaveOpen(lock);
  for (const HoTask& task : about_.tasks) {
    if (!IsFound(task.name)) continue;
    for (const string& thing : task.things) Delete(thing);
    ClearAway(task);
  }
  ld.SoundHoTheme();
  ShowList();
}

void HoModule::BeginSearch() {
  cmn.InitHo(short_name);
  // Has to precede the loop, since IsLocked reads this state: a lock remembered as open would
  // leave its task unmarked.
  state.Forget();
  for (const HoTask& task : about_.tasks)
    if (task.marked || IsLocked(task.name)) cmn.SetMarkedTask(short_name, task.name);
  cmn.SetEventDone("opn_" + short_name);
}

void HoModule::PreClose() {
  ld.SoundVoiceStop();
  ld.SoundHoTheme(false);
  HideList();
}

void HoModule::Close() {
  auto* list = interface.Added<int_taskpanel>();
  if (!list) return;
  // Gives back the text panel that ShowList hid. The list is shared by the scenes, so it must not
  // keep this one's changes.
  if (Exists("obj_" + short_name + "_taskpanel")) list->look.ShowTextPanel(short_name);
  list->look.ResetTaskVisible();
}

// The list

void HoModule::ShowList() {
  switch (about_.list) {
    case HoList::Words: {
      vector<HoTaskEntry> rows;
      for (const HoTask& task : about_.tasks)
        interface.TaskPanelTaskAdd(rows, task.name, static_cast<int>(task.things.size()),
                                   task.marked || IsLocked(task.name), WaysTo(task));
      interface.TaskPanelShow(std::move(rows), short_name);
      auto* list = interface.Added<int_taskpanel>();
      if (list && Exists("obj_" + short_name + "_taskpanel")) list->look.HideTextPanel(short_name);
      return;
    }
    case HoList::Pictures: {
      vector<HoItemEntry> rows;
      for (const HoTask& task : about_.tasks) {
        vector<string> hint;
        // The pictures take one flat list, so {{"a"}, {"part", "place"}} becomes {"a", "part",
        // "place"}.
        for (const vector<string>& way : WaysTo(task)) hint.insert(hint.end(), way.begin(), way.end());
        interface.ItemPanelItemAdd(rows, task.name, hint, short_name);
      }
      return interface.ItemPanelShow(std::move(rows), short_name);
    }
    case HoList::Pairs:
      interface_impl.PanelHoPairEffect_ResetState(short_name);
      interface_impl.ProcessHoPairStart(short_name);
      return interface_impl.PanelHoPair_Show(short_name);
  }
}

void HoModule::HideList() {
  switch (about_.list) {
    case HoList::Words: return interface.TaskPanelHide();
    case HoList::Pictures: return interface.ItemPanelHide();
    case HoList::Pairs: return interface_impl.PanelHoPair_Hide();
  }
}

void HoModule::ShowTask13() const {
  if (auto* list = interface.Added<int_taskpanel>()) list->look.ShowTask13();
}

// Puts the things first, then the locks, then the extra ways. For "bbb" of the example in the
// header this gives {"spr_attic_bbb"}, then {"spr_attic_bbb_part_1", "gfx_attic_unmark_bbb_zone"}.
// A thing that is itself the place of a lock is offered only through that lock.
HoWays HoModule::WaysTo(const HoTask& task) const {
  HoWays ways;
  for (const string& thing : task.things) {
    const bool is_a_lock = std::ranges::count(about_.locks, thing, &HoLock::place) > 0;
    if (!is_a_lock) ways.push_back({thing});
  }
  for (const HoLock& lock : about_.locks) {
    if (!Frees(lock, task.name) || lock.place.empty()) continue;
    ways.push_back(lock.part.empty() ? vector{lock.place} : vector{lock.part, lock.place});
  }
  ways.insert(ways.end(), task.hint.begin(), task.hint.end());
  return ways;
}

void HoModule::RenewHints() const {
  for (const HoTask& task : about_.tasks) interface.TaskPanelTaskHint(short_name, task.name, WaysTo(task));
}

// Finds

const HoTask& HoModule::TaskNamed(const string& task) const {
  const auto place = std::ranges::find(about_.tasks, task, &HoTask::name);
  if (place == about_.tasks.end()) throw std::logic_error(name + " has no task " + task);
  return *place;
}

void HoModule::TaskComplete(const string& task, const string& object) {
  if (about_.list == HoList::Pictures)
    cmn.HoItemFind(object, task);
  else
    cmn.HoTaskFind(object, task);
  if (Exists(ShadowOf(object))) Delete(ShadowOf(object));
  // Asked after the find is reported, since IsFound counts the record. With two things, the first
  // find removes only its own shadow; the second brings the count to 0 and clears what goes with
  // the task.
  if (IsFound(task)) ClearAway(TaskNamed(task));
  ItemFound(task);
}

void HoModule::ClearAway(const HoTask& task) const {
  for (const string& thing : task.things)
    if (Exists(ShadowOf(thing))) Delete(ShadowOf(thing));
  for (const string& object : task.goes_with) Delete(object);
}

// A list of words opens the box itself, when its last find has sparkled.
void HoModule::HoComplete() {
  if (about_.list == HoList::Pictures) ld.DialogHo_Show();
}

// Without a record everything is left. A find counts by its task or by the task's first thing, but
// once even if both match, and surplus finds cannot push the result below 0. SpeltOut has seen to
// it that front() exists.
int HoModule::LeftToFind(const string& task) const {
  const vector<string>& things = TaskNamed(task).things;
  int left = static_cast<int>(things.size());
  if (const ProgressRecord* record = cmn.Record(event_))
    for (const HoFind& find : record->found)
      if (find.task == task || find.item == things.front()) --left;
  return std::max(left, 0);
}

int HoModule::Finds() const {
  int finds = 0;
  for (const HoTask& task : about_.tasks) finds += static_cast<int>(task.things.size()) - LeftToFind(task.name);
  return finds;
}

void HoModule::SetInReach(const string& task, bool in_reach) const {
  for (const HoLock& lock : about_.locks) {
    if (!Frees(lock, task)) continue;
    for (const string& object : {lock.part, lock.place})
      if (Exists(object)) Set(object, {.input = in_reach});
  }
  // Found things are left alone, and so are locked ones: for a locked task only the part and the
  // place change, and LeaveOpen gives its things their input later.
  const ProgressRecord* record = cmn.Record(event_);
  for (const string& thing : TaskNamed(task).things) {
    const bool found = record && std::ranges::count(record->found, thing, &HoFind::object) > 0;
    if (!found && !IsLocked(task)) Set(thing, {.input = in_reach});
  }
}

// Locks

const HoLock& HoModule::LockNamed(const string& lock) const {
  const auto place = std::ranges::find(about_.locks, lock, &HoLock::name);
  if (place == about_.locks.end()) throw std::logic_error(name + " has no lock " + lock);
  return *place;
}

// The state is needed when a task has two locks: after the first opens, the task is still marked.
// The other test holds because Unlock unmarks a task only when its last lock opens, so one
// unmarked task shows that this lock is open too.
bool HoModule::IsOpen(const HoLock& lock) const {
  return state.Is(lock.name) ||
         std::ranges::any_of(lock.frees, [this](const string& task) { return cmn.IsUnmarkedTask(short_name, task); });
}

bool HoModule::IsLocked(const string& task) const {
  return std::ranges::any_of(about_.locks, [&](const HoLock& lock) { return Frees(lock, task) && !IsOpen(lock); });
}

void HoModule::Bind(const HoLock& lock) {
  for (const string& task : lock.frees)
    for (const string& thing : TaskNamed(task).things)
      if (thing != lock.place) Set(thing, {.visible = lock.in_sight, .input = false});
  for (const auto* objects : {&lock.shows_at_once, &lock.shows})
    for (const string& object : *objects) Set(object, {.visible = false});

  if (!lock.place.empty())
    Set(lock.place, {.enter = ld.PointerBecomes(CURSOR_HAND), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  if (!lock.part.empty()) {
    // Returning true keeps HoHand from carrying the part home, as PutIn deletes it.
    hand.MayCarry(lock.part, {.dropped = [this, &lock] {
                    const bool fits = ld.ApplyCheck(lock.part, lock.place);
                    if (fits) Unlock(lock.name);
                    return fits;
                  }});
  } else if (!lock.place.empty()) {
    Set(lock.place, {.press = [this, &lock] { Unlock(lock.name); }});
  }
}

// Takes the name by value, because the coroutine can outlive the caller's string. A second call
// for an open lock does nothing.
Script HoModule::Unlock(string lock_name) {
  const HoLock& lock = LockNamed(lock_name);
  if (IsOpen(lock)) co_return;
  Locked input(ld);
  PutIn(lock);
  ld.SoundSfx(lock.sound);
  co_await Play(lock.clip, lock.opening);

  // In one step, so that no saved game knows only half of it
  state.Keep(lock.name);
  // Relies on Keep just before: IsLocked would otherwise still count this lock as closed and drop
  // each task. A task with two locks is dropped at the first opening and unmarked at the second.
  vector<string> freed = lock.frees;
  std::erase_if(freed, [this](const string& task) { return IsLocked(task); });
  for (const string& task : freed) cmn.UnmarkTask(short_name, task);
  LeaveOpen(lock);
  // Comes last, so that a scene's Freed finds the things already shown and clickable.
  for (const string& task : freed) Freed(task);
}

// Runs twice in an opening, from Unlock and again from LeaveOpen, so the objects may be gone
// already. If two parts belong at one place, the first leaves the place there for the second.
void HoModule::PutIn(const HoLock& lock) const {
  const bool place_is_wanted = std::ranges::any_of(about_.locks, [&](const HoLock& other) {
    return &other != &lock && other.place == lock.place && !IsOpen(other);
  });
  for (const string& used : {lock.part, ShadowOf(lock.part), place_is_wanted ? "" : lock.place})
    if (Exists(used)) Delete(used);
  for (const string& object : lock.shows_at_once) Set(object, {.alpha = 1, .visible = true});
}

// As it stays, also in a scene that is built anew.
void HoModule::LeaveOpen(const HoLock& lock) const {
  PutIn(lock);
  if (lock.rests.empty())
    Pose(lock.clip, lock.opening, LAST_FRAME);
  else
    Pose(lock.clip, lock.rests);
  for (const string& object : lock.shows) Set(object, {.alpha = 1, .visible = true});
  for (const string& object : lock.removes) Delete(object);
  for (const string& task : lock.frees) {
    // Another lock still holds this task; its own LeaveOpen will show the things.
    if (IsLocked(task)) continue;
    for (const string& thing : TaskNamed(task).things) Set(thing, {.alpha = 1, .visible = true, .input = true});
  }
}
