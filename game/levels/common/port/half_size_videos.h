#pragma once
// Films that are stored at half their size, by the scene they belong to: a room's name without its prefix, or a
// chapter's module.
#include "game/shared/stagehand.h"

extern const std::map<string, vector<string>> HALF_SIZE_VIDEOS;
