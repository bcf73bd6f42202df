#pragma once
// The items and places of the map that is played: how they look, and what happens when the figure comes to one.
#include "game/levels/level/mg_trails/trail_rules.h"
#include "game/shared/stagehand.h"

namespace trails {

inline constexpr const char* FIGURE = "obj_trails_player";
inline const string PICTURES = "assets/levels/level/mg_trails/";
inline string RootOf(int map_number) { return "obj_trails_" + std::to_string(map_number) + "_root"; }

class Things : public Stagehand {
 public:
  Things(Level& for_level, Journey& journey) : Stagehand(for_level), journey_(journey) {}

  void Build() const;
  void Restore() const;    // all at once as the journey has them
  void SoundFire() const;  // while it burns
  void PutCarriedBack() const;
  Script Meet(Cell cell);  // what waits there, beside the figure

 private:
  void RestoreItem(int pair) const;
  void RestorePlace(int pair) const;
  void LetWait(int pair) const;  // the place, for its item

  Script PickUp(int pair);
  Script Use(int pair);     // the carried item at its place
  Script Refuse(int pair);  // a place to which the figure comes without its item

  const Pair& PairAt(int pair) const { return journey_.map().pairs[pair]; }
  bool Yields(int pair) const;  // the next pair's item
  string Sprite(int pair) const;
  string Clip(int pair) const;
  string StandingClip(int pair) const { return Clip(pair) + "_static"; }

  Journey& journey_;
};

}  // namespace trails
