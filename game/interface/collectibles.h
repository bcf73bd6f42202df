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
  // After it: what was taken before is not there, the rest can be clicked.
  void CheckPuzzles();
  void CheckMorphing();
  void CheckCards();
  void LayOutCollectibles();  // all three

  // The player takes one. `simple`: a small thing that changes shape, no figure.
  void GetPuzzle(const string& object);
  void GetCard(int number);
  void GetMorphing(const string& object, bool simple = false);

 private:
  void LayOut(const CollectibleKind& kind, const Handler& pick_up) const;
  bool Take(const CollectibleKind& kind, int number);  // false: there is no such one
  void DeleteSmallCopy(const string& collectible) const;
  Script Dissolve(string object);
  void LeaveFinishedCloseUp(const string& collectible) const;
};
