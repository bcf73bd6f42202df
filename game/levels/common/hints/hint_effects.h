#pragma once
// How a hint shows: a ring of sparks that closes in on a thing of the scene, or a sparkle on an inventory item.
#include "game/shared/stagehand.h"

class HintEffects : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // One effect a target at a time. `in_item_view`: it lies in the open view of an inventory item.
  void HintShowAnm(const string& target, bool in_item_view = false);
  void DeleteHintFx();                          // all of them, and the offer to jump to another room
  void DeleteZzHintFx(const string& close_up);  // what was left in it when it closed

  vector<string> HintedNow() const;

  // The ring alone, around an anchor that the caller lays and deletes.
  void CreateRing(const string& target, const string& anchor, bool in_close_up = false);

 private:
  void CircleOn(const string& target, const string& place);
  void SparkFliesIn(const string& spark, const string& anchor, Point from, Point to);
  void LightMiddle(const string& target, const string& anchor);
  void SparkleOn(const string& item);

  vector<string> targets_;
};
