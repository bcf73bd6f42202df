#pragma once
// Input locks: layers over everything that keep the player's clicks away while something happens.
//
// The full lock is one flag, not a count: a second Lock(1) is refused, one Lock(0) frees it whoever took it.
// The room lock has a holder per owner and is on while any holds it.
#include <set>

#include "game/shared/stagehand.h"

class Locks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  bool Lock(int state);  // 1 takes it, false when it was held; 0 frees it
  bool LockStateNow() const { return held_; }
  void LockRm(int state, const string& owner = "room");  // the room lock
  void LockTask(int state);                              // one flag, on a layer of its own
  void LockCustom(const string& name, int state);        // a layer for each name
  bool IsAnyCustomNow() const { return !custom_.empty(); }

  // What goes by itself takes the clicks along that were meant for it: no press counts until it has gone, nor for a
  // moment after.
  Script GoesByItself(string what, double seconds);

  // Every lock that is held now, for those who watch the game from outside.
  vector<string> HeldLocks() const;

 private:
  friend class Locked;
  void Indicate(const string& lamp, int state) const;

  bool held_ = false;
  int generation_ = 0;  // a plain Lock(0) voids the objects still living
  int holders_ = 0;
  std::set<string> room_, custom_;
  bool task_ = false;
};

// The full lock as an object: freed when the script that holds it ends or is dropped. The layer stays while one
// of them lives, so a script can hand over to the next without a gap.
class Locked {
 public:
  explicit Locked(Locks& locks);
  Locked(Locked&& other) noexcept;
  Locked& operator=(Locked&&) = delete;
  ~Locked();

  // False when somebody held the lock already: a puzzle then drops the second click.
  bool First() const { return first_; }

 private:
  Locks* locks_;
  int generation_;
  bool first_;
};

// A named layer, held the same way.
class LockedCustom {
 public:
  LockedCustom(Locks& locks, string name) : locks_(&locks), name_(std::move(name)) { locks_->LockCustom(name_, 1); }
  LockedCustom(LockedCustom&& other) noexcept
      : locks_(std::exchange(other.locks_, nullptr)), name_(std::move(other.name_)) {}
  LockedCustom& operator=(LockedCustom&&) = delete;
  ~LockedCustom() {
    if (locks_) locks_->LockCustom(name_, 0);
  }

 private:
  Locks* locks_;
  string name_;
};
