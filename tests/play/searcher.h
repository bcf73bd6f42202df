#pragma once
// Plays one hidden-object scene by what the hint shows. The game begins inside it, so its room need not be built.
#include "tests/play/follower.h"

class Searcher : public Follower {
 public:
  static constexpr const char* BOX = "obj_int_dialog_ho_button";

  explicit Searcher(const string& scene_name);  // "shop"

  // Until the last thing is found.
  void Follow(const std::function<void()>& between_steps = {});
  void GoOutAndIn();
  void Reload();
  void ExpectReward();

  ProgressRecord& Record() { return game->profile.Current().events["win_" + name_]; }

 private:
  void GoThrough(const string& gate);

  const string name_;
  string room_;
};
