#pragma once
// Counts and times what the player does in hidden-object scenes and minigames, and announces what was earned.
#include "game/shared/stagehand.h"

class AchievementsEngine : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void GetAchievement(const string& name);

  void StartMgAchievements(const string& minigame);
  void ShowMgAchievements();

  void StartHoAchievements(const string& scene_name);
  void CountTaskHoAchievement();  // one object was found
  void StopHoAchievements();
  void ShowHoAchievements();

  // An attempt that is left goes on where it was.
  void SaveAchievementsTimers(const string& scene_name = "");
};
