#pragma once
// The forest at twilight: the dark keeper vanishes through a door among the roots. A column, a bench and a hollow under
// the moss yield the tools for the pieces of its seal.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/common/puzzles/find_list.h"
#include "game/levels/levelext/rm_forestext/door_tiles.h"

class rm_forestext : public RoomModule {
 public:
  explicit rm_forestext(Level& level);

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void Door();
  Script win_headquarterdoorext();

  void Column();
  void Bench();
  Script clk_lanternopenext();
  void TreeRoots();

  forestext::DoorTiles tiles_;
  FindList list_;  // of the things among the roots
};
