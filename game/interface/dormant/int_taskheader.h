#pragma once
// Another arrangement of the bottom edge: in a hidden-object scene the task list and the inventory are both up, and two
// tabs say which of them lies in front. No chapter of this game adds it; one that does adds it after those two.
#include "game/interface/sliding_look.h"

class int_taskheader : public Widget {
 public:
  enum Tab { TASKS, INVENTORY };

  static constexpr const char* NAME = "int_taskheader";
  explicit int_taskheader(Level& level);

  void Init(double layer) override;
  using Widget::Init;
  void MouseDown(Tab tab);

 private:
  void Show();
  void Hide();
  void BringToFront(Tab tab);
  void MoveInventory(double last_y, int last_way);
  void FlyToRow(int row, const string& object);

  SlidingLook look_;
  Tab front_ = TASKS;
};
