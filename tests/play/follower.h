#pragma once
// A player who knows nothing of the story and does what the hint shows.
#include "tests/play/player.h"

class Follower : public Player {
 public:
  // One step: reads what is said, asks for a hint and does it; puzzles that cannot be hinted at are skipped.
  void TakeHint();

  bool ClickAwayTalk();  // false: there is none

 private:
  vector<string> AskForHint();  // the one thing to click, or what to drag and where
  void ClickAt(Point point);
};
