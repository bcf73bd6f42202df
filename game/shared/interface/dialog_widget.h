#pragma once
// A window over the scene that shows one thing at a time. What is asked for while it closes opens when it has closed;
// of several requests the last one counts, and a Hide is one.
#include "game/shared/interface/widget.h"

class DialogWidget : public Widget {
 public:
  using Widget::Widget;
  void Hide();

 protected:
  bool TakesInput() const override { return GetState() != HIDDEN; }

  // True while the window is on its way out: `show` is called when it has closed.
  bool OpensLater(Callback show);

  virtual void Closing() {}  // nobody is answered any more
  virtual void Closed() {}

 private:
  Script Close();

  Callback next_;
};
