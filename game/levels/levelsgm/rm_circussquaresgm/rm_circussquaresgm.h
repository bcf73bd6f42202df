/*
 * A hunt room that adds only its scene name and ambience.
 */
#pragma once
#include "game/levels/levelsgm/hunt_room.h"

class rm_circussquaresgm : public HuntRoom {
 public:
  explicit rm_circussquaresgm(Level& l) : HuntRoom(l, "rm_circussquaresgm", "aud_circussquare_env") {}
};
