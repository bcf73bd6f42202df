#pragma once
// Things hidden in the scenes beside the story: puzzle pieces, cards, and figures and small things that change shape.
#include "game/shared/stagehand.h"

// A piece or card counts for its close-up: that is finished only when it was taken.
struct HidingPlace {
  string collectible;  // "puzzle2", "card3"
  string room;
  string close_up;  // "" in the room itself
};

struct CollectibleKind;

class Collectibles : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void HideCollectibles(const vector<HidingPlace>& places) const;  // before the chapter's rooms load
  void LayOutCollectibles();                                       // after it: what was taken before is not there

 private:
  void Take(const CollectibleKind& kind, int number);
  void LeaveFinishedCloseUp(const string& collectible) const;
};
