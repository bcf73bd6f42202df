#pragma once
// A widget is one thing of the interface: a logic half `int_<x>` that says what it does, and a look half
// `int_<x>_impl` that says how it looks and moves. The logic half owns the look half, which knows its widget; they
// call each other directly. Both bind and lay out their objects in their constructors: the scene data
// "assets/interface/int_<x>.json", with the root "int_<x>" and below it "int_<x>_impl", is there by then.
//
//   class int_button_reset : public Widget {
//    public:
//     static constexpr const char* NAME = "int_button_reset";
//     explicit int_button_reset(Level& level) : Widget(level, NAME) {}
//     void Show() { Appear(); }
//     void Hide() { Vanish(); }
//    private:
//     int_button_reset_impl look_{*this};
//   };
//
// The bases own what all widgets share: hidden, showing, shown, hiding; the edge of the screen; the level pause;
// and that a widget takes input only while it is wanted and shown.
#include "game/shared/module.h"

class WidgetLook;

class Widget : public Module {
 public:
  enum State { HIDDEN, SHOWING, SHOWN, HIDING };

  // `at_start`: SHOWN for what is simply there, as the menu button is.
  Widget(Level& level, const string& module, State at_start = HIDDEN);

  // Hangs the widget on its layer, once, when a chapter adds it.
  virtual void Init(double layer);
  using Module::Init;
  void Destroy();  // its objects go, and it hears no more messages

  State GetState() const { return state_; }
  bool IsOnScreen() const { return state_ == SHOWN; }

  // Said from outside, whatever the widget does itself meanwhile: a conversation keeps the inventory quiet, a
  // cut-scene hides the buttons.
  void SetInput(bool wanted);
  void SetVisible(bool visible, bool fade = false);

 protected:
  // Runs the look's ShowAnim or HideAnim; the widget takes input when it has arrived. The call that came last
  // wins: a script that waits for the other one is dropped.
  Script Appear();
  Script Vanish();
  void Settle(State state);  // at once

  // When it can be clicked. A window also keeps clicks from what lies behind it while it comes and goes.
  virtual bool TakesInput() const { return state_ == SHOWN; }

  void StopsWhilePaused() { scene.FreezesWithLevel(name); }  // as the HUD does; windows run on
  void Hear(const string& message, engine::Messages::Receiver receiver);

 private:
  friend class WidgetLook;
  void UpdateRoot();

  vector<string> objects_;  // of its scene data
  WidgetLook* look_ = nullptr;
  State state_;
  int turn_ = 0;  // counts the changes of state: an older one that ends late has no say
  bool input_wanted_ = true, visible_ = true;
  vector<engine::Messages::Subscription> heard_;
};

class WidgetLook : public Stagehand {
 public:
  enum Edge { LEFT = -1, NONE = 0, RIGHT = 1 };

  // Keeps to its edge of the screen, however wide that is, and shows "spr_<widget>_back_add" on a wide one. `fade`:
  // seconds that it comes and goes in, when it does not move in a way of its own.
  explicit WidgetLook(Widget& widget, Edge edge = NONE, double fade = 0.3);

  // How it comes and goes, from wherever it is now.
  virtual Script ShowAnim();
  virtual Script HideAnim();

 protected:
  // Where the look stands at its edge of the present screen.
  double EdgeX() const { return Offset(edge_); }
  // One more object that is to stand as far from an edge of the screen as the scene data puts it from the field's.
  void KeepToEdge(const string& object, Edge edge);

  const string root;  // "int_<x>_impl"

 private:
  friend class Widget;
  struct AtEdge {
    string object;
    Edge edge;
    double x;  // in the field
  };
  void WideScreenUpdate() const;
  void Place(const AtEdge& thing) const;
  double Offset(Edge edge) const;

  const string extension_;
  Edge edge_;
  double fade_;
  vector<AtEdge> at_edges_;
  engine::Messages::Subscription screen_mode_;
};
