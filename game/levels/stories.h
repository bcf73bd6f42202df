#pragma once
// The two chapters that tell a story.
#include <algorithm>

#include "game/levels/level/story.h"
#include "game/levels/levelext/story.h"

inline vector<const Chapter*> Stories() { return {&MainChapter(), &BonusChapter()}; }

// The main chapter, unless the event or scene is one of the bonus chapter.
inline const Chapter& StoryOf(const string& event_or_scene) {
  const Chapter& bonus = BonusChapter();
  const bool of_bonus =
      std::ranges::count(bonus.events, event_or_scene) + std::ranges::count(bonus.scenes, event_or_scene) > 0;
  return of_bonus ? bonus : MainChapter();
}
