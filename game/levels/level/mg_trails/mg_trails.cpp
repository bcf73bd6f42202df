#include "game/levels/level/mg_trails/mg_trails.h"

Script mg_trails::Finale() {
  co_await MinigameModule::Finale();
  board_.StillForest();
}

void mg_trails::Close() {
  MinigameModule::Close();
  if (cmn.IsEventDone(event)) board_.DropCells();
}
