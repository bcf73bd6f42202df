#pragma once
// The main chapter in story order. A new room adds its scenes and events at their places.
#include "game/interface/collectibles.h"
#include "game/shared/game_tables.h"
#include "game/shared/stagehand.h"

extern const vector<string> SCENES;
extern const vector<string> EVENTS;
extern const vector<HidingPlace> HIDING_PLACES;
extern const vector<Milestone> MILESTONES;
