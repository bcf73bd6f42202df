#pragma once
// Counts and times what the player does in hidden-object scenes and minigames, and announces what was earned.
#include "game/shared/stagehand.h"

class AchievementsEngine : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void GetAchievement(const string& name);

  void StartMgAchievements(const string& minigame);
  void CountSkipMgAchievement();  // the same for a skip
  void ShowMgAchievements();

  void StartHoAchievements(const string& scene_name);
  void CountTaskHoAchievement();  // one object was found
  void CountHintHoAchievement();  // a hint was used: the scene no longer counts as won without one
  void StopHoAchievements();
  void ShowHoAchievements();

  // A chapter is begun anew: its running attempts and counts go, those of the other chapter stay.
  void ForgetAttempts(const string& progress_type);
  // An attempt that is left goes on where it was.
  void SaveAchievementsTimers(const string& scene_name = "");
};
