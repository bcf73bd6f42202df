#pragma once
// The creature's board: the player lays arrows, and the fire must burn every tile on one way without crossing it.
#include "game/levels/common/puzzles/object_pool.h"
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_firevostral/fire_point.h"

class FireBoard : public RoomPuzzle<fire::Board> {
 public:
  FireBoard(Level& level, Callback won);

  Script Skip() override;
  void DropSparks() { blows_.destroy(); }

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(fire::Board target) override;
  bool IsPossible(const fire::Board& saved) const override { return fire::IsPossible(saved); }
  bool IsSolved() const override { return false; }  // the fire finds out
  void LetGo() override;

  void AddPicture(const string& name, const string& parent, double size, const string& picture) const;
  void BuildArrow(int arrow);
  string PieceOn(fire::Cell cell) const;  // the arrow, else the tile

  // The player's hand
  void event_startdrag(int arrow);
  Script event_dragdrop(int arrow);
  Ending anim_obj_fly(int arrow) const;
  Ending anim_place_wave(Point from) const;

  // The fire
  Script point_go();
  void Blow(const string& piece, fire::Way way);
  Ending drop_obj(const string& piece, fire::Way way) const;

  FirePoint fire_;
  ObjectPool blows_;
};
