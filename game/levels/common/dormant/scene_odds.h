#pragma once
// Small helps that no scene of this game asks for yet.
#include <map>
#include <optional>

#include "game/shared/stagehand.h"

class SceneOdds : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A puff where the player clicked, of the particles "fx_micro_click_<kind>"; a few at a time in each place.
  struct Puff {
    double pos_z = 39;
    double t_delay = 0.2, life_time = 2;  // seconds
    std::optional<int> count_max;         // alive at once; as many as fit into a life unless told
  };
  void MicroClick(const string& kind, const Puff& puff);

  bool IsLastActionLeft(const vector<string>& events) const;  // all are done but one

  // Deletes an object that a clip moves, and leaves an empty "taged_<object>" in its place. Any other is left alone.
  void TagedObjDel(const string& object) const;
  static string StringUpperFirst(string text);

  // Writes all that hangs under an object to the trace, with the properties named: "x", "alpha", "input" ...
  void ShowObjTree(const string& object, const vector<string>& show_params = {}) const;

 private:
  string TreeText(const string& object, const string& indent, const vector<string>& show_params) const;

  std::map<string, int> alive_;  // by place and kind
  int puffs_ = 0;
};
