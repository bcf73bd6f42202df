#pragma once
// A widget is one thing of the interface: a logic half `int_<x>` that says what it does, and a look half
// `int_<x>_impl` that says how it looks and moves. They talk through plain calls and scripts.
//
// The bases own what all widgets share: hidden, showing, shown, hiding; the layer; the edge of the screen;
// the level pause; and that a widget takes input only while it is wanted and shown.
#include "game/shared/module.h"

class WidgetLook : public Module {
 public:
  using Module::Module;

  int DIRECTION = 0;    // the edge it keeps to on a wide screen: -1 left, 1 right, 0 none
  double POSITION = 0;  // its place from there

  // Fades its widget's root, unless a look moves in its own way.
  virtual Script ShowAnim();
  virtual Script HideAnim();
  // Further layout for the current screen width, after the edge was applied.
  virtual void WideScreenUpdate() {}

 protected:
  string Root() const;  // of the widget: the name without "_impl"
};

class Widget : public Module {
 public:
  enum State { HIDDEN, SHOWING, SHOWN, HIDING };

  using Module::Module;

  // Called once, when the chapter adds the widget: the look half is loaded, the root hangs on its layer.
  virtual void Init(double layer);
  using Module::Init;
  virtual void Destroy() {}

  State GetState() const { return state_; }
  bool IsOnScreen() const { return state_ == SHOWN; }
  void PlaceForScreenWidth();

 protected:
  // Both may be interrupted by the other half-way; the one that was asked last wins, and a script that waits
  // for the loser is dropped.
  Script Appear();
  Script Vanish();
  void ShowAtOnce();
  void HideAtOnce();

  void StopsWhilePaused();  // freezes with the level, as the HUD does and windows do not
  void Hear(const string& message, engine::Messages::Receiver receiver);

  template <class LookHalf>
  LookHalf& LoadLook(const string& module = "") {
    return dynamic_cast<LookHalf&>(LoadLookModule(module));
  }
  WidgetLook* look_ = nullptr;

 private:
  WidgetLook& LoadLookModule(const string& module);

  State state_ = HIDDEN;
  vector<engine::Messages::Subscription> heard_;
};
