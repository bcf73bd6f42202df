#pragma once
// How a hint shows: a ring of sparks that closes in on a thing in the scene, or a sparkle on an inventory item.
#include "game/shared/stagehand.h"

class HintEffects : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // `in_item_view`: the target lies in the open view of an inventory item. One effect a target at a time.
  void HintShowAnm(const string& target, bool in_item_view = false);
  void DeleteHintFx();
  void DeleteZzHintFx(const string& close_up);  // what was left in it when it closed

  vector<string> HintedNow() const;  // the targets that are shown

 private:
  string PlaceOf(const string& target, bool in_item_view) const;
  Script Circle(string target, string place);
  void SparkFliesIn(const string& spark, const string& anchor, Point from, Point to);
  Script Sparkle(string item);

  vector<string> targets_;
};
