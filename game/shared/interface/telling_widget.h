#pragma once
// A remark or a task stands until the player does something else, however long that takes: until the next press or
// drop, a step of the story, or another view. What one action says itself is still read while it changes the view.
#include "game/shared/interface/widget.h"

class TellingWidget : public Widget {
 public:
  TellingWidget(Level& level, const string& module);

  virtual void Hide() = 0;
  void PlayerTouches();  // presses or drops something
  void PlayerMovesOn();
  bool IsUnread() const;  // it has hardly been told yet

 protected:
  void BeginsToTell();
  void StopsTelling() { told_at_.reset(); }

 private:
  std::optional<double> told_at_;
  bool outlasted_touch_ = false;  // what comes next is no longer its own action
};
