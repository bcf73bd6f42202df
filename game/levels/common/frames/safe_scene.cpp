#include "game/levels/common/frames/safe_scene.h"

#include <algorithm>
#include <array>

#include "game/shared/interface/int_taskpanel.h"
#include "game/shared/level.h"

namespace {

// A group, its slot, its board, its part and its safe have one number.
constexpr std::array NUMBERS{1, 2, 3, 4};
const std::array<std::array<string, 3>, 4> GROUP{
    {{"aaa", "bbb", "ccc"}, {"ddd", "eee", "fff"}, {"ggg", "hhh", "iii"}, {"jjj", "kkk", "lll"}}};
constexpr const char* LAST_THING = "mmm";

constexpr double ITEM_SINKS = 0.4, SLIDE = 0.4, WORD_FADES = 0.8, LAST_WORD_COMES = 0.4;  // seconds
constexpr double ITEM_HOVERS = 1.25;                                                      // scale
constexpr double RAISED = 10;                                                             // layers
constexpr double FIRST_WORD_Y = -13, WORD_STEP = 23, WORD_MARGIN = 30, SMALLEST_FONT = 8;
constexpr int WRONG_SOUNDS = 3;

const std::array<string, 3>& TasksOf(int group) { return GROUP[group - 1]; }
int GroupOf(const string& task) {  // 0: it is in none
  for (const int group : NUMBERS)
    if (std::ranges::count(TasksOf(group), task)) return group;
  return 0;
}
string LockTask(int item) { return "item_lock_" + std::to_string(item); }
string PartTask(int part) { return "part" + std::to_string(part); }
string SlotKey(int slot) { return "lock_" + std::to_string(slot); }

HoScene WithTasks(HoScene about, const string& scene_name) {
  const string picture = "spr_" + scene_name + "_";
  for (const int item : NUMBERS)
    about.tasks.push_back({.name = LockTask(item), .goes_with = {picture + LockTask(item) + "_shadow"}});
  for (const HoTask& task : TwelveTasks())
    about.tasks.push_back({.name = task.name, .goes_with = {picture + task.name + "_shadow"}});
  about.tasks.push_back({LAST_THING});
  for (const int part : NUMBERS)
    about.tasks.push_back(
        {.name = PartTask(part), .things = {picture + "taskpanel_item_" + std::to_string(part)}, .marked = true});
  return about;
}

}  // namespace

SafeScene::SafeScene(Level& l, const string& scene_name, const HoScene& description, Safes safes)
    : HoModule(l, scene_name, WithTasks(description, GetObjectName(scene_name))),
      safes_(std::move(safes)),
      locks_(description.locks) {}

void SafeScene::Init() {
  HoModule::Init();
  for (const int n : NUMBERS) {
    hand.MayCarry(ThingOf(LockTask(n)), {.dropped = [this, n] { return UseLockItem(n); },
                                         .shadow = ThingOf(LockTask(n)) + "_shadow",
                                         .sound = "aud_get_inv"});
    hand.MayCarry(ThingOf(PartTask(n)), {.dropped = [this, n] { return UsePart(n); }, .sound = "aud_get_inv"});
    OfferPart(n, false);
    Set(Named("obj", "item", n, "_hint"), {.press = [this] { TryDoor(); }});
  }
  for (const string& task : safes_.second_zones)
    Set(Named("obj", task), {.input = true, .press = [this, task] { Clicked(task, ThingOf(task)); }});
  Set(Named("obj", "item_root"), {.input = true, .press = [this] { TryDoor(); }});
  Set(ThingOf(LAST_THING), {.alpha = 0, .input = false});
}

void SafeScene::PreOpen() {
  HoModule::PreOpen();
  MatchSlotsToFinds();
  RenewHints();
  for (const int n : NUMBERS) {
    if (ItemIn(n) != 0) Delete(Named("spr", "taskpanel_lock", n));
    OpenGroup(n, ItemIn(n) != 0);
    const bool placed = IsFound(PartTask(n));
    Pose(Named("anm", "item", n, "_safe"), safes_.safe_clip + std::to_string(n), placed ? LAST_FRAME : 0);
    if (IsComplete(n)) Delete(Named("spr", "taskpanel_part", n));
    if (placed)
      Delete(Named("obj", "taskpanel_item", n));
    else
      OfferPart(n, IsComplete(n));
    for (const string& task : TasksOf(n))
      if (IsFound(task)) Delete(Named("txt", "taskpanel_" + task));
  }
  SetTexts();
  ShowRule();
  if (PartsPlaced() < std::ssize(NUMBERS)) return;
  Pose(Named("anm", "door_open"), safes_.door_clip, LAST_FRAME);
  ShowLastThing();
  Set(Named("txt", "taskpanel_mmm"), {.alpha = 1});
}

