#pragma once
// A puzzle whose pieces change places two at a time: a click selects one, a second click names the other.
#include "game/levels/common/puzzles/room_puzzle.h"

class SwapPuzzle : public RoomPuzzle<vector<int>> {  // for each place, the piece that stands there: 1, 2...
 public:
  using RoomPuzzle::RoomPuzzle;

 protected:
  Script Press(int piece);
  int PlaceOf(int piece) const;

  virtual bool MaySwap(int /*from*/, int /*to*/) const { return true; }
  virtual void Refused() {}  // the second piece was one that it may not swap with
  virtual Ending Light(int piece, bool on) = 0;
  virtual Ending Select(int piece, bool on) { return Light(piece, on); }
  virtual double SwapPause() const;  // seconds in which both are lit, before they travel
  // Sends both to the places that the layout has for them by now, and tells the seconds that it takes.
  virtual double Travel(int piece, int other) = 0;

 private:
  Script StepTowards(vector<int> target) override;
  void LetGo() override;
  Script Swap(int piece, int other);

  int selected_ = 0;
};
