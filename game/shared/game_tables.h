#pragma once
// What a chapter tells of itself before it loads, and what its modules add.
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

// How the player does one story event; read by the hint, by dropped items and by the plus marks.
struct HintRecord {
  std::string type;       // "get", "use", "click" or "win"
  std::string room;       // the module that owns the event
  std::string zz;         // the place inside the room: a close-up, a minigame, an item's view; "" in the room itself
  std::string zz_gate;    // what opens that place
  std::string get_obj;    // what is clicked or taken
  std::string use_place;  // where the item goes, or where a puzzle is played
  std::string inv_obj;    // the item that is used
  std::function<void()> customhint;  // a hint of the event's own

  const std::string& Place() const { return zz.empty() ? room : zz; }
};

struct Relations {
  std::string exitroom;  // where a finished hidden-object scene leads
};

// A milestone is reached with its event; a pair is current from the first event to the second.
struct Milestone {
  std::string start, end;
};

struct GameTables {
  std::vector<std::string> room_names;      // scene modules, in story order
  std::vector<std::string> progress_names;  // every story event, in replay order
  std::map<std::string, Relations> relations;
  std::vector<Milestone> level_tasks;
  std::set<std::string> held_back;  // objects that take no input until a story event frees them
};
