#pragma once
// The level outside the stories: the intro, then the main menu.
#include "game/shared/module.h"

class menu_module : public LevelModule {
 public:
  explicit menu_module(Level& level) : LevelModule(level, "menu") {}
  void Start(const string& from) override;  // "game" when the player comes from a chapter
};
