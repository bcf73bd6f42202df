#pragma once
// One row of the story: what the player does, what it looks like, and what it leaves behind. Only what differs from
// the naming rule is said:
//
//   In("zz_boat");
//   Click("breaksping").Plays("anm_boat_anm", "click").Enables({"gfx_boat_spring_zone"});
//   Use("spring").Plays("anm_boat_anm", "use_spring").Enables({"gfx_boat_suitcasecode_zone"});
//   PickUp("earrings");
//
// From it come the hint record, the live action, and what a loaded game does again. The words stand here in the order
// in which they happen; docs/add-a-room.md has the table.
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/script.h"

// A reaction is no event of its own: it follows one of another module.
enum class EventKind { Open, Get, Use, Click, Dialog, Win, Reaction };

// What a row says, as the frames read it.
struct StoryRow {
  using Action = std::function<void()>;
  using Names = std::vector<std::string>;
  struct Clip {
    std::string object, function;
    int frame = engine::LAST_FRAME;
  };
  struct TooEarly {
    std::string zone, remark, item;  // without an item: a click there
  };

  std::string name;  // "use_spring"
  EventKind kind = EventKind::Click;
  std::string place;  // the close-up or view; "" in the room itself
  std::string trigger, item, fly_from;
  std::optional<std::string> sound;
  bool is_part = false, opens = false, remarks = false;
  std::vector<Clip> plays, leaves, keeps_playing;
  std::function<engine::Script()> script;
  std::function<void(std::string)> live;
  Action hint;
  std::vector<TooEarly> too_early;
  Names removes_first, uncovers, removes, shows, hides, enables, frees, ways, needs, yields;
  std::vector<Action> start, end, unlocks, then;
};

// The words that write a row.
struct StoryEvent : StoryRow {
  // The trigger: another zone, another item than the event's name tells.
  StoryEvent& At(std::string zone);
  StoryEvent& With(std::string other_item);
  StoryEvent& From(std::string object);  // what flies into the inventory
  // The item is gathered in parts, or opens as a view of its own.
  StoryEvent& PartOf(std::string whole);
  StoryEvent& Opens();
  // What the hint button does for it, instead of pointing at the trigger.
  StoryEvent& Hints(Action action);

  // Before its time: what lies in the way answers a click with a remark, and goes with it; another item, dropped on the
  // trigger or on that zone, is told why not.
  StoryEvent& Clears(std::string zone, std::string remark);
  StoryEvent& Refuses(std::string other_item, std::string remark, std::string zone = "");

  // Its beginning. The trigger's zone goes anyway.
  StoryEvent& RemovesFirst(const Names& objects);
  StoryEvent& Uncovers(const Names& objects);  // hidden until now, they are seen as soon as a lid moves
  StoryEvent& Start(Action action);

  // The live action, while the dragged item is hidden and other clicks are kept away: the sound ("" for none), the
  // clips one after the other, then the module's own script. The last pose of each clip's object stays.
  StoryEvent& Sounds(std::string effect);
  StoryEvent& Plays(std::string object, std::string function);
  StoryEvent& Plays(std::function<engine::Script()> own);
  // Instead of all that, a script that takes its own locks and calls Begin, Finish and FollowUp.
  StoryEvent& Live(std::function<void(std::string dragged)> action);

  // How the scene looks afterwards
  StoryEvent& Leaves(std::string object, std::string function, int frame = engine::LAST_FRAME);
  StoryEvent& LeavesPlaying(std::string object, std::string function);
  StoryEvent& Removes(const Names& objects);
  StoryEvent& Shows(const Names& objects);
  StoryEvent& Hides(const Names& objects);  // and takes their input
  StoryEvent& End(Action action);

  // What the player can do next, wherever it is: visible with input, or only with input. A way out lights up.
  StoryEvent& Enables(const Names& objects);
  StoryEvent& Frees(const Names& objects);
  StoryEvent& OpensWay(std::string gate);
  StoryEvent& Unlocks(Action action);
  // ... once these are done too.
  StoryEvent& Needs(const Names& events);

  // After it, in the live game only: what it has freed is taken without a click, the remark "after_<event>", the rest.
  StoryEvent& Yields(std::string get_event);
  StoryEvent& Remarks();
  StoryEvent& Then(Action action);
};
