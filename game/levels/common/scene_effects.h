#pragma once
// Small effects that many scenes share.
#include <set>

#include "game/shared/stagehand.h"

class SceneEffects : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A find lifts off the scene, sparkles and is gone.
  Script FxAnmObj(string object, string particles = "assets/interface/resources/effects_ho");
  // On a room's first visit in a level its gates and zones come up one after the other.
  void AnimRoomGmfx(const string& room);
  // Every gate to a hidden-object scene sparkles, inside its bounds, in the game modes that help the player.
  void SetGHOMask();
  void SparkleAtHoGates(bool on);

  // What the name of a room's small picture ends in: "" unless the story changed it.
  string GetMinibackPostfixForRoom(const string& room, const string& progress_type) const;
  void SetMinibackPostfixForRoom(const string& room, const string& postfix, const string& progress_type);

 private:
  std::set<string> visited_, sparkling_gates_;
  bool sparkle_at_ho_gates_ = true;
};
