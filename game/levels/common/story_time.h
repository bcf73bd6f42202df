#pragma once
// A stretch of the story: it begins when all of one list of events are done and is over when all of another are.
#include "game/shared/stagehand.h"

struct StoryTime {
  vector<string> since, until;  // empty: from the beginning, for ever
};

class StoryClock : public Stagehand {
 public:
  using Stagehand::Stagehand;
  bool IsNow(const StoryTime& time) const;
  bool IsOver(const StoryTime& time) const;
};
