#pragma once
// The main chapter: its scenes, events, hiding places and milestones, in story order.
#include "game/shared/chapter.h"

const Chapter& MainChapter();
