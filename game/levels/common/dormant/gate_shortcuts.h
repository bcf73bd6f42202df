#pragma once
// For zones that lead somewhere and are not named like gates. The scenes of this game have none.
#include <optional>

#include "game/levels/common/cursors.h"

class GateShortcuts : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // By the scene's name without its prefix
  void GotoRm(const string& name);
  void GotoHo(const string& name);
  void GotoMg(const string& name);
  void GotoZz(const string& name, std::optional<Point> from = {});

  void GateMouseEnter(std::optional<int> cursor, const string& tooltip);
  void GateMouseLeave();

  // In a close-up the picture "spr_<x>" grows into "spr_<x>_big" with "open", and goes back with any other word.
  Script NoteScale(string event, string small);

 private:
  Point note_scale_;  // where the small picture lay
};
