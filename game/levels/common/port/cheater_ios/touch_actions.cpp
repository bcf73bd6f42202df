#include "game/levels/common/port/cheater_ios/touch_actions.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* LEFT_TO_EARN = "ho_less_1min";
constexpr int SEARCHES_WON = 4;

// One is left out to try what happens at the last one.
enum Share { ALL, ALL_BUT_ONE };

void Find(Level& level, vector<bool> Achievements::*kind, Share share) {
  vector<bool>& found = level.run.profile.achievements.*kind;
  std::fill(found.begin() + (share == ALL ? 0 : 1), found.end(), true);
  level.interface_impl.LayOutCollectibles();  // what is found leaves the scenes
}

void FindPuzzles(Level& level, Share share) {
  Find(level, &Achievements::puzzle, share);
  level.run.engine.trace(share == ALL ? "!!!You get all Puzzles!" : "!!!You get all Puzzles without first!");
}

void Earn(Level& level, Share share) {
  level.run.engine.trace(share == ALL ? "getAllAch" : "getAllAchWithoutFirst");
  for (auto& [name, earned] : level.run.profile.achievements.flag)
    if (share == ALL || name != LEFT_TO_EARN) earned = true;
}

void SignIn(engine::Engine& engine) {
  engine.trace("signIn");
  engine.phone.Request("dialog", "show", "signin");
}

void CountSearches(Level& level) {
  level.run.engine.trace("count ho win 4");
  Achievements& earned = level.run.profile.achievements;
  earned.counter.ho_without_hint = earned.counter_std.ho_without_hint = SEARCHES_WON;
  earned.counter_ext.ho_without_hint = 0;
}

}  // namespace

vector<TouchAction> TouchActions(Level& level) {
  return {
      {"testFunc", [&level] { level.run.engine.trace("public.testFunc() is run"); }},
      {"AndroidBack", [&level] { level.port.AndroidBackPressed(); }},
      {"getAllCollect", [&level] { Find(level, &Achievements::miniature, ALL); }},
      {"getAllCollectWithoutFirst", [&level] { Find(level, &Achievements::miniature, ALL_BUT_ONE); }},
      {"getAllAch", [&level] { Earn(level, ALL); }},
      {"getAllAchWithoutFirst", [&level] { Earn(level, ALL_BUT_ONE); }},
      {"getAllPuzzlesWithoutFirst", [&level] { FindPuzzles(level, ALL_BUT_ONE); }},
      {"getAllPuzzles", [&level] { FindPuzzles(level, ALL); }},
      {"signIn", [&level] { SignIn(level.run.engine); }},
      {"get_in_log_all_progress_port", [] {}},  // for a chapter that lists its events by room; none does
      {"count ho win 4", [&level] { CountSearches(level); }},
  };
}
