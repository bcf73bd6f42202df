#include "game/levels/level/mg_neartower/mg_neartower.h"

// A finger turns the disc here, not the phone's view.
void mg_neartower::PreOpen() {
  engine.phone.SetDrag(false);
  MinigameModule::PreOpen();
}

void mg_neartower::PreClose() { engine.phone.SetDrag(true); }
