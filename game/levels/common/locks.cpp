/*
 * Switches the interface layers that stop input, and keeps count of who holds them. Plain Lock
 * calls and Locked objects share one flag; the objects are counted besides, and the last of them
 * to go frees the flag. Room and custom locks are sets of names, so taking one twice under the
 * same name still needs only one release.
 */
#include "game/levels/common/locks.h"

#include "game/shared/level.h"

namespace {

// Of the developer overlay, when there is one
constexpr const char* LOCK_LAMP = "spr_cheater_current_lock";
constexpr const char* ROOM_LOCK_LAMP = "spr_cheater_current_rmlock";

constexpr double LATE_CLICKS = 0.3;  // seconds

}  // namespace

void Locks::Indicate(const string& lamp, int state) const {
  if (Exists(lamp)) Set(lamp, {.colour = state ? Colour{1, 0, 0} : Colour{0, 1, 0}});
}

bool Locks::Lock(int state) {
  Indicate(LOCK_LAMP, state);
  if (state == 1) {
    interface.LockLayer("", true);
    return !std::exchange(held_, true);
  }
  if (state == 0) {
    interface.LockLayer("", false);
    held_ = false;
    holders_ = 0;
    // Locked objects made before this no longer match, so their destructors cannot free a lock
    // that was taken later.
    ++generation_;
  }
  return true;
}

void Locks::LockRm(int state, const string& owner) {
  Indicate(ROOM_LOCK_LAMP, state);
  if (state) {
    room_.insert(owner);
    interface.LockLayer("room", true);
  } else if (room_.erase(owner) && room_.empty()) {
    interface.LockLayer("room", false);
  }
}

void Locks::LockTask(int state) {
  task_ = state;
  interface.LockLayer("task", task_);
}

void Locks::LockCustom(const string& name, int state) {
  Indicate(ROOM_LOCK_LAMP, state);
  if (state) {
    custom_.insert(name);
    interface.LockLayer("custom_" + name, true);
  } else if (custom_.erase(name)) {
    interface.LockLayer("custom_" + name, false);
  }
}

Script Locks::GoesByItself(string what, double seconds) {
  // Lives in the script's frame, so the layer goes when the wait ends or the script is dropped.
  const LockedCustom lock(*this, "after_" + what);
  co_await Wait(seconds + LATE_CLICKS);
}

vector<string> Locks::HeldLocks() const {
  vector<string> held;
  if (held_) held.push_back("full");
  for (const string& owner : room_) held.push_back("room (" + owner + ")");
  if (task_) held.push_back("task");
  held.insert(held.end(), custom_.begin(), custom_.end());
  return held;
}

Locked::Locked(Locks& locks) : locks_(&locks), first_(locks.Lock(1)) {
  generation_ = locks.generation_;
  // Counted even when Lock(1) was refused: with two objects alive, the end of one takes holders_
  // from 2 to 1 and the lock stays.
  ++locks.holders_;
}

Locked::Locked(Locked&& other) noexcept
    : locks_(std::exchange(other.locks_, nullptr)), generation_(other.generation_), first_(other.first_) {}

Locked::~Locked() {
  if (!locks_ || generation_ != locks_->generation_) return;
  if (--locks_->holders_ == 0) locks_->Lock(0);
}
