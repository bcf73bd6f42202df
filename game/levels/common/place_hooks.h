#pragma once
// Code that the library attaches to the steps of a visit, without the scene knowing: a note that closes with its
// close-up, an ambience that falls silent in it.
#include <map>

#include "game/shared/stagehand.h"

class PlaceHooks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Runs the action whenever the place comes to that step of a visit.
  // Steps: "PreOpenBefore", "PreOpenAfter", "OpenBefore" ... "CloseAfter". Places: rooms, close-ups, minigames,
  // hidden-object scenes, item views.
  void ZRMeventAdd(const string& step, const string& place, Callback action);
  // Whoever shows a place runs these around each of its four steps, in the order they were added.
  void ZRMeventRun(const string& step, const string& place);

 private:
  std::map<string, vector<Callback>> hooks_;  // by step and place
};