// Until a lock is open, the board names nothing to look for.
void SafeScene::Open() {
  HoModule::Open();
  if (std::ranges::none_of(NUMBERS, [this](int slot) { return ItemIn(slot) != 0; })) ld.ShowBbt(Rule());
}

// What is to be done with the lock items, or once they are used up, with the parts
string SafeScene::Rule() const {
  const bool all_open = std::ranges::all_of(NUMBERS, [this](int slot) { return ItemIn(slot) != 0; });
  return short_name + (all_open ? "_lasttask" : "_maintask");
}

void SafeScene::ShowRule() const { Set(Named("txt", "rule"), {.text = "bbt_" + Rule()}); }

// Locks

int SafeScene::ItemIn(int slot) const { return state.Number(SlotKey(slot), std::ssize(NUMBERS)); }

// A damaged profile must leave as many slots free as there are lock items in the scene.
void SafeScene::MatchSlotsToFinds() const {
  vector<int> used;
  std::ranges::copy_if(NUMBERS, std::back_inserter(used), [this](int item) { return IsFound(LockTask(item)); });
  if (std::ranges::count_if(NUMBERS, [this](int slot) { return ItemIn(slot) != 0; }) == std::ssize(used)) return;
  used.resize(NUMBERS.size());
  for (const int slot : NUMBERS) state.Keep(SlotKey(slot), used[slot - 1]);
}

bool SafeScene::UseLockItem(int item) {
  for (const int slot : NUMBERS) {
    if (ItemIn(slot) != 0 || !scene.Overlap(ThingOf(LockTask(item)), Named("spr", "taskpanel_lock", slot, "_item")))
      continue;
    OpenSlot(slot, item);
    return true;
  }
  ld.ShowBbt(Rule());  // a mere click ends here too, and the player must learn to drag
  return false;
}

Script SafeScene::OpenSlot(int slot, int item) {
  const string lock = Named("spr", "taskpanel_lock", slot), inserted = lock + "_item";
  Locked input(ld);

  // Sinks in
  ld.SoundSfx(safes_.item_goes_in);
  const double layer = Get(inserted).z;
  Set(inserted, {.z = layer + RAISED, .picture = Get(ThingOf(LockTask(item))).picture});
  Delete(ThingOf(LockTask(item)));
  Animate(inserted, Track::Alpha, {{0}, {ITEM_SINKS, STRAIGHT, 1}});
  co_await Animate(inserted, Track::Scale, {{0, STRAIGHT, ITEM_HOVERS, ITEM_HOVERS}, {ITEM_SINKS, STRAIGHT, 1, 1}});

  // Slides away
  ld.SoundSfx(safes_.lock_opens);
  Set(inserted, {.z = layer});
  co_await Move(lock, {Get(lock).x, Get(lock).y + Get(lock).height}, SLIDE, SPEEDING_UP);

  state.Keep(SlotKey(slot), item);
  TaskComplete(LockTask(item), Named("spr", "item", item, "_hint"));
  RenewHints();
  Delete(lock);
  OpenGroup(slot, true);
  ShowRule();
}

// What frees a locked thing appears with its group.
void SafeScene::OpenGroup(int group, bool open) const {
  for (const string& task : TasksOf(group)) {
    SetInReach(task, open);
    for (const HoLock& lock : locks_) {
      if (lock.frees.front() != task) continue;
      for (const string& object : {lock.place, lock.part, lock.part + "_sh"})
        if (Exists(object)) Set(object, {.visible = open, .active = open});
    }
  }
}

HoWays SafeScene::WaysTo(const HoTask& task) const {
  const auto free_slot = std::ranges::find(NUMBERS, 0, [this](int slot) { return ItemIn(slot); });
  for (const int n : NUMBERS) {
    if (task.name == PartTask(n)) return {{task.things.front(), Named("obj", "item", n, "_hint")}};
    if (task.name == LockTask(n))
      return {{task.things.front(), Named("spr", "taskpanel_lock", free_slot == NUMBERS.end() ? n : *free_slot)}};
  }
  return HoModule::WaysTo(task);
}

// Groups

bool SafeScene::IsComplete(int group) const {
  return std::ranges::all_of(TasksOf(group), [this](const string& task) { return IsFound(task); });
}

// Lock items and parts are dragged, not clicked.
void SafeScene::Clicked(const string& task, const string& thing) {
  if (task == LAST_THING) return TaskComplete(task, thing);
  const int group = GroupOf(task);
  if (group == 0) return;
  TaskComplete(task, thing);
  Animate(Named("txt", "taskpanel_" + task), Track::Alpha, {{0, SOFT, 1}, {WORD_FADES, SOFT, 0}});
  if (IsComplete(group)) UncoverPart(group);
}

