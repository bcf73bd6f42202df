#include "game/interface/pair_scenes.h"

#include <algorithm>
#include <map>

#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_panelhopair.h"
#include "game/shared/level.h"

namespace {

const vector<string> TASKS{"aaa", "bbb", "ccc", "ddd", "eee", "fff"};
const vector<string> NUMS{"1", "2"};
constexpr double LOOK_AT_BOTH = 0.5;        // seconds, in a scene without clips
constexpr double LOOK_AT_WRONG_PAIR = 1.2;  // before it shuts again

// How the containers of a task sound when they close, by scene.
const std::map<string, std::map<string, std::map<string, string>>> CLOSING_SOUNDS{
    {"collectionho",
     {{"aaa", {{"1", "aud_ho_collection_drawer_center_close"}, {"2", "aud_ho_collection_purse"}}},
      {"bbb", {{"1", "aud_ho_collection_drawer_center_close"}, {"2", "aud_ho_collection_box_ring_close"}}},
      {"ccc", {{"1", "aud_ho_collection_envelope"}, {"2", "aud_ho_collection_drawer_left_close"}}},
      {"ddd", {{"1", "aud_ho_collection_compartment_close"}, {"2", "aud_ho_collection_drawer_up_close"}}},
      {"eee", {{"1", "aud_ho_collection_drawer_up_close"}, {"2", "aud_ho_collection_portrait"}}},
      {"fff", {{"1", "aud_ho_collection_drawer_up_close"}, {"2", "aud_ho_collection_box_pipe_close"}}}}}};

string Container(const string& scene_name, const string& task, const string& num) {
  return "obj_" + scene_name + "_" + task + "_close_" + num;
}
string Thing(const string& scene_name, const string& task, const string& num) {
  return "spr_" + scene_name + "_" + task + "_" + num;
}
string Clip(const string& scene_name, const string& task, const string& num) {
  return "anm_" + scene_name + "_anim_open_" + task + "_" + num;
}
string Opening(const string& task, const string& num) { return "anim_open_" + task + "_" + num; }
string Closing(const string& task, const string& num) { return "anim_close_" + task + "_" + num; }

void HideInventory(class interface& interface, bool fade) {
  interface.WidgetSetVisible(int_inventory::NAME, false, fade);
  interface.WidgetSetInput(int_inventory::NAME, false);
}

}  // namespace

vector<string> PairScenes::FoundIn(const string& scene_name) const {
  vector<string> tasks;
  if (const ProgressRecord* record = cmn.Record("win_" + scene_name))
    for (const HoFind& find : record->found) tasks.push_back(find.task);
  return tasks;
}

void PairScenes::PanelHoPairEffect_ResetState(const string& scene_name) {
  for (const string& task : TASKS) {
    for (const string& num : NUMS) {
      Set(Thing(scene_name, task, num), {.input = false});
      Set(Container(scene_name, task, num), {.input = true});
      Pose(Clip(scene_name, task, num), Opening(task, num));
    }
  }
  for (const string& task : FoundIn(scene_name)) ShowEmpty(scene_name, task);
}

void PairScenes::ShowEmpty(const string& scene_name, const string& task) {
  for (const string& num : NUMS) {
    Delete(Thing(scene_name, task, num));
    Delete(Container(scene_name, task, num));
    Pose(Clip(scene_name, task, num), Closing(task, num));
  }
}

void PairScenes::ProcessHoPairStart(const string& scene_name, bool associations) {
  const auto found = FoundIn(scene_name);
  for (const string& task : found) {
    ShowEmpty(scene_name, task);
    Delete("anm_" + scene_name + "_anim_glow_" + task);
  }
  if (auto* panel = interface.Added<int_panelhopair>())
    panel->look.LoadLights(static_cast<int>(found.size()), associations);
}

void PairScenes::PanelHoPair_Show(const string& scene_name) {
  if (prg.current == "std") interface_impl.StartHoAchievements(scene_name);
  open_.clear();
  HideInventory(interface, true);
  if (auto* panel = interface.Added<int_panelhopair>()) panel->ShowAnim();
}

