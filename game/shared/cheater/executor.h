#pragma once
// Moves the story on without playing it, for the overlay and the touch panels. Events are told by their place in the
// chapter's list, from 0.
#include "game/shared/stagehand.h"

class Executor : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // WITH_EFFECTS: tasks, music and plus marks follow, as in play.
  enum Marking { WITH_EFFECTS, DONE_ONLY };

  int Count() const { return static_cast<int>(game.progress_names.size()); }
  const string& Event(int place) const { return game.progress_names[place]; }
  bool IsDone(int place) const;
  int ProgressFind() const;  // the first event that is not done, else the last one

  // Marks those that are not done and queues their handlers; none runs yet. False: there was none.
  bool Mark(int first, int last, Marking marking) const;

  void EnterScene(const string& scene_name) const;  // from wherever the player looks
};
