#pragma once
// A player who knows nothing of the story and does what the hint shows.
#include "tests/play/player.h"

class Follower : public Player {
 public:
  // One step: reads what is said, asks for a hint and does it; puzzles that cannot be hinted at are skipped.
  void TakeHint();
  // Until the event is done; false when the hints do not lead there.
  bool FollowHintsTo(const string& event);
  // Films, conversations, remarks and tasks, until the scene is free.
  void ClickAwayTalks();

  bool ClickAwayTalk();  // false: there is none

 private:
  std::ptrdiff_t StepsDone() const;
  bool RefusalStands();
  vector<string> AskForHint();  // the one thing to click, or what to drag and where
  void ClickAt(Point point);
};
