#pragma once
// The items and places of the map that is played: how they look, and what happens when the figure comes to one.
#include "game/levels/level/mg_trails/trail_rules.h"
#include "game/shared/stagehand.h"

namespace trails {

inline constexpr const char* FIGURE = "obj_trails_player";
inline const string PICTURES = "assets/levels/level/mg_trails/";
inline string RootOf(int lvl) { return "obj_trails_" + std::to_string(lvl) + "_root"; }

class Things : public Stagehand {
 public:
  Things(Level& for_level, Journey& journey) : Stagehand(for_level), journey_(journey) {}

  void build_interactives() const;
  void restore_interactives() const;  // all at once as the journey has them
  void restore_env() const;           // while it burns
  void PutCarriedBack() const;
  Script game_player_interaction(Cell cell);  // an active one, beside the figure

 private:
  void RestoreItem(int pair) const;
  void RestorePlace(int pair) const;
  void LetWait(int pair) const;

  Script game_player_interaction_get(int pair);
  Script game_player_interaction_use(int pair);
  Script play_need(int pair);

  const Pair& PairAt(int pair) const { return journey_.map().interactives[pair]; }
  bool Yields(int pair) const;  // the next pair's item
  string Sprite(int pair) const;
  string Clip(int pair) const;
  string obj_static(int pair) const { return Clip(pair) + "_static"; }

  Journey& journey_;
};

}  // namespace trails
