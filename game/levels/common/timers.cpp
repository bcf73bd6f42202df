/*
 * Runs a callback after a named timer, deleting the timer object first so that a new one of that
 * name made by the callback survives.
 */
#include "game/levels/common/timers.h"

void Timers::StartTimer(const string& name, double seconds, Callback then) {
  Create(name, Kind::Timer);
  Attach(name, "cmn_timers");
  scene.StartTimer(name, seconds).Then([this, name, then = std::move(then)] {
    Delete(name);
    if (then) then();
  });
}
