#pragma once
// A picture in pieces, as the board of a minigame. The player carries a piece above all others; only its middle counts
// when it is let go.
#include "game/levels/common/puzzles/room_puzzle.h"

class Jigsaw : public Puzzle {
 protected:
  // `grip`: the side of the square, in points, that counts as a carried piece's middle.
  Jigsaw(Level& level, const string& name, double grip, Callback won);

  void Carry(const string& piece) const;
  bool LiesOver(const string& piece, const string& place) const { return scene.Overlap(piece, place); }
  void LetGo(const string& piece) const;                // it is taken by its whole picture again
  void Raise(const string& piece, double depth) const;  // into the scene itself, without a jump

  static double AngleOf(int quarter_turns);
  static int TurnedOnce(int quarter_turns);  // clockwise
  // The shorter way round, at so many radians a second.
  Ending TurnTo(const string& object, int quarter_turns, double speed) const;

  const string board;  // the minigame's scene
  const Callback won;

 private:
  const double grip_;
};
