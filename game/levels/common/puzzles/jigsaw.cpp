/*
 * Moves and turns the pieces of a picture for the puzzles built on it. Carry lifts a piece into
 * the board's own frame and shrinks its input area to the grip; LetGo gives the whole area back.
 */
#include "game/levels/common/puzzles/jigsaw.h"

#include <numbers>

namespace {
constexpr double CARRIED_DEPTH = 33;
constexpr int QUARTERS = 4;
}  // namespace

Jigsaw::Jigsaw(Level& l, const string& puzzle, double grip, Callback when_won)
    : Puzzle(l, puzzle), board("mg_" + puzzle), won(std::move(when_won)), grip_(grip) {}

void Jigsaw::Carry(const string& piece) const {
  Raise(piece, CARRIED_DEPTH);
  Set(piece, {.input_rect = engine::Centred(grip_, grip_)});
  scene.StartDrag(piece);
}

void Jigsaw::LetGo(const string& piece) const { Set(piece, {.input_rect = WHOLE}); }

void Jigsaw::Raise(const string& piece, double depth) const {
  // The place is read before Attach changes the parent; read later, it would no longer tell where
  // the piece was seen.
  const Point at = scene.InFrameOf(piece, board);
  Attach(piece, board);
  Set(piece, {.x = at.x, .y = at.y, .z = depth});
}

double Jigsaw::AngleOf(int quarter_turns) { return quarter_turns * std::numbers::pi / 2; }

// Adding 3 stands for taking 1 away and keeps `%` off negative numbers: 1 gives 0, and 0 gives 3.
int Jigsaw::TurnedOnce(int quarter_turns) { return (quarter_turns + QUARTERS - 1) % QUARTERS; }

Ending Jigsaw::TurnTo(const string& object, int quarter_turns, double speed) const {
  return ld.AngNorm(object, AngleOf(quarter_turns), {.speed = speed, .speed_pow = 1});
}
