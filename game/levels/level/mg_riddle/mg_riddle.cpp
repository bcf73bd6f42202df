/*
 * Closes the card table when its event is done, and plays the winning light.
 */
#include "game/levels/level/mg_riddle/mg_riddle.h"

void mg_riddle::Init() {
  const auto clear_table = [this] {
    if (cmn.IsEventDone(event)) cards_.Finish();
  };
  cmn.AddSubscriber(event, clear_table, name);
  MinigameModule::Init();
}

Script mg_riddle::Finale() { co_await Play(riddle::VERDICT, "lig"); }
