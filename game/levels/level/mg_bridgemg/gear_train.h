#pragma once
// The bridge's machine: gears slide into free slots until the drive runs from the input to the output, on two plates.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_bridgemg/gear_pieces.h"

namespace bridgemg {

class GearTrain : public Puzzle {
 public:
  GearTrain(Level& l, Callback won) : Puzzle(l, "bridgemg"), won_(std::move(won)) {}

  void Load() override;
  Script Reset() override;  // the present plate, as does Skip
  Script Skip() override;

 private:
  void Build(const Board& board);
  void Lay(const Board& board);  // the pieces that were built, in another layout
  void OfferMoves() const;       // only what can move glows and takes clicks
  void Hover(const string& piece, bool over) const;
  void SaveBoard() const;  // its rows, and the plate as one more

  // Moves
  void Press(const string& piece);
  void Choose(Cell gear);  // and wait for a click on one of its slots
  void DropChoice();
  Script MoveGear(Cell gear, Cell slot);
  Script MoveQuad(Cell main, Cell step);    // a block of four; `main` is its upper left cell
  void Carry(const vector<Shift>& shifts);  // on the board, not on the screen
  void FinishMove();

  // The machine
  // By the play button, or once the drive is connected: as far as it gets. The plate is solved when that is the output.
  Script Run();
  Script NextPlate();
  // Of a reset or a skip: all but the two great wheels fall off; reversed, they come back.
  Ending DropWave(bool reverse) const;

  Cell CellOf(const string& piece) const;

  Callback won_;
  GearPieces pieces_{level};
  bool loaded_ = false;  // a skip makes the next visit read the save anew
  int plate_ = 1;
  Board built_, board_;  // as the pieces were made, and as they lie now
  std::map<Cell, string> piece_on_;
  std::optional<Cell> chosen_;  // a gear with several slots
};

}  // namespace bridgemg
