#include "game/levels/level/mg_curse/mg_curse.h"

#include "game/shared/level.h"

// A finger that slips between two blocks is not to move the phone's view.
void mg_curse::Open() {
  engine.phone.SetDrag(false);
  MinigameModule::Open();
}

void mg_curse::PreClose() { engine.phone.SetDrag(true); }

void mg_curse::Close() {
  MinigameModule::Close();
  if (cmn.IsEventDone(event) && Exists(curse::ROOT)) Delete(curse::ROOT);
}
