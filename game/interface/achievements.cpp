#include "game/interface/achievements.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/shared/level.h"

// Earned once, by the clock of one scene.
struct TimedAchievement {
  string name;
  double seconds;
  bool one_chance = false;  // a scene that missed it has missed it until the chapter begins anew
};

// Counted over both chapters; some of the counts are announced.
struct CountedAchievement {
  string name;
  int StreakCounters::*count;
  vector<int> levels;
  int all = 0;  // every scene of its kind
};

namespace {

constexpr double LARGEST_KEPT = 1e6;  // seconds or finds of an attempt; more is damage

using Json = nlohmann::json;

constexpr int MINIGAMES = 13, HIDDEN_OBJECT_SCENES = 14;  // in both chapters

const TimedAchievement QUICK_MINIGAME{"mg_less_1min", 60, true};
const TimedAchievement QUICK_SCENE{"ho_less_1min", 60, true};
const TimedAchievement GOOD_TIME{"ho_less_3min", 180};
const TimedAchievement PATIENCE{"ho_more_10min", 601};  // earned when its time is up

const CountedAchievement NO_SKIP{"mg_without_skip", &StreakCounters::mg_without_skip, {1, 3, 5, 10}, MINIGAMES};
const CountedAchievement NO_HINT{
    "ho_without_hint", &StreakCounters::ho_without_hint, {1, 3, 5, 10}, HIDDEN_OBJECT_SCENES};
const CountedAchievement GOOD_TIMES{GOOD_TIME.name, &StreakCounters::ho_less_3min, {3, 5, 10}};

// As many finds in as many seconds.
const std::pair<string, int> STREAKS[] = {
    {"ho_complete_task_3", 3}, {"ho_complete_task_5", 5}, {"ho_complete_task_10", 10}};

// Only a record of it: the awards for all scenes go by the counts.
constexpr const char* FAILED = R"({"is_failed":true})";

string KeyOf(const string& scene_name, const string& achievement) { return scene_name + "_" + achievement; }

}  // namespace

void interface::AchShow(AchievementNotice notice) {
  notice.text = "str_achievement_" + notice.text;
  PanelNotificationShow(notice);
}

void AchievementsEngine::GetAchievement(const string& name) {
  if (!std::exchange(profile.achievements.flag[name], true)) interface.AchShow({name});
}

bool AchievementsEngine::IsReached(const string& achievement) const {
  const auto flag = profile.achievements.flag.find(achievement);
  return flag != profile.achievements.flag.end() && flag->second;
}

void AchievementsEngine::Enter(const string& scene_name) {
  played_ = scene_name;
  unaided_ = true;
}

// Minigames

void AchievementsEngine::StartMgAchievements(const string& minigame) {
  Trace("public.StartMgAchievements " + minigame);
  Enter(minigame);
  StartAttempt(QUICK_MINIGAME);
}

void AchievementsEngine::CountSkipMgAchievement() {
  unaided_ = false;
  Delete(ClockOf(QUICK_MINIGAME.name));
  Keep(played_, QUICK_MINIGAME.name, {});
  profile.achievements.data[profile.currentprogress][NO_SKIP.name + "_all"] = FAILED;
}

void AchievementsEngine::ShowMgAchievements() {
  Trace("public.ShowMgAchievements");
  if (std::exchange(unaided_, false))
    if (const int reached = Count(NO_SKIP)) interface.AchShow({NO_SKIP.name, reached});
  if (IsInTime(QUICK_MINIGAME.name)) GetAchievement(QUICK_MINIGAME.name);
  Delete(ClockOf(QUICK_MINIGAME.name));
}

// Hidden-object scenes

void AchievementsEngine::StartHoAchievements(const string& scene_name) {
  Trace("StartHoAchievements " + scene_name);
  Enter(scene_name);
  for (const auto& achievement : {QUICK_SCENE, GOOD_TIME, PATIENCE}) StartAttempt(achievement);

  streaks_.clear();
  for (const auto& [streak, needed] : STREAKS) {
    Delete(ClockOf(streak));
    const auto running = GoOnWith(streak);
    if (!running || IsReached(streak)) continue;
    streaks_[streak] = running->finds;
    StartClock(streak, std::min<double>(running->left, needed));
  }
}

void AchievementsEngine::CountTaskHoAchievement() {
  for (const auto& [streak, needed] : STREAKS) {
    if (IsReached(streak)) continue;
    if (!IsInTime(streak)) {
      streaks_[streak] = 0;
      StartClock(streak, needed);
    }
    if (++streaks_[streak] == needed) GetAchievement(streak);
  }
}

void AchievementsEngine::CountHintHoAchievement() { unaided_ = false; }

void AchievementsEngine::TaskHoWithoutHintFailed() const {
  profile.achievements.data[profile.currentprogress][NO_HINT.name + "_all"] = FAILED;
}

