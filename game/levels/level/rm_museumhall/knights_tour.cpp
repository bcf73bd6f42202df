#include "game/levels/level/rm_museumhall/knights_tour.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/levels/common/puzzles/together.h"

namespace museumhall {
namespace {

constexpr int SIDE = 4;
constexpr double HOP_AFTER = 0.1, HOP_TIME = 0.5, LIGHT_TIME = 0.15, STEP_TIME = 0.1, WAVE_TIME = 1.25;  // seconds
constexpr double IN_THE_AIR = 1.3;                                                                       // scale
constexpr double LIGHT_LAYER = 3;

constexpr const char* PIECE = "obj_chess_zoom_whiterook";
// On the lid of the game box, in the close-up and in the room
constexpr const char* SMALL_BOARDS[] = {"obj_chess_lid", "obj_museumhall_chess_lid"};

string Picture(Square square) {
  return "spr_chess_zoom_place_" + std::to_string(square.row) + "_" + std::to_string(square.column);
}
string LightOf(Square square) { return Picture(square) + "_lig"; }

vector<Square> AllSquares() {
  vector<Square> squares;
  for (int row = 1; row <= SIDE; ++row)
    for (int column = 1; column <= SIDE; ++column) squares.push_back({row, column});
  return squares;
}

bool IsKnightsMove(Square from, Square to) { return std::abs((from.row - to.row) * (from.column - to.column)) == 2; }

// The piece stands on the first square, which it has visited.
Tour Board(int others) {
  Tour tour{.visited = vector(SIDE, vector(SIDE, others))};
  tour.At(tour.piece) = 1;
  return tour;
}

}  // namespace

SavedState LayoutText(const Tour& tour) {
  return nlohmann::json{{"horse", {tour.piece.row, tour.piece.column}}, {"state", tour.visited}}.dump();
}

bool ReadLayout(const SavedState& text, Tour& tour) {
  auto saved = nlohmann::json::parse(text, nullptr, false);
  vector<int> piece;
  if (!saved.is_object() || !::ReadLayout(saved["horse"].dump(), piece) || piece.size() != 2) return false;
  tour.piece = {piece[0], piece[1]};
  const auto is_mark = [](int mark) { return mark == 0 || mark == 1; };
  return std::ranges::count(AllSquares(), tour.piece) && ::ReadLayout(saved["state"].dump(), tour.visited) &&
         std::ranges::all_of(tour.visited, [&](const auto& row) { return std::ranges::all_of(row, is_mark); });
}

bool SamePieces(const Tour& one, const Tour& other) {
  return std::ranges::equal(one.visited, other.visited, {}, std::ranges::size, std::ranges::size);
}

KnightsTour::KnightsTour(Level& l, Callback won) : RoomPuzzle(l, "chessgame", Board(0), Board(1), std::move(won)) {}

void KnightsTour::Build() {
  for (const Square square : AllSquares()) {
    const Object& look = Get(Picture(square));
    Set(LightOf(square), {.x = look.x, .y = look.y, .z = LIGHT_LAYER});
    Set(Picture(square), {.press = [this, square] { MoveTo(square); },
                          .enter = ld.PointerBecomes(CURSOR_HAND),
                          .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  }
}

void KnightsTour::Place() {
  const Object& under_piece = Get(Picture(state.piece));
  Set(PIECE, {.x = under_piece.x, .y = under_piece.y});
  for (const Square square : AllSquares()) {
    const bool in_reach = IsKnightsMove(state.piece, square);
    Set(Picture(square), {.alpha = static_cast<double>(state.At(square)), .input = in_reach});
    Set(LightOf(square), {.alpha = 0});
    Fade(LightOf(square), in_reach ? 1 : 0, LIGHT_TIME);
  }
  for (const char* lid : SMALL_BOARDS) {
    for (const Square square : AllSquares()) ShowSmall(Picture(square), lid);
    ShowSmall(PIECE, lid);
  }
}

Script KnightsTour::MoveTo(Square square) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await Hop(square);
  FinishMove();
}

Script KnightsTour::Hop(Square square) {
  ld.SoundSfx("aud_mmg_chessgame_click");
  state.piece = square;
  state.At(square) = 1;
  co_await Wait(HOP_AFTER);
  Animate(PIECE, Track::Scale,
          {{0, STRAIGHT, Get(PIECE).scale_x}, {HOP_TIME / 2, SLOWING_DOWN, IN_THE_AIR}, {HOP_TIME, SPEEDING_UP, 1}});
  Fade(Picture(square), 1, HOP_TIME, SOFT);
  co_await Move(PIECE, {Get(Picture(square)).x, Get(Picture(square)).y}, HOP_TIME, SOFT);
}

// The first square that differs is turned; the piece stays.
Script KnightsTour::StepTowards(Tour target) {
  for (const Square square : AllSquares()) {
    if (state.At(square) == target.At(square)) continue;
    state.At(square) = target.At(square);
    co_await Fade(Picture(square), state.At(square), STEP_TIME);
    co_return;
  }
}

// The piece hops home while the squares go dark; the move ends once, when both are over.
Script KnightsTour::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  double hop_lasts = 0;
  if (state.piece != start.piece) {
    Hop(start.piece);
    hop_lasts = HOP_AFTER + HOP_TIME;
  }
  for (; state.visited != start.visited; hop_lasts -= STEP_TIME) co_await StepTowards(start);
  if (hop_lasts > 0) co_await Wait(hop_lasts);
  FinishMove();
}

Script KnightsTour::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  while (!IsSolved()) co_await StepTowards(solution);
  FinishMove();
}

// From left to right, in all rows at once.
Script KnightsTour::Celebrate() {
  vector<Ending> waves;
  for (int row = 1; row <= SIDE; ++row) {
    vector<string> lights;
    for (int column = 1; column <= SIDE; ++column) lights.push_back(LightOf({row, column}));
    waves.push_back(Wave(lights, WAVE_TIME));
  }
  co_await Together(waves);
}

}  // namespace museumhall