void SafeScene::Freed(const string& /*task*/) { SetTexts(); }

void SafeScene::SetTexts() const {
  for (const int group : NUMBERS) {
    for (int row = 0; const string& task : TasksOf(group)) {
      const string word = Named("txt", "taskpanel_" + task);
      const double y = FIRST_WORD_Y + WORD_STEP * row++;
      if (!Exists(word)) continue;
      SetText(task, y);
      const double room = Get(Named("spr", "taskpanel_part", group)).width - WORD_MARGIN;
      while (engine.texts.Measure(Get(word).text).width > room && Get(word).text.size > SMALLEST_FONT)
        Set(word, {.font_size = Get(word).text.size - 1});
    }
  }
  SetText(LAST_THING, 0);
}

// Written like the rows that the board stands in for.
void SafeScene::SetText(const string& task, double y) const {
  const engine::TextLook row = Get("txt_int_taskpanel_task_1").text;
  Set(Named("txt", "taskpanel_" + task),
      {.x = 0,
       .y = y,
       .colour = IsLocked(task) ? int_taskpanel_impl::GetTaskMarkedColors() : int_taskpanel_impl::GetTaskColors(),
       .text = Named("tsk", task),
       .font = row.font,
       .font_size = row.size,
       .outline = row.outline,
       .outline_colour = row.outline_colour});
}

// Parts

Script SafeScene::UncoverPart(int group) {
  const string board = Named("spr", "taskpanel_part", group);
  co_await Move(board, {Get(board).x, Get(board).y + Get(board).height}, SLIDE, SPEEDING_UP);
  OfferPart(group, true);
}

void SafeScene::OfferPart(int part, bool offered) const {
  for (const string& object : {ThingOf(PartTask(part)), Named("obj", "item", part, "_hint")})
    Set(object, {.input = offered});
}

int SafeScene::PartsPlaced() const {
  return static_cast<int>(std::ranges::count_if(NUMBERS, [this](int part) { return IsFound(PartTask(part)); }));
}

bool SafeScene::UsePart(int part) {
  const bool fits = scene.Overlap(ThingOf(PartTask(part)), Named("obj", "item_root"));
  if (fits)
    FillSafe(part);
  else
    ld.SoundSfx("aud_wrongapply" + std::to_string(engine.random.Whole(1, WRONG_SOUNDS)));
  return fits;
}

Script SafeScene::FillSafe(int part) {
  const string safe = Named("anm", "item", part, "_safe"), sparkle = Named("spr", "item", part, "_hint");
  Locked input(ld);
  OfferPart(part, false);
  Delete(ThingOf(PartTask(part)));
  ld.SoundSfx(safes_.part_goes_in);
  const double layer = Get(safe).z;
  Set(safe, {.z = layer + RAISED});
  co_await Play(safe, safes_.safe_clip + std::to_string(part));
  Set(safe, {.z = layer});

  if (PartsPlaced() + 1 == std::ssize(NUMBERS)) {
    const string door = Named("anm", "door_open");
    ld.SoundSfx(safes_.door_opens);
    ShowLastThing();
    Animate(Named("txt", "taskpanel_mmm"), Track::Alpha, {{0}, {LAST_WORD_COMES, STRAIGHT, 1}});
    co_await Play(door, safes_.door_clip);
    Pose(door, safes_.door_clip, LAST_FRAME);
  }
  Set(sparkle, {.visible = true, .active = true});  // it may have served a lock item before
  TaskComplete(PartTask(part), sparkle);
}

// The door

void SafeScene::ShowLastThing() const {
  Delete(Named("spr", "item_safe_tr"));
  for (const int n : NUMBERS) Delete(Named("anm", "item", n, "_safe"));
  Set(ThingOf(LAST_THING), {.alpha = 1, .input = true});
  Set(Named("obj", "item_root"), {.input = false});
  for (const char* kind : {"spr", "txt"}) Set(Named(kind, "rule"), {.visible = false});  // it is fulfilled
}

Script SafeScene::TryDoor() {
  ld.ShowBbt(Rule());
  if (PartsPlaced() > 0) co_return;
  const string overlay = Named("spr", "item_safe_tr");
  Locked input(ld);
  if (safes_.rattle_hides_overlay) Set(overlay, {.alpha = 0});
  ld.SoundSfx(safes_.door_rattles);
  co_await Play(Named("anm", "door_open"), safes_.rattle_clip);
  Set(overlay, {.alpha = 1});
}