void PairScenes::PanelHoPair_Hide() {
  interface.WidgetSetVisible(int_inventory::NAME, true, true);
  interface.WidgetSetInput(int_inventory::NAME, true);
  if (auto* panel = interface.Added<int_panelhopair>()) panel->HideAnim();
  if (prg.current == "std") interface_impl.SaveAchievementsTimers();
}

// The lock is held until the pair is decided, so that no third container opens.
Script PairScenes::ItemHoPairOpen(string container, bool associations) {
  const vector<string> parts = StringDivide(container);
  if (parts.size() < 5) co_return;
  const string scene_name = parts[1], task = parts[2], num = parts[4];
  const Locked lock(ld);
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) record->start = true;

  const string thing = Thing(scene_name, task, num);
  Set(container, {.input = false});
  Set(thing, {.input = true});
  open_.push_back({task, num});
  const int holder = static_cast<int>(open_.size());
  const string sparks = "fx_pyrotechnics_items_back_" + std::to_string(holder);
  Set(sparks, {.x = Get(thing).x, .y = Get(thing).y, .visible = true, .active = true});
  Play(sparks);
  if (auto* panel = interface.Added<int_panelhopair>())
    panel->look.SendTask(holder, scene_name, associations ? task + num : task, thing);

  if (!associations)
    co_await Play(Clip(scene_name, task, num), Opening(task, num));
  else if (holder == 2)
    co_await Wait(LOOK_AT_BOTH);
  if (holder == 2) co_await CompareOpened(scene_name, associations);
}

Script PairScenes::CompareOpened(string scene_name, bool associations) {
  const Opened first = open_[0], second = open_[1];
  open_.clear();
  if (first.task == second.task)
    co_await Collect(scene_name, first.task, associations);
  else
    co_await CloseAgain(scene_name, first, second, associations);
}

Script PairScenes::Collect(string scene_name, string task, bool associations) {
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) record->found.push_back({.task = task});
  const int found = static_cast<int>(FoundIn(scene_name).size());
  ld.SoundSfxGame("aud_ho_clk", 0);
  for (const string& num : NUMS) ld.FxAnmObj(Thing(scene_name, task, num));
  if (found == static_cast<int>(TASKS.size())) {
    ld.DialogHo_Show();
    HideInventory(interface, false);  // the box has brought it back, but the pair panel stays until the scene is left
  }
  if (auto* panel = interface.Added<int_panelhopair>()) co_await panel->look.CompliteTask(found, associations);
}

Script PairScenes::CloseAgain(string scene_name, Opened first, Opened second, bool associations) {
  if (!associations) co_await Wait(LOOK_AT_WRONG_PAIR);
  if (auto* panel = interface.Added<int_panelhopair>()) panel->look.ClearTask();
  for (const Opened& one : {first, second}) {
    Set(Container(scene_name, one.task, one.num), {.input = true});
    Set(Thing(scene_name, one.task, one.num), {.input = false});
    if (auto sounds = CLOSING_SOUNDS.find(scene_name); sounds != CLOSING_SOUNDS.end())
      ld.SoundSfx(sounds->second.at(one.task).at(one.num));
  }
  if (associations) co_return;
  Play(Clip(scene_name, first.task, first.num), Closing(first.task, first.num));
  co_await Play(Clip(scene_name, second.task, second.num), Closing(second.task, second.num));
}

void PairScenes::PanelHoPairHintShow() {
  const string scene_name = GetObjectName(cmn.GetShownRoom());
  vector<string> containers;
  if (open_.size() == 1) {
    containers = {Container(scene_name, open_[0].task, open_[0].num == "1" ? "2" : "1")};
  } else {
    const auto found = FoundIn(scene_name);
    vector<string> left;
    std::copy_if(TASKS.begin(), TASKS.end(), std::back_inserter(left),
                 [&](const string& task) { return std::find(found.begin(), found.end(), task) == found.end(); });
    if (left.empty()) return;
    const string task = left[engine.random.Whole(0, static_cast<int>(left.size()) - 1)];
    for (const string& num : NUMS) containers.push_back(Container(scene_name, task, num));
  }

  vector<HoHintTarget> targets;
  for (const string& container : containers) {
    const Point at = scene.OnScreen(container);
    targets.push_back({container, at.x, at.y});
  }
  interface.HoHintShow(targets);
}
