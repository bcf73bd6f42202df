#pragma once
// The three padlocks of the guard's booth, and seven keys. One key is set before each lock that is still shut; then all
// turn at once, and the wrong ones come back.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace nearmuseum {

class Padlocks : public RoomPuzzle<vector<int>> {  // for each padlock, 1 when it is open
 public:
  Padlocks(Level& level, Callback won);

  Script Reset() override;

 private:
  struct SetKey {
    int key, padlock;  // keys count from 1, padlocks from 0
  };

  void Build() override;
  void Place() override;
  Script StepTowards(vector<int> target) override;
  bool IsPossible(const vector<int>& saved) const override;

  void Hover(int key, bool over) const;
  Script Press(int key);     // sets it before the next padlock
  Script TakeBack(int key);  // a set one
  Script TurnKeys();         // all that are set, at once
  void Open(int padlock) const;
  void Relock(int padlock) const;

  std::optional<int> NextPadlock() const;  // the first that is shut and has no key
  bool IsSet(int key) const;
  bool IsUsedUp(int key) const;  // its padlock is open, or its twin's

  vector<SetKey> attempt_;  // the keys that are set
};

}  // namespace nearmuseum
