#pragma once
// Moves and turns the tutorial and its arrows by keys, to find the numbers for their places.
#include "game/shared/stagehand.h"

class Nudger : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void HotKey(int key);  // of its own keys: Z, X, Shift and the keypad

 private:
  void SelectNext();
  void Tell(const string& sign) const;

  std::optional<std::size_t> selected_;
  bool big_steps_ = false;
};
