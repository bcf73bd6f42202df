#pragma once
// The creature's board: the player lays arrows, and the fire must burn every tile on one way without crossing it.
#include "game/levels/common/puzzles/object_pool.h"
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_firevostral/fire_point.h"

namespace firevostral {

class FireBoard : public RoomPuzzle<Board> {
 public:
  FireBoard(Level& level, Callback won);

  Script Skip() override;
  void DropSparks() { blows_.destroy(); }  // the spare ones

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Board target) override;
  bool IsPossible(const Board& saved) const override { return firevostral::IsPossible(saved); }
  bool IsSolved() const override { return false; }  // the fire finds out
  void LetGo() override;

  void AddPicture(const string& name, const string& parent, double size, const string& picture) const;
  void BuildArrow(int arrow);
  string PieceOn(Cell cell) const;  // the arrow, else the tile

  // The player's hand
  void PickUp(int arrow);
  Script Drop(int arrow);
  Ending Fly(int arrow) const;      // to where the board has it
  Ending Ripple(Point from) const;  // over the whole board, from a newly laid arrow

  // The fire
  Script Burn();                                        // the whole run, until the fire wins or all comes back
  void Blow(const string& piece, Way way);              // sparks
  Ending KnockOff(const string& piece, Way way) const;  // the board

  FirePoint fire_;
  ObjectPool blows_;
};

}  // namespace firevostral
