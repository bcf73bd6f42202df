#pragma once
// The circus square: a tent without a show, a carousel that stands still, and a barker who stakes a key at cards.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_circussquare/code_wheels.h"

class rm_circussquare : public RoomModule {
 public:
  explicit rm_circussquare(Level& level);

  void Open() override;

 protected:
  void Story() override;

 private:
  void Square();
  void Carousel();
  void CashBox();
  void CashBoxLock();
  void TrailerDoor();

  bool HasBothWheels() const;
  void AssembleLock();  // once both wheels are in

  circussquare::CodeWheels wheels_;
};
