/*
 * Runs a module's operations by name, with a trace line for an unknown one, and passes a scene's
 * Reset and Skip to the puzzle being played, if there is one.
 */
#include "game/shared/module.h"

#include "game/levels/common/puzzles/room_puzzle.h"

bool Module::Call(const string& operation, const string& argument) {
  auto place = operations_.find(operation);
  if (place == operations_.end()) {
    Trace("[" + name + "] has no operation " + operation);
    return false;
  }
  const Operation action = place->second;  // it may be replaced while it runs
  action(argument);
  return true;
}

void SceneModule::Reset() {
  if (Puzzle* puzzle = ld.PuzzleNow()) puzzle->Reset();
}

void SceneModule::Skip() {
  if (Puzzle* puzzle = ld.PuzzleNow()) puzzle->Skip();
}
