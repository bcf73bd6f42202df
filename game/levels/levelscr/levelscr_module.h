#pragma once
// The start of the secret room: a chapter of one screen, from which the stories' games are played again.
#include "game/shared/chapter.h"

const Chapter& SecretRoomChapter();

// As a chapter's record names the scenes of another: "level/mg_riddle". In the order of the screen's lists.
const vector<string>& ReplayedMinigames();
const vector<string>& ReplayedSearches();

class levelscr_module : public ChapterModule {
 public:
  explicit levelscr_module(Level& level) : ChapterModule(level, SecretRoomChapter()) {}
  // It always opens on its screen, and no jump key marks anything done in it.
  void Start(const string&) override { ChapterModule::Start(""); }
};
