#pragma once
// One row of the story: what the player does, what it looks like, and what it leaves behind. Only what differs from
// the naming rule is said:
//
//   In("zz_boat");
//   Click("breaksping").Plays("anm_boat_anm", "click").Enables({"gfx_boat_spring_zone"});
//   Use("spring").Plays("anm_boat_anm", "use_spring").Enables({"gfx_boat_suitcasecode_zone"});
//   PickUp("earrings");
//
// From it come the hint record, the live action, and what a loaded game does again.
#include <functional>
#include <string>
#include <vector>

#include "engine/script.h"

struct StoryEvent {
  using Action = std::function<void()>;
  using Names = std::vector<std::string>;
  struct Clip {
    std::string object, function;
    int frame = 999;
  };

  // The trigger: another zone, another item than the event's name tells.
  StoryEvent& At(std::string where) { return trigger = std::move(where), *this; }
  StoryEvent& With(std::string other) { return item = std::move(other), *this; }
  StoryEvent& From(std::string object) { return fly_from = std::move(object), *this; }
  // The item is gathered in parts, or opens as a view of its own.
  StoryEvent& PartOf(std::string whole) { return item = std::move(whole), is_part = true, *this; }
  StoryEvent& Opens() { return opens = true, *this; }

  // The live action. Clips follow each other; the last pose of each object stays.
  StoryEvent& Plays(std::string object, std::string function) {
    return plays.push_back({std::move(object), std::move(function)}), *this;
  }
  // More than clips: a script of the module's own, while the frame hides the dragged item and keeps other clicks away.
  StoryEvent& Plays(std::function<engine::Script()> own) { return script = std::move(own), *this; }
  StoryEvent& Sounds(std::string effect) { return sound = std::move(effect), *this; }
  // Instead of all that, a script that takes its own locks and stands between Begin and Finish.
  StoryEvent& Live(std::function<void(std::string dragged)> action) { return live = std::move(action), *this; }
  // What the hint button does for it, instead of pointing at the trigger.
  StoryEvent& Hints(Action action) { return hint = std::move(action), *this; }
  // After it, in the live game only.
  StoryEvent& Then(Action action) { return then.push_back(std::move(action)), *this; }

  // What it takes away at its start: the trigger's zone goes anyway.
  StoryEvent& RemovesFirst(Names objects) {
    return removes_first.insert(removes_first.end(), objects.begin(), objects.end()), *this;
  }
  StoryEvent& Start(Action action) { return start.push_back(std::move(action)), *this; }

  // How the scene looks afterwards
  StoryEvent& Leaves(std::string object, std::string function, int frame = 999) {
    return leaves.push_back({std::move(object), std::move(function), frame}), *this;
  }
  StoryEvent& Removes(Names objects) { return removes.insert(removes.end(), objects.begin(), objects.end()), *this; }
  StoryEvent& Shows(Names objects) { return shows.insert(shows.end(), objects.begin(), objects.end()), *this; }
  StoryEvent& End(Action action) { return end.push_back(std::move(action)), *this; }

  // What the player can do next, wherever it is: seen and in reach, or only in reach of the hand. A way out lights up.
  StoryEvent& Enables(Names objects) { return enables.insert(enables.end(), objects.begin(), objects.end()), *this; }
  StoryEvent& Frees(Names objects) { return frees.insert(frees.end(), objects.begin(), objects.end()), *this; }
  StoryEvent& OpensWay(std::string gate) { return ways.push_back(std::move(gate)), *this; }
  StoryEvent& Unlocks(Action action) { return unlocks.push_back(std::move(action)), *this; }
  // ... once these are done too.
  StoryEvent& Needs(Names events) { return needs.insert(needs.end(), events.begin(), events.end()), *this; }

  std::string name;   // "use_spring"
  std::string kind;   // "get", "use", "clk", "win", "dlg", "opn"
  std::string place;  // the close-up or view; "" in the room itself
  std::string trigger, item, fly_from, sound;
  bool is_part = false, opens = false;
  std::vector<Clip> plays, leaves;
  std::function<engine::Script()> script;
  std::function<void(std::string)> live;
  Action hint;
  Names removes_first, removes, shows, enables, frees, ways, needs;
  std::vector<Action> then, start, end, unlocks;
};
