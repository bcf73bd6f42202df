#pragma once
// What a hidden-object scene remembers beside its finds and its marked tasks: small numbers by name, in the `state` of
// its record.
#include "game/shared/stagehand.h"

class HoState : public Stagehand {
 public:
  HoState(Level& for_level, const string& scene_name) : Stagehand(for_level), event_("win_" + scene_name) {}

  int Number(const string& key, int most) const;  // 0 also for what is damaged or above `most`
  bool Is(const string& key) const { return Number(key, 1) == 1; }
  void Keep(const string& key, int number = 1) const;
  void Forget() const;

 private:
  const string event_;
};
