#pragma once
// The bridge's machine: gears slide into free slots until the drive runs from the input to the output, on two plates.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_bridgemg/gear_pieces.h"

namespace bridgemg {

class GearTrain : public Puzzle {
 public:
  GearTrain(Level& l, Callback won) : Puzzle(l, "bridgemg"), won_(std::move(won)) {}

  void Load() override;
  Script Reset() override;
  Script Skip() override;  // one level

 private:
  void Build(const Board& board);
  void Lay(const Board& board);  // the pieces that were built, in another layout
  void OfferMoves() const;       // only what can move glows and takes clicks
  void Hover(const string& piece, bool over) const;
  void SaveBoard() const;  // its rows, and the level as one more

  // Moves
  void Press(const string& piece);
  void Choose(Cell gear);  // and wait for a click on one of its slots
  void DropChoice();
  Script MoveGear(Cell gear, Cell slot);
  Script MoveQuad(Cell main, Cell step);
  void Carry(const vector<Shift>& shifts);  // on the board, not on the screen
  void FinishMove();

  // The machine
  Script Run();  // as far as the drive gets; this level is solved when that is the output
  Script NextLevel();
  Ending DropWave(bool reverse) const;  // every loose piece falls off; reversed, they come back

  Cell CellOf(const string& piece) const;

  Callback won_;
  GearPieces pieces_{level};
  bool loaded_ = false;
  int lvl_ = 1;
  Board built_, board_;
  std::map<Cell, string> piece_on_;
  std::optional<Cell> chosen_;  // a gear with several slots
};

}  // namespace bridgemg
