#pragma once
// The start of the bonus chapter.
#include "game/levels/levelext/story.h"

class levelext_module : public ChapterModule {
 public:
  explicit levelext_module(Level& level) : ChapterModule(level, BonusChapter()) {}

  void MapAdd();  // for a story that begins without the map; this one has it

 private:
  void AfterLoad() override;
};
