#include "game/levels/level/level_module.h"

#include "game/shared/level.h"

void level_module::BeforeLoad() {
  for (const string& tutorial : chapter.tutorials)
    Offer(tutorial, [this, tutorial](const string&) { tutorials_.First(tutorial); });
  Offer("Tutorial_Click", [this](const string& button) { tutorials_.Answer(button); });
  Offer("TutorialDisable", [this](const string&) { tutorials_.TutorialDisable(); });
  tutorials_.SubscribeMoments();
}

void level_module::CubeAdd() {
  interface.CubeAdd();
  cmn.CallEventHandler("LevelLoaded");  // the button takes its look at once
}

void level_module::SimonAdd() { interface.SimonAdd(); }
