/*
 * Gives HuntRoom this scene's name and its own ambience.
 */
#pragma once
#include "game/levels/levelsgm/hunt_room.h"

class rm_housephilipsgm : public HuntRoom {
 public:
  explicit rm_housephilipsgm(Level& l) : HuntRoom(l, "rm_housephilipsgm", "aud_housephilip_env") {}
};
