#pragma once
// Things side by side in a window of slots that scrolls: what the player carries, and what is left to find in a
// hidden-object scene.
//
// For the thing "inv_wallet" in the bar "int_inventory" hang below each other: "hub_int_inventory_wallet", which
// slides along the strip; "sub_int_inventory_wallet", where flights land; "itm_int_inventory_wallet", which grows
// under the pointer and is carried in a drag; and the thing. While a thing is here the strip answers the pointer and
// calls the thing's own handlers in their turn; when it leaves it has them back.
#include <functional>

#include "game/shared/stagehand.h"

enum class Side { Left, Right };

class SlotStrip : public Stagehand {
 public:
  // The slots hang under "obj_<bar>"; "obj_<bar>_btn_left" and "..._right" scroll.
  SlotStrip(Level& level, string bar);

  struct Form {
    double scale = 0.8, scale_under_pointer = 0.9;
    bool hides_idle_arrows = false;  // instead of greying them
    bool deletes_things = false;     // when they leave
  };
  void SetForm(const Form& form);

  void Put(const string& thing);     // behind the last
  void Remove(const string& thing);  // its object then hangs nowhere
  bool Has(const string& thing) const { return Find(thing) != nullptr; }
  vector<string> Things() const;

  void ArrowClick(Side side);  // one slot, while there is something on that side
  void ShowObject(const string& thing);
  bool IsSliding() const { return scene.Now() < slides_until_; }

  bool IsInHand(const string& thing) const { return thing == in_hand_; }
  bool IsAnyFlyingHome() const { return flying_home_ > 0; }
  // Where a thing will lie on the screen when the strip has come to rest.
  Point PlaceOnScreen(const string& thing) const;

  static string SlotOf(const string& bar, const string& thing) { return "hub_" + bar + "_" + GetObjectName(thing); }
  string Slot(const string& thing) const { return SlotOf(bar_, thing); }
  string Landing(const string& thing) const { return "sub_" + bar_ + "_" + GetObjectName(thing); }
  string Holder(const string& thing) const { return "itm_" + bar_ + "_" + GetObjectName(thing); }

  // What the bar has to say to it.
  std::function<void(Side)> on_arrow = [this](Side side) { ArrowClick(side); };
  std::function<bool(const string&)> may_be_used = [](const string&) { return true; };
  std::function<void(bool over)> on_hover = [](bool) {};  // of a thing
  std::function<void()> on_home = [] {};                  // a thing is back in its slot
  std::function<void()> on_vain_click = [] {};            // on a thing that can only be dragged

 private:
  struct Row {
    string thing;
    int slot = 0;
    Handler drag_start, drop, enter, leave;  // its own
  };
  const Row* Find(const string& thing) const;
  int SlotAt(int index) const;
  bool InWindow(int slot) const { return slot >= 0 && slot < window_; }
  void MoveWindowTo(int index);
  void MoveObjects();
  void SetArrow(const string& side, bool more);

  void PointerComes(const string& thing);
  void PointerLeaves(const string& thing);
  void StartDrag(const string& thing);
  void StopDrag(const string& thing);
  bool IsOverItsSlot(const string& thing) const;
  void LiftHolder(const string& thing);
  Script StayOnPointer(string thing);
  Script FlyHome(string thing);

  const string bar_;
  const int window_;
  Form form_;
  vector<Row> rows_;
  int first_ = 0;  // row in the window
  double slides_until_ = 0;
  string in_hand_;
  double in_hand_since_ = 0;
  int flying_home_ = 0;
};