// The win box opens.
void AchievementsEngine::StopHoAchievements() {
  Trace("StopHoAchievements");
  to_announce_.clear();
  if (IsInTime(QUICK_SCENE.name)) {
    profile.achievements.flag[QUICK_SCENE.name] = true;
    to_announce_.emplace_back(QUICK_SCENE.name, std::nullopt);
  }
  if (IsInTime(GOOD_TIME.name))
    if (const int reached = Count(GOOD_TIMES)) to_announce_.emplace_back(GOOD_TIME.name, reached);
  for (const auto& achievement : {QUICK_SCENE, GOOD_TIME, PATIENCE}) Delete(ClockOf(achievement.name));

  if (std::exchange(unaided_, false))
    if (const int reached = Count(NO_HINT)) interface.AchShow({NO_HINT.name, reached});
}

// It was closed.
void AchievementsEngine::ShowHoAchievements() {
  Trace("ShowHoAchievements");
  for (const auto& [achievement, reached] : std::exchange(to_announce_, {})) interface.AchShow({achievement, reached});
}

// Counts

int AchievementsEngine::Count(const CountedAchievement& achievement) const {
  Achievements& earned = profile.achievements;
  const auto count = achievement.count;
  ++((profile.currentprogress == "ext" ? earned.counter_ext : earned.counter_std).*count);

  const int won = earned.counter_std.*count + earned.counter_ext.*count;
  int& best = earned.counter.*count;
  if (won > best && std::ranges::count(achievement.levels, won)) return best = won;
  if (won == achievement.all) {
    earned.flag[achievement.name + "_all"] = true;
    interface.AchShow({achievement.name + "_all"});
  }
  return 0;
}

void AchievementsEngine::ForgetAttempts(const string& progress_type) {
  profile.achievements.data.erase(progress_type);
  if (progress_type == "std") profile.achievements.counter_std = {};
  if (progress_type == "ext") profile.achievements.counter_ext = {};
}

// Clocks

void AchievementsEngine::StartAttempt(const TimedAchievement& achievement) {
  if (IsReached(achievement.name)) return;
  const bool ran_out = Exists(ClockOf(achievement.name)) && !IsInTime(achievement.name);
  const Attempt attempt = GoOnWith(achievement.name).value_or(Attempt{achievement.seconds});
  if (ran_out || attempt.left == 0) return;
  StartClock(achievement.name, std::min(attempt.left, achievement.seconds))
      .Then([this, achievement, scene_name = played_] { TimeIsUp(achievement, scene_name); });
}

Ending AchievementsEngine::StartClock(const string& achievement, double seconds) const {
  const string clock = ClockOf(achievement);
  Create(clock, Kind::Timer);
  Attach(clock, cmn.GetShownRoom());
  return scene.StartTimer(clock, seconds);
}

void AchievementsEngine::TimeIsUp(const TimedAchievement& achievement, const string& scene_name) {
  // Only time in the scene counts: whoever left it begins again, or goes on where the profile says.
  const string clock = "tmr_" + KeyOf(scene_name, achievement.name);
  if (!scene.IsShown(clock)) return Delete(clock);
  if (achievement.name == PATIENCE.name) GetAchievement(PATIENCE.name);
  if (achievement.one_chance) Keep(scene_name, achievement.name, {});
}

void AchievementsEngine::SaveAchievementsTimers() const {
  vector<string> achievements{QUICK_MINIGAME.name, QUICK_SCENE.name, GOOD_TIME.name, PATIENCE.name};
  for (const auto& [streak, needed] : STREAKS) achievements.push_back(streak);
  for (const string& achievement : achievements) {
    const string clock = ClockOf(achievement);
    if (!IsInTime(achievement) || !scene.IsShown(clock)) continue;
    const auto streak = streaks_.find(achievement);
    Keep(played_, achievement, {scene.TimeLeft(clock), streak == streaks_.end() ? 0 : streak->second});
  }
}

void AchievementsEngine::Keep(const string& scene_name, const string& achievement, Attempt attempt) const {
  profile.achievements.data[profile.currentprogress][KeyOf(scene_name, achievement)] =
      Json{{"left", attempt.left}, {"finds", attempt.finds}}.dump();
}

std::optional<AchievementsEngine::Attempt> AchievementsEngine::GoOnWith(const string& achievement) const {
  auto& kept = profile.achievements.data[profile.currentprogress];
  const auto place = kept.find(KeyOf(played_, achievement));
  if (place == kept.end()) return {};
  const Json json = Json::parse(place->second, nullptr, false);
  const auto number = [&json](const char* key) {
    return json.contains(key) && json[key].is_number() && json[key] >= 0 && json[key] <= LARGEST_KEPT;
  };
  const bool is_sound = number("left") && number("finds");
  const auto attempt = is_sound ? std::optional(Attempt{json["left"], json["finds"]}) : std::nullopt;
  if (!attempt || attempt->left > 0) kept.erase(place);
  return attempt;
}
