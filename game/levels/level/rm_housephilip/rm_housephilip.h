#pragma once
// Captain Philip's study: his desk with the diary, the cabinet of toy soldiers, and the chest that hides the emblem
// of the cathedral.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/common/puzzles/wheel_lock.h"

class rm_housephilip : public RoomModule {
 public:
  explicit rm_housephilip(Level& level);

 protected:
  void Story() override;

 private:
  void Desk();
  void Collection();
  void MilitaryChest();

  Script clk_anmhunchback5();
  Ending MoveCamera(Point to, double scale, double seconds, int way) const;
  Script ShowWheels();
  Script clk_recruitcipher();

  WheelLock cipher_;
};
