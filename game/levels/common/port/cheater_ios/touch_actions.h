#pragma once
// The rows of the touch panel's action list.
#include "game/shared/stagehand.h"

struct TouchAction {
  string name;
  Callback act;
};
vector<TouchAction> TouchActions(Level& level);
