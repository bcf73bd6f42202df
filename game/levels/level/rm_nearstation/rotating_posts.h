#pragma once
// The lock of the station door: a chip steps from post to post where two of them face each other, and drops out of the
// last one.
#include "game/levels/common/puzzles/room_puzzle.h"

namespace nearstation {

class RotatingPosts : public Puzzle {
 public:
  RotatingPosts(Level& level, Callback won);

  void Load() override;
  Script Reset() override;
  Script Skip() override;

 private:
  Script ClickPost(int post);
  Ending TurnPost(int post, int direction);
  Script MoveChip();  // one step, if its post and the next face each other
  Script DropChip();  // out of the last post, which wins
  void PlaceChip() const;
  Point PlaceOf(int post) const;
  bool ChipIsOut() const;
  void ReadBoard();
  void SaveBoard() const;

  int chip_ = 0;            // the post under it, counted from 0 row by row
  vector<int> directions_;  // of each post
  bool loaded_ = false;
  Callback won_;
};

}  // namespace nearstation
