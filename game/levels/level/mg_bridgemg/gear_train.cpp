/*
 * Plays the gear puzzle: a press becomes a move, the move changes the board, and a connected drive
 * runs the machine and leads to the next plate or to won_. board_ holds the codes and piece_on_
 * the names of the pieces on the same cells, so Carry and Lay change both together. Build makes
 * the pieces of a layout, and Lay must follow it to place them and offer moves. Moves, runs and
 * plate changes hold a lock while they animate, and some start the next one under their own lock.
 */
#include "game/levels/level/mg_bridgemg/gear_train.h"

#include <algorithm>

#include "game/levels/common/puzzles/together.h"

namespace bridgemg {
namespace {

constexpr const char* SCENE = "mg_bridgemg";
constexpr const char* BAR = "spr_bridgemg_back2_tr";
constexpr Point BAR_PLACE{369, 500}, WAVE_ORIGIN{112, 700};

constexpr double RUN_PAUSE = 0.2, GEAR_TO_GEAR = 0.015;
constexpr double WHEEL_TURNS = 12.0 / 16;  // while a gear turns once
constexpr double PLATE_HOLD = 1, PLATE_SLIDE_TIME = 1, PLATE_SLIDE = 900;

string PlayButton(int plate, const string& part) { return "spr_bridgemg_play_" + std::to_string(plate) + "_" + part; }

}  // namespace

void GearTrain::Load() {
  // A later visit finds the board as it was left, unless Skip has cleared loaded_.
  if (std::exchange(loaded_, true)) return;
  plate_ = 1;
  Board board = StartBoard(plate_), saved;
  const bool readable = ReadLayout(Saved(), saved) && !saved.empty() && saved.back().size() == 1;
  // The last row holds just the plate number, as SaveBoard writes it. Without one the plate is 0,
  // which IsPossible refuses, and the start layout of plate 1 stands.
  const int plate = readable ? saved.back().front() : 0;
  if (readable) saved.pop_back();
  if (IsPossible(plate, saved)) {
    plate_ = plate;
    board = saved;
  } else {
    TellDamage();
  }
  // Built from the start layout even for a saved board, so that the pieces get the same names; Lay
  // then puts them where the save has them.
  Build(StartBoard(plate_));
  Lay(board);
  Attach(GearPieces::Plate(plate_), SCENE);
  if (IsDone()) Set(GearPieces::Plate(plate_), {.input = false});
}

void GearTrain::Build(const Board& board) {
  built_ = board;
  for (const Cell cell : Pieces(board)) {
    pieces_.Make(plate_, cell, At(board, cell));
    const string piece = GearPieces::NameFor(plate_, cell);
    // The handlers hold the name and not the cell, because a piece changes cells while its name
    // stays.
    Set(piece, {.press = [this, piece] { Press(piece); },
                .enter = [this, piece] { Hover(piece, true); },
                .leave = [this, piece] { Hover(piece, false); }});
  }
  for (const Cell main : Quads(board)) pieces_.MakeQuad(GearPieces::NameFor(plate_, main));
  // Run itself does not ask whether the lock is taken, since moves call it under their own, so the
  // button has to ask.
  const auto run = [this] {
    if (!ld.LockStateNow()) Run();
  };
  Piece(PlayButton(plate_, "play"), run, PlayButton(plate_, "light"));
}

void GearTrain::Lay(const Board& board) {
  board_ = board;
  chosen_.reset();
  piece_on_.clear();
  // Both lists go kind by kind, so piece i of one layout stands for piece i of the other. This
  // needs equal counts of each kind, which IsPossible checks for a save.
  const vector<Cell> made_in = Pieces(built_), cells = Pieces(board);
  for (std::size_t i = 0; i < cells.size(); ++i) {
    piece_on_[cells[i]] = GearPieces::NameFor(plate_, made_in[i]);
    pieces_.Stand(piece_on_[cells[i]], cells[i], At(board, cells[i]));
  }
  // DropWave may have thrown the bar off on the last plate, so it is put back along with the
  // pieces.
  Set(BAR, {.x = BAR_PLACE.x, .y = BAR_PLACE.y, .scale = 1, .angle = 0});
  OfferMoves();
}

void GearTrain::OfferMoves() const {
  for (const auto& [cell, piece] : piece_on_) {
    const bool movable = !SlotsFor(plate_, board_, cell).empty();
    Set(piece, {.input = movable});
    pieces_.MarkMovable(piece, movable);
  }
  // Must follow the loop above, which switches quad cells off because SlotsFor gives them no
  // slots. The main piece takes the input, while the glow goes to the four.
  for (const Cell main : Quads(board_)) {
    if (!StepFor(plate_, board_, main)) continue;
    Set(piece_on_.at(main), {.input = true});
    for (const Cell part : QUAD_CELLS) pieces_.MarkMovable(piece_on_.at(main + part), true);
  }
}

Cell GearTrain::CellOf(const string& piece) const {
  return std::ranges::find(piece_on_, piece, &decltype(piece_on_)::value_type::second)->first;
}

void GearTrain::Hover(const string& piece, bool over) const {
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  pieces_.Light(piece, over);
  for (const Cell main : Quads(board_))
    if (piece_on_.at(main) == piece)
      for (const Cell part : QUAD_CELLS) pieces_.Light(piece_on_.at(main + part), over);
}

void GearTrain::SaveBoard() const {
  Board saved = board_;
  saved.push_back({plate_});
  Save(LayoutText(saved));
}

// Moves

void GearTrain::Press(const string& piece) {
  if (ld.LockStateNow()) return;
  const Cell cell = CellOf(piece);
  // Copied before DropChoice clears it, since a click on a slot still needs to know which gear was
  // chosen.
  const std::optional<Cell> chosen = chosen_;
  DropChoice();
  const vector<Cell> slots = SlotsFor(plate_, board_, cell);
  if (At(board_, cell) == QUAD) {
    if (const auto step = StepFor(plate_, board_, cell)) MoveQuad(cell, *step);
  } else if (At(board_, cell) == SLOT) {
    if (chosen) MoveGear(*chosen, cell);
  } else if (slots.size() == 1) {
    MoveGear(cell, slots.front());
  } else if (!slots.empty()) {
    Choose(cell);
  }
}

void GearTrain::Choose(Cell gear) {
  ld.SoundSfxGame("aud_mg_bridge_click");
  chosen_ = gear;
  Set(piece_on_.at(gear), {.input = false});
  for (const Cell slot : SlotsFor(plate_, board_, gear)) pieces_.MarkChoice(piece_on_.at(slot), true);
}

void GearTrain::DropChoice() {
  if (!chosen_) return;
  Set(piece_on_.at(*chosen_), {.input = true});
  // Works out again the slots that Choose marked, so the board must not change between the two
  // calls.
  for (const Cell slot : SlotsFor(plate_, board_, *chosen_)) pieces_.MarkChoice(piece_on_.at(slot), false);
  chosen_.reset();
}

Script GearTrain::MoveGear(Cell gear, Cell slot) {
  Locked lock(ld);
  ld.SoundSfxGame("aud_mg_bridge_move");
  // Carried before the slides: the map now gives the slot's piece at the gear's old cell, and the
  // gear's piece at the slot's.
  Carry({{gear, slot}, {slot, gear}});
  pieces_.Slide(piece_on_.at(gear), gear, 1);
  co_await pieces_.Slide(piece_on_.at(slot), slot, 1);
  FinishMove();
}

Script GearTrain::MoveQuad(Cell main, Cell step) {
  Locked lock(ld);
  ld.SoundSfxGame("aud_mg_bridge_move");
  pieces_.ShakeQuad(piece_on_.at(main));
  for (const Cell part : QUAD_CELLS) pieces_.PushOut(piece_on_.at(main + part), part);

  // The sense changes from piece to piece, and a line has three: no two neighbours turn alike.
  const vector<Shift> shifts = QuadShifts(main, step);
  vector<Ending> slides;
  // The six senses are 1, -1, 1 for the first line and -1, 1, -1 for the second. The slides look
  // pieces up by their old cells, so Carry has to come after them, unlike in MoveGear.
  for (const auto& [from, to] : shifts)
    slides.push_back(pieces_.Slide(piece_on_.at(from), to, slides.size() % 2 ? -1 : 1));
  Carry(shifts);
  co_await Together(std::move(slides));
  FinishMove();
}

void GearTrain::Carry(const vector<Shift>& shifts) {
  // Needed for the same reason as the copy in Apply: a cell's old piece may be wanted after the
  // cell has been given a new one.
  const auto before = piece_on_;
  for (const auto& [from, to] : shifts) piece_on_[to] = before.at(from);
  Apply(board_, shifts);
}

void GearTrain::FinishMove() {
  // A connecting move is neither saved nor followed by new offers here, since Run goes on to
  // NextPlate, which saves, or to won_.
  if (IsConnected(board_)) {
    Run();
    return;
  }
  SaveBoard();
  OfferMoves();
}

// The machine

Script GearTrain::Run() {
  Locked lock(ld);
  ld.Light(PlayButton(plate_, "play"), true);
  co_await Wait(RUN_PAUSE);

  vector<Ending> spins;
  for (const Cell cell : Driven(board_)) {
    const double turns = cell == INPUT_CELL || cell == OUTPUT_CELL ? WHEEL_TURNS : 1;
    // The first piece waits 0.015 and the tenth 0.15, so the motion spreads from the input in the
    // order of Driven. Neighbours differ in IsEven and so turn opposite ways.
    const double pause = GEAR_TO_GEAR * (spins.size() + 1);
    spins.push_back(pieces_.Spin(piece_on_.at(cell), cell.IsEven() ? turns : -turns, pause));
  }
  const bool connected = IsConnected(board_);
  ld.SoundSfx(connected ? "aud_mg_bridge_win" : "aud_mg_bridge_play");
  co_await Together(std::move(spins));

  ld.Light(PlayButton(plate_, "play"), false);
  if (!connected) co_return;
  if (plate_ < PLATES)
    NextPlate();
  else
    won_();
}

// The solved plate slides away, and the next one lies under it.
Script GearTrain::NextPlate() {
  Locked lock(ld);
  // Taken before plate_ goes up, as the old plate is still to be moved and deleted under this
  // name.
  const string solved = GearPieces::Plate(plate_);
  ++plate_;
  Build(StartBoard(plate_));
  Lay(built_);
  Attach(GearPieces::Plate(plate_), SCENE);
  co_await Wait(PLATE_HOLD);
  ld.SoundSfx("aud_mg_bridge_next");
  co_await Move(solved, {0, PLATE_SLIDE}, PLATE_SLIDE_TIME, SPEEDING_UP);
  Delete(solved);
  // Saved last, so the save does not name the new plate until the old one is gone.
  SaveBoard();
}

Ending GearTrain::DropWave(bool reverse) const {
  vector<string> loose;
  for (const auto& [cell, piece] : piece_on_)
    if (cell != INPUT_CELL && cell != OUTPUT_CELL) loose.push_back(piece);
  if (plate_ == PLATES) loose.push_back(BAR);
  return ld.ObjsDropWave(loose, WAVE_ORIGIN, {.reverse = reverse});
}

Script GearTrain::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  DropChoice();
  ld.SoundSfx("aud_mg_bridge_skip");
  co_await DropWave(false);
  // Laid out between the two waves, after the pieces have fallen and before they come back.
  Lay(StartBoard(plate_));
  SaveBoard();
  co_await DropWave(true);
}

Script GearTrain::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  DropChoice();
  ld.SoundSfxGame("aud_mg_bridge_skip");
  co_await DropWave(false);

  // The solved layout has other pieces, and is never saved: a game that ends now begins the plate again.
  loaded_ = false;
  // Set for the sake of the save alone: piece_on_ still names the old pieces, which the loop below
  // needs, and Lay soon replaces the board.
  board_ = StartBoard(plate_);
  SaveBoard();
  // The old pieces go before Build, because names come from cells and the solved layout uses many
  // of the same cells.
  for (const auto& [cell, piece] : piece_on_) Delete(piece);
  Build(SkipBoard(plate_));
  Lay(built_);
  co_await DropWave(true);
  // The solved layout is connected, so this run ends in NextPlate or won_.
  Run();
}

}  // namespace bridgemg
