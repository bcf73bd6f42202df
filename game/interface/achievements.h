#pragma once
// Counts and times what the player does in hidden-object scenes and minigames, and announces what was earned.
//
// Each scene has clocks of its own: "tmr_shop_ho_less_1min" runs while that can still be earned in "ho_shop".
#include <map>
#include <optional>

#include "game/shared/stagehand.h"

struct TimedAchievement;
struct CountedAchievement;

class AchievementsEngine : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void GetAchievement(const string& name);  // the player has earned it: announced once in a profile

  void StartMgAchievements(const string& minigame);
  void CountSkipMgAchievement();  // solved by a skip: it no longer counts
  void ShowMgAchievements();      // announces what the solved minigame has earned

  void StartHoAchievements(const string& scene_name);
  void CountTaskHoAchievement();         // one object was found
  void CountHintHoAchievement();         // a hint was used: the scene no longer counts as won without one
  void TaskHoWithoutHintFailed() const;  // the chapter no longer counts as played without a hint
  void StopHoAchievements();
  void ShowHoAchievements();  // announces what was earned in the scene, once its box is closed

  // A chapter is begun anew: its running attempts and counts go, those of the other chapter stay.
  void ForgetAttempts(const string& progress_type);
  // The scene on the screen is left: its attempts go on there where they were.
  void SaveAchievementsTimers() const;

 private:
  struct Attempt {
    double left = 0;  // seconds; none: it was missed in this scene
    int finds = 0;    // of a streak
  };

  void Enter(const string& scene_name);
  bool IsReached(const string& achievement) const;
  int Count(const CountedAchievement& achievement) const;  // one more; gives the level that it reaches, 0 for none

  string ClockOf(const string& achievement) const { return "tmr_" + played_ + "_" + achievement; }
  bool IsInTime(const string& achievement) const { return scene.TimeLeft(ClockOf(achievement)) > 0; }
  Ending StartClock(const string& achievement, double seconds) const;
  void StartAttempt(const TimedAchievement& achievement);
  void TimeIsUp(const TimedAchievement& achievement, const string& scene_name);

  // In the profile, by chapter, scene and achievement
  void Keep(const string& scene_name, const string& achievement, Attempt attempt) const;
  std::optional<Attempt> GoOnWith(const string& achievement) const;  // once, unless it was missed

  string played_;                  // the scene entered last: "shop" for "ho_shop"
  bool unaided_ = false;           // no hint and no skip since then
  std::map<string, int> streaks_;  // finds in the running streaks
  // Told after the win box: achievements and the levels reached
  vector<std::pair<string, std::optional<int>>> to_announce_;
};
