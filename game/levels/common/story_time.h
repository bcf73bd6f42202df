#pragma once
// A stretch of the story: from when all of one list of events are done until all of another are.
#include <string>
#include <vector>

struct StoryTime {
  std::vector<std::string> since, until;  // empty: from the beginning, for ever
};
