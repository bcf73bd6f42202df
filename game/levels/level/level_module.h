#pragma once
// The start of the main chapter, and its tutorials.
#include "game/levels/level/story.h"
#include "game/levels/level/tutorials.h"

class level_module : public ChapterModule {
 public:
  explicit level_module(Level& level) : ChapterModule(level, MainChapter()) {}

  // For a story that has the casket, or the companion; this one has neither.
  void CubeAdd();
  void SimonAdd();

 private:
  void BeforeLoad() override;

  Tutorials tutorials_{level};
};
