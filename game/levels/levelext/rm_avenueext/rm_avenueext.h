#pragma once
// The avenue in the first frost: the dark keeper has wrecked the winch that lifts the gate of the circus square.
#include "game/levels/common/frames/room_module.h"

class rm_avenueext : public RoomModule {
 public:
  explicit rm_avenueext(Level& level) : RoomModule(level, "rm_avenueext") {}

  void PreOpen() override;

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void SquareEntrance();
  void Store();
  void ToolsBox();
  void Socket(int number, const string& trace);  // one of the two that open the chest
  void Clock();

  Script OpenDoor();                      // to the square, once the winch is mended
  Script OpenChest(string other_socket);  // if that one is filled
  void ShowChestOpen();                   // at once, if it is
};
