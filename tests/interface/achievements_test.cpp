// What counts towards an achievement, through leaving, reloading and a chapter that begins anew.
#include "game/interface/achievements.h"

#include <gmock/gmock.h>

#include "tests/interface/widgets.h"

using testing::ElementsAre;
using testing::IsEmpty;

// Plays scenes and minigames against an AchievementsEngine and reads the outcome from the profile.
// The engine is made anew with each level, so what must outlive a reload has to be in the profile.
class AchievementsEarned : public Widgets {
 protected:
  AchievementsEarned() { NewPlayer(); }

  void NewPlayer() {
    profile = FreshProfile();
    StartLevel();
  }
  // Also runs on a level that already has these places, so each is deleted before it is laid
  // again.
  void StartLevel() {
    Widgets::Enter("rm_yard");
    for (const char* place : {"rm_yard", "ho_shop", "ho_attic", "mg_fire"}) {
      scene.Delete(place);
      LayPlace(place);
    }
    earned = std::make_unique<AchievementsEngine>(level);
  }
  // The game is closed where the player is, and started again.
  void Reload() {
    // The running times must be in the profile before it is turned into text, or the current
    // attempt would lose them.
    earned->SaveAchievementsTimers();
    profile = FromText(ToText(profile), engine.trace);
    StartLevel();
  }

  // Starts the count for a hidden object scene or a minigame by the prefix of its name; a room
  // starts none.
  void Enter(const string& place) {
    Widgets::Enter(place);
    if (place.starts_with("ho_")) earned->StartHoAchievements(GetObjectName(place));
    if (place.starts_with("mg_")) earned->StartMgAchievements(GetObjectName(place));
  }
  void LeaveMinigame() {
    earned->SaveAchievementsTimers();
    Enter("rm_yard");
  }
  // The wait also follows the last find: three finds 0.9 apart fall at 0, 0.9 and 1.8, and the
  // call ends at 2.7.
  void Find(int objects, double seconds_between) {
    for (; objects > 0; --objects) {
      earned->CountTaskHoAchievement();
      Pass(seconds_between);
    }
  }
  // The order matters: stopping settles the win without a hint, showing settles the times, as
  // AreToldInOrder checks.
  void WinScene() {
    earned->StopHoAchievements();
    earned->ShowHoAchievements();
  }
  void WinMinigame() { earned->ShowMgAchievements(); }
  void WinMinigames(int count) {
    for (; count > 0; --count) {
      earned->StartMgAchievements("fire");
      earned->ShowMgAchievements();
    }
  }
  bool Has(const string& achievement) { return profile.achievements.flag[achievement]; }

  std::unique_ptr<AchievementsEngine> earned;
};

TEST_F(AchievementsEarned, TimeRunsInItsOwnSceneOnly) {
  struct Case {
    string name, achievement;
    std::function<void()> play;
    bool reached;
  };
  // A minigame adds up its visits: 20 + 39 seconds stay under the minute and 20 + 41 do not, with
  // the 100 in the yard left out. A hidden object scene begins at zero on each entry, so two
  // visits of 50 seconds still count as fast. The ten minutes are earned while playing, without a
  // win.
  const vector<Case> cases{
      {"in time", "mg_less_1min", [&] { Enter("mg_fire"), Pass(59), WinMinigame(); }, true},
      {"too late", "mg_less_1min", [&] { Enter("mg_fire"), Pass(61), WinMinigame(); }, false},
      {"away does not count", "mg_less_1min",
       [&] { Enter("mg_fire"), Pass(20), LeaveMinigame(), Pass(100), Enter("mg_fire"), Pass(39), WinMinigame(); },
       true},
      {"goes on where it was", "mg_less_1min",
       [&] { Enter("mg_fire"), Pass(20), LeaveMinigame(), Enter("mg_fire"), Pass(41), WinMinigame(); }, false},
      {"after a reload too", "mg_less_1min",
       [&] { Enter("mg_fire"), Pass(20), Reload(), Enter("mg_fire"), Pass(41), WinMinigame(); }, false},
      {"missed for good", "mg_less_1min",
       [&] { Enter("mg_fire"), Pass(61), Reload(), Enter("mg_fire"), WinMinigame(); }, false},
      {"until the chapter begins anew", "mg_less_1min",
       [&] { Enter("mg_fire"), Pass(61), Reload(), earned->ForgetAttempts("std"), Enter("mg_fire"), WinMinigame(); },
       true},
      {"skipped", "mg_less_1min", [&] { Enter("mg_fire"), earned->CountSkipMgAchievement(), WinMinigame(); }, false},
      {"an old attempt leaves the next scene its time", "ho_less_1min",
       [&] { Enter("ho_attic"), Pass(50), Reload(), Enter("ho_shop"), Pass(50), WinScene(); }, true},
      {"another scene's time does not end this one", "ho_less_1min",
       [&] { Enter("ho_attic"), Pass(30), Enter("ho_shop"), Pass(50), WinScene(); }, true},
      {"a scene entered again begins again", "ho_less_1min",
       [&] { Enter("ho_shop"), Pass(50), Enter("rm_yard"), Pass(50), Enter("ho_shop"), Pass(50), WinScene(); }, true},
      {"ten minutes in one scene", "ho_more_10min", [&] { Enter("ho_shop"), Pass(602); }, true},
      {"ten minutes elsewhere", "ho_more_10min", [&] { Enter("ho_shop"), Pass(300), Enter("rm_yard"), Pass(400); },
       false},
  };
  for (const Case& c : cases) {
    NewPlayer();
    c.play();
    EXPECT_EQ(Has(c.achievement), c.reached) << c.name;
  }
}

