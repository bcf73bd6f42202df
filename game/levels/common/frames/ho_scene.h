#pragma once
// What a hidden-object scene tells its frame (ho_module.h).
#include <string>
#include <vector>

// What the hint may light for a task, the best first: one object to click, or one to drag and where to.
using HoWays = std::vector<std::vector<std::string>>;

enum class HoList {
  Words,     // "tsk_<scene>_<task>"; an "obj_<scene>_taskpanel" of the scene stands in for the rows
  Pictures,  // "itm_<scene>_<task>", under "obj_<scene>_items"
  Pairs,     // has no tasks here: game/interface/pair_scenes.h
};

// A row of the list.
struct HoTask {
  std::string name;                    // "aaa"
  std::vector<std::string> things;     // what is clicked, each a find; none: "spr_<scene>_<task>"
  std::vector<std::string> goes_with;  // gone once the task is found, as a thing's shadow "<thing>_sh" is
  HoWays hint;                         // further ways, when neither a thing nor a lock of it can be clicked
  bool marked = false;                 // on the list, although no lock holds it
};

// Keeps things out of reach until a place is clicked, or a part is dropped there. The last lock of a task frees it.
struct HoLock {
  std::string name;                // in the profile and for Unlock; "": its part, else its place
  std::vector<std::string> frees;  // tasks
  std::string part, place;         // neither: the scene's code opens it
  std::string clip, opening, sound;
  std::string rests;                        // what the clip shows then; "": the last frame of the opening
  std::vector<std::string> shows_at_once;   // hidden until it begins to open
  std::vector<std::string> shows, removes;  // when it is open
  bool in_sight = false;                    // its things are seen while they are locked
};

struct HoScene {
  std::string room;          // holds the gate "gho_<room>_<scene>"; the way back leads there
  std::string reward;        // an item, or a part of a gathered one
  bool reward_drags = true;  // out of the inventory
  std::string ambience;      // "": that of the room
  HoList list = HoList::Words;
  std::vector<HoTask> tasks;
  std::vector<HoLock> locks;
};

// "aaa" to "lll", each with its one thing.
std::vector<HoTask> TwelveTasks();

// The usual locks of a task, which play on "anm_<scene>_unmark_<task>": a click on "gfx_<scene>_unmark_<task>_zone",
// and "spr_<scene>_<task>_part_1" dropped there. `lock` says the rest.
HoLock ClickLock(const std::string& scene_name, const std::string& task, HoLock lock);
HoLock DropLock(const std::string& scene_name, const std::string& task, HoLock lock);
