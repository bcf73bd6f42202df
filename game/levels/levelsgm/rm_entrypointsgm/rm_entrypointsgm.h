/*
 * The room where a new hunt begins; it also offers tutorials.
 */
#pragma once
#include "game/levels/levelsgm/hunt_room.h"

class rm_entrypointsgm : public HuntRoom {
 public:
  explicit rm_entrypointsgm(Level& l) : HuntRoom(l, "rm_entrypointsgm", "aud_avenue_env") {}

  void Open() override {
    /* At most one shows, as each later step needs the one before it done. */
    for (const char* tutorial : {"tutorial_opnsgm", "tutorial_countersgm", "tutorial_timersgm"}) level.OfferTutorial(tutorial);
  }
};
