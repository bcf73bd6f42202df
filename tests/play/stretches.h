#pragma once
// The stories cut into stretches, each from the first visit of a room to that of the next. A test of `Stretches` runs
// for each of them: a new room is covered without a new test, and the cost grows with the story's length, no faster.
#include "game/levels/stories.h"
#include "tests/play/follower.h"

struct Stretch {
  const Chapter* chapter;
  string first, last;  // events
};
void PrintTo(const Stretch& stretch, std::ostream* out);

class Stretches : public testing::TestWithParam<Stretch> {};
class WholeStory : public testing::TestWithParam<const Chapter*> {};

// For a failure's message: the first event that is not done, and where the player is.
string StuckAt(Player& player);
