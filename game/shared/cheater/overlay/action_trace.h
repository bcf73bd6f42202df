#pragma once
// What the game has just done, for those who time sounds to the pictures: the last clips with their seconds, the last
// actions, and where an item was last asked for.
#include "game/shared/cheater/overlay/overlay_part.h"

class ActionTrace : public OverlayPart {
 public:
  explicit ActionTrace(Level& level);

  void BbtPrg(const string& event) const { AddLine("UsePlace", event); }

 private:
  void AddGroup(const string& group, int length = 1);
  void AddLine(const string& group, const string& text) const;

  std::map<string, vector<string>> lines_;  // by group, the newest first
  double foot_ = 0;
};
