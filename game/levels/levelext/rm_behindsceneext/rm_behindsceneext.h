#pragma once
// Behind the scenes of the circus: a boarded-up stash of props, a stove, and the conjurer's chest.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/common/puzzles/find_list.h"
#include "game/levels/levelext/rm_behindsceneext/chest_lock.h"

class rm_behindsceneext : public RoomModule {
 public:
  explicit rm_behindsceneext(Level& level);

 protected:
  void Story() override;

 private:
  void Stash();
  void Furnace();
  void Chest();

  void LoadLock();  // while it waits to be solved
  Script win_chestext();

  FindList props_;  // in the stash
  behindsceneext::ChestLock lock_;
};
