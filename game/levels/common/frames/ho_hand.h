#pragma once
// Carries the loose things of a hidden-object scene, over the list too. What is not taken goes back to where it lay.
#include "game/shared/stagehand.h"

class HoHand : public Stagehand {
 public:
  using Stagehand::Stagehand;

  struct Loose {
    std::function<bool()> dropped;  // true: it was taken, and is the scene's to delete or to place
    string shadow;                  // hidden meanwhile; "": "<thing>_sh", where there is one
    string sound;                   // when it is picked up
  };
  void MayCarry(const string& thing, Loose loose);

 private:
  void PickUp(const string& thing, const Loose& loose);
  void Drop(const string& thing, const Loose& loose);

  struct Place {
    string parent;
    double x = 0, y = 0, z = 0;
  };
  std::map<string, Place> lay_at_;
};
