#pragma once
// The house of Mari and her brother: his notes under lock, a mouse in parts, boxes that want their emblems.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_housemari/mouse_assembly.h"

class rm_housemari : public RoomModule {
 public:
  explicit rm_housemari(Level& level);

  void Open() override;

 protected:
  void Story() override;

 private:
  void JulienTable();
  void FireplaceShelf();
  void Ship();
  void BedsideTable();

  Script clk_anmjulien();
  // One of the two that open the music box
  void Figure(int number, const string& animation, const string& room_copy);
  Script use_collfigure(int number, string animation);
  Script RattleMusicBox(int number);
  Script use_mousescgeme();

  housemari::MouseAssembly mouse_;
};
