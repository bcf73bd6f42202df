#pragma once
// The main chapter: its widgets, its rooms in story order, its events and milestones.
#include "game/levels/level/tutorials.h"
#include "game/shared/module.h"

class level_module : public LevelModule {
 public:
  explicit level_module(Level& level) : LevelModule(level, "level") {}
  void Start(const string& param) override;

 private:
  Tutorials tutorials_{level};
};
