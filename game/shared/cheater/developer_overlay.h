#pragma once
// What the core and the library ask of the developer overlay, in a run that has one: level.Find<DeveloperOverlay>().
#include "game/shared/module.h"

class DeveloperOverlay : public Module {
 public:
  static constexpr const char* NAME = "cheater";
  explicit DeveloperOverlay(Level& for_level) : Module(for_level, NAME) {}

  virtual bool IsLdCheater() const = 0;                // in its mode for level designers
  virtual bool TakesAllKeys() const { return false; }  // somebody writes a note, or into the console

  // Its executor does story events without the player: nothing flies and no task is announced meanwhile.
  bool is_progress_executing_now = false;
  virtual void Step() = 0;                                   // executes the next event
  virtual void AddInGameDoneOrder(const string& event) = 0;  // it was just done: undoing begins with it

  // A remark "need_<x>" names the event "use_<x>". While the flag is set that event goes to the fast executor.
  bool InsertFastExecuter = false;
  virtual void InsertFastExecuterFunc(const string& event) = 0;
  virtual void BbtPrg(const string& event) = 0;  // shows where a remark has just asked for an item
};

// The code of the developer key that a message tells; 0 outside developer mode, and while the overlay takes all keys.
int DeveloperKeyOf(const Level& level, const engine::Parameters& message);
