#pragma once
// Every puzzle of the level, and the one that is being played.
#include <map>

#include "game/shared/stagehand.h"

class Puzzle;

class PuzzleList : public Stagehand {
 public:
  using Stagehand::Stagehand;

  std::map<string, Puzzle*> puzzles;  // by name; each enters itself
  Puzzle* PuzzleNow() const;          // null: none
};
