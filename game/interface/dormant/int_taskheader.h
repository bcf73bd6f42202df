#pragma once
// Another arrangement of the bottom edge: in a hidden-object scene the task list and the inventory are both up, and two
// tabs say which of them lies in front. It gives those two a look of its own. No chapter of this game adds it.
#include "game/interface/sliding_look.h"
#include "game/shared/interface/interface.h"

class int_inventory;
class int_taskpanel;

class int_taskheader : public Widget {
 public:
  enum Tab { TASKS, INVENTORY };

  static constexpr const char* NAME = "int_taskheader";
  explicit int_taskheader(Level& level);

  void Init(double layer) override;
  using Widget::Init;
  // Whichever is added later calls these.
  void Dress(int_inventory& bar);
  void Dress(int_taskpanel& panel);

  void Show(vector<HoTaskEntry> tasks);
  void Hide();
  void MouseDown(Tab tab);

 private:
  void BringToFront(Tab tab);
  Script MoveInventory(bool under_header);
  Script CompleteTaskAnim(string object, int row);
  Ending FlyToRow(const string& object, const string& row, double reduced_time = 0) const;

  SlidingLook look_;
  Tab front_ = TASKS;
  int finds_ = 0;
};
