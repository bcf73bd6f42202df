#pragma once
// The stack of modal windows. Each flies in over the ones before, on a darkened back; only the top one takes input.
#include "game/shared/interface/widget.h"

class int_window : public Widget {
 public:
  static constexpr const char* NAME = "int_window";
  explicit int_window(Level& level);

  // `on_open` fills the window in, each time it is asked for, also when it is open already. A window flies in from
  // `from` and goes back there.
  void Show(const string& window, const Callback& on_open, Point from, Point to);
  void Hide(const string& window);
  bool IsOpen(const string& window) const;
  string Top() const { return open_.empty() ? "" : open_.back(); }

 private:
  void Cover(const string& window);
  void Uncover(const string& window);
  Script FlyIn(string window, Point to);
  Script FlyOut(string window);
  Script BrightenBack();

  vector<string> open_;  // the last one on top
  std::map<string, Point> starts_;
};
