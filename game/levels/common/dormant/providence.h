#pragma once
// A mode of a room: its gates and drop zones make room for things that only show then. Its button is on no heads-up
// display of this game, and no room has such things.
#include "game/levels/common/story_time.h"

class Providence : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void StartProvidence();
  void StopProvidence();
  bool start_providence = false;

 private:
  void Switch(bool on);
  void OfferTutorial(const string& page, const StoryTime& when = {}) const;
};
