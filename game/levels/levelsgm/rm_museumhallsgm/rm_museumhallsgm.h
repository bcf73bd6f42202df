/*
 * One more hunt room, differing only in scene name and ambience.
 */
#pragma once
#include "game/levels/levelsgm/hunt_room.h"

class rm_museumhallsgm : public HuntRoom {
 public:
  explicit rm_museumhallsgm(Level& l) : HuntRoom(l, "rm_museumhallsgm", "aud_museumhall_env") {}
};
