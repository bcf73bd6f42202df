/*
 * Finds how far the story has come and marks stretches of it as done without play.
 */
#include "game/shared/cheater/executor.h"

#include "game/shared/level.h"

bool Executor::IsDone(int place) const { return cmn.IsEventDone(Event(place)); }

int Executor::ProgressFind() const {
  for (int place = 0; place < Count(); ++place)
    if (!IsDone(place)) return place;
  // With everything done this is the last place, and -1 for an empty list.
  return Count() - 1;
}

bool Executor::Mark(int first, int last, Marking marking) const {
  bool any = false;
  // Both ends are clamped: with five events, -2 to 9 covers places 0 to 4.
  for (int place = std::max(first, 0); place <= last && place < Count(); ++place) {
    // Skipping these keeps their handlers from being queued again.
    if (IsDone(place)) continue;
    if (marking == WITH_EFFECTS)
      cmn.SetEventDone(Event(place));
    else
      profile.Current().events[Event(place)].done = true;
    cmn.AddSubscribersToQueue(Event(place));
    any = true;
  }
  return any;
}

void Executor::EnterScene(const string& scene_name) const {
  cmn.CloseSubRoom();
  interface.ComplexInvHide();
  cmn.GotoRoom(scene_name);
}