TEST_F(AchievementsEarned, AsManyFindsInAsManySeconds) {
  struct Case {
    string name;
    std::function<void()> play;
    vector<int> reached;
  };
  // Three finds need to fall within three seconds, and so on: 1.6 apart, the third comes at 3.2
  // and is too late. Finds at 0, 2.4, 3.0, 3.6 and 4.4 earn both the five and, by the middle
  // three, the three. Leaving the scene drops the run, while a reload keeps it: 1.0 seconds before
  // and 0.5 after make 1.5.
  const vector<Case> cases{
      {"three", [&] { Find(3, 0.9); }, {3}},
      {"the third too late", [&] { Find(3, 1.6); }, {}},
      {"all with one run", [&] { Find(10, 0.4); }, {3, 5, 10}},
      {"five, but no three of them fast", [&] { Find(1, 2.4), Find(3, 0.6), Pass(0.2), Find(1, 0); }, {3, 5}},
      {"left and entered again", [&] { Find(2, 0), Enter("rm_yard"), Enter("ho_shop"), Find(1, 0); }, {}},
      {"closed and gone on", [&] { Find(2, 0.5), Reload(), Enter("ho_shop"), Pass(0.5), Find(1, 0); }, {3}},
      {"closed and too slow", [&] { Find(2, 0.5), Reload(), Enter("ho_shop"), Pass(2.5), Find(1, 0); }, {}},
  };
  for (const Case& c : cases) {
    NewPlayer();
    Enter("ho_shop");
    c.play();
    vector<int> reached;
    for (int finds : {3, 5, 10})
      if (Has("ho_complete_task_" + std::to_string(finds))) reached.push_back(finds);
    EXPECT_EQ(reached, c.reached) << c.name;
  }
}

TEST_F(AchievementsEarned, CountsGoOnOverBothChapters) {
  // A reference, so it follows each win. It holds the last step reached, not the number of wins:
  // after four it is still 3.
  const int& best = profile.achievements.counter.mg_without_skip;
  for (const auto& [wins, level_reached] : std::map<int, int>{{1, 1}, {2, 1}, {3, 3}, {4, 3}, {5, 5}}) {
    WinMinigames(1);
    EXPECT_EQ(best, level_reached) << "after " << wins;
  }
  profile.currentprogress = "ext";
  WinMinigames(2);

  // Two of the other chapter stay, and what was reached is not announced again.
  earned->ForgetAttempts("std");
  earned->ForgetAttempts("scr");
  profile.currentprogress = "std";
  // 2 + 7 = 9 wins, one short of the next step.
  WinMinigames(7);
  EXPECT_EQ(best, 5);
  WinMinigames(1);
  EXPECT_EQ(best, 10);
  // This makes twelve; the thirteenth win earns the last achievement.
  WinMinigames(2);
  EXPECT_FALSE(Has("mg_without_skip_all"));
  WinMinigames(1);
  EXPECT_TRUE(Has("mg_without_skip_all"));
}

TEST_F(AchievementsEarned, AreToldInOrder) {
  Add({"int_panel_notification"});
  // Looks at the panel every half second for 20 seconds. A message that stays up is noted once,
  // because only a change of id adds to the list.
  const auto told = [this] {
    vector<string> ids;
    for (double passed = 0; passed < 20; passed += 0.5, Pass(0.5)) {
      const string& id = Look("txt_int_panel_notification_achievement").text.id;
      if (Look("int_panel_notification").visible && (ids.empty() || ids.back() != id)) ids.push_back(id);
    }
    return ids;
  };
  // Two quick wins are already counted, so the next one is the third and is announced with a 3.
  profile.achievements.counter_std.ho_less_3min = 2;
  Enter("ho_shop");
  earned->StopHoAchievements();
  EXPECT_THAT(told(), ElementsAre("str_achievement_ho_without_hint_1"));
  earned->ShowHoAchievements();
  EXPECT_THAT(told(), ElementsAre("str_achievement_ho_less_1min", "str_achievement_ho_less_3min_3"));

  Enter("ho_attic");
  // The hint keeps the count without hints at 1. The quick win brings no news either: the one
  // under a minute is already earned, and a fourth under three minutes is no step.
  earned->CountHintHoAchievement();
  WinScene();
  EXPECT_THAT(told(), IsEmpty());
  EXPECT_EQ(profile.achievements.counter_std.ho_without_hint, 1);
}
