#pragma once
// One-shot timers with a name. The timer object exists exactly while its time runs: ask for it to know whether it
// does, delete it to cancel what would have followed. Where no name matters, Wait() does.
#include "game/shared/stagehand.h"

class Timers : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Under the name of one that still runs it starts anew. `then` may start the next one under the same name.
  void StartTimer(const string& name, double seconds, Callback then = {});
};
