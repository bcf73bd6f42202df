#include "game/levels/levelext/rm_entrypointext/domino_chain.h"

#include "game/levels/common/puzzles/saved_fields.h"
#include "game/levels/common/puzzles/together.h"

namespace entrypointext {
namespace {

constexpr int DOMINOES = 12, CELLS = 24;
constexpr double HALF_SIZE = 30, CARRIED_DEPTH = 15;
constexpr Anim::Flight BACK_HOME{.speed = 1000, .speed_pow = 1, .interpolation = STRAIGHT};
constexpr Anim::Flight ALL_AT_ONCE{.speed = 500, .speed_pow = 1, .interpolation = STRAIGHT};
constexpr double BLINK = 0.2;  // seconds

// Where the second half lies, seen from the first
constexpr Point UPRIGHT{0, 34}, LYING{34, 0};
constexpr struct {
  int pips[2];
  Point second_half;
} SET[DOMINOES] = {{{2, 3}, UPRIGHT}, {{2, 3}, LYING},   {{1, 3}, UPRIGHT}, {{2, 1}, UPRIGHT},
                   {{2, 2}, LYING},   {{1, 2}, LYING},   {{3, 2}, UPRIGHT}, {{1, 3}, LYING},
                   {{2, 1}, UPRIGHT}, {{3, 2}, UPRIGHT}, {{3, 1}, LYING},   {{1, 1}, LYING}};

const vector<int> OFF_THE_BOARD{0, 0};
const Chain SKIPPED{{23, 24}, {22, 21}, {19, 20}, {17, 18}, {15, 16}, {13, 14},
                    {2, 1},   {4, 3},   {6, 5},   {8, 7},   {9, 10},  {11, 12}};

constexpr const char* BOARD = "spr_templeexitext_mmg_back";
string Domino(int domino) { return "spr_templeexitext_domino_" + std::to_string(domino + 1); }
string Half(int domino, int half) { return Domino(domino) + "_" + std::to_string(half + 1); }
string Home(int domino) { return Domino(domino) + "_place"; }
string Cell(int cell) { return "obj_templeexitext_mmg_zone_" + std::to_string(cell); }

// 0 where the cell is free; the first cell stands at 0.
vector<int> PipsOnCells(const Chain& chain) {
  vector<int> pips(CELLS);
  for (int domino = 0; domino < DOMINOES; ++domino)
    for (const int half : {0, 1})
      if (const int cell = chain[domino][half]) pips[cell - 1] = SET[domino].pips[half];
  return pips;
}

}  // namespace

DominoChain::DominoChain(Level& l, Callback when_won)
    : RoomPuzzle(l, "templeexitext", Chain(DOMINOES, OFF_THE_BOARD), SKIPPED, std::move(when_won)) {}

void DominoChain::Build() {
  for (int domino = 0; domino < DOMINOES; ++domino) {
    for (const int half : {0, 1}) {
      const Point at = half == 0 ? Point{} : SET[domino].second_half;
      Create(Half(domino, half), Kind::Group,
             {.x = at.x, .y = at.y, .input = false, .input_rect = engine::Centred(HALF_SIZE, HALF_SIZE)});
      Attach(Half(domino, half), Domino(domino));
    }
    Create(Home(domino), Kind::Group, {.x = Get(Domino(domino)).x, .y = Get(Domino(domino)).y});
    Attach(Home(domino), BOARD);
    Set(Domino(domino),
        {.input = true, .press = [this, domino] { Lift(domino); }, .drop = [this, domino] { Drop(domino); }});
  }
}

void DominoChain::Place() {
  for (int domino = 0; domino < DOMINOES; ++domino) {
    const Point at = PlaceOf(domino, state);
    Set(Domino(domino), {.x = at.x, .y = at.y, .z = 0});
  }
}

Point DominoChain::PlaceOf(int domino, const Chain& chain) const {
  const int cell = chain[domino][0];
  const Object& place = Get(cell ? Cell(cell) : Home(domino));
  return {place.x, place.y};
}

// Moves

void DominoChain::Lift(int domino) {
  ld.SoundSfx("aud_zz_templeexitext_take");
  state[domino] = OFF_THE_BOARD;
  Set(Domino(domino), {.z = CARRIED_DEPTH});
  scene.StartDrag(Domino(domino));
}

Script DominoChain::Drop(int domino) {
  Locked lock(ld);
  ld.SoundSfx("aud_zz_templeexitext_drop");
  state[domino] = FreeCellsUnder(domino);
  if (state[domino] == OFF_THE_BOARD) co_await ld.Fly(Domino(domino), PlaceOf(domino, state), BACK_HOME);
  FinishMove();
}

// Two that follow each other along the chain, or none.
vector<int> DominoChain::FreeCellsUnder(int domino) const {
  const vector<int> pips = PipsOnCells(state);
  const auto lies_on = [&](int half, int cell) {
    return cell >= 1 && cell <= CELLS && scene.Overlap(Half(domino, half), Cell(cell));
  };
  int first = CELLS;
  while (first > 0 && !lies_on(0, first)) --first;
  const int second = lies_on(1, first + 1) ? first + 1 : first - 1;
  if (first == 0 || !lies_on(1, second) || pips[first - 1] || pips[second - 1]) return OFF_THE_BOARD;
  return {first, second};
}

Script DominoChain::StepTowards(Chain target) {
  vector<Ending> flights;
  for (int domino = 0; domino < DOMINOES; ++domino)
    flights.push_back(ld.Fly(Domino(domino), PlaceOf(domino, target), ALL_AT_ONCE));
  co_await Together(std::move(flights));
  state = target;
}

// The two ends of the chain touch nothing.
bool DominoChain::IsSolved() const {
  const vector<int> pips = PipsOnCells(state);
  for (int cell = 1; cell + 1 < CELLS; cell += 2)
    if (pips[cell] == 0 || pips[cell] != pips[cell + 1]) return false;
  return true;
}

Script DominoChain::Celebrate() {
  ld.SoundSfx("aud_zz_templeexitext_win");
  co_await Animate("spr_templeexitext_chipsglow", Track::Alpha,
                   {{0, STRAIGHT, 0},
                    {BLINK, STRAIGHT, 1},
                    {2 * BLINK, STRAIGHT, 0},
                    {3 * BLINK, STRAIGHT, 1},
                    {4 * BLINK, STRAIGHT, 0}});
}

// The saved state also tells the pips, of each cell and of each domino. They follow from the cells, and are not read.

SavedState DominoChain::ToText(const Chain& chain) const {
  Chain records = chain;
  for (int domino = 0; domino < DOMINOES; ++domino)
    for (const int pips : SET[domino].pips) records[domino].push_back(pips);
  return nlohmann::json{{"plate", PipsOnCells(chain)}, {"domino", records}}.dump();
}

bool DominoChain::FromText(const SavedState& text, Chain& chain) const {
  if (!ReadLayout(saved::Field(saved::Parse(text), "domino").dump(), chain)) return false;
  for (vector<int>& cells : chain) cells.resize(2);
  return true;
}

bool DominoChain::IsPossible(const Chain& saved) const {
  if (std::ssize(saved) != DOMINOES) return false;
  std::set<int> taken;
  for (int domino = 0; domino < DOMINOES; ++domino) {
    const vector<int>& cells = saved[domino];
    if (cells == OFF_THE_BOARD) continue;
    for (const int cell : cells)
      if (cell < 1 || cell > CELLS || !taken.insert(cell).second) return false;
    const Object &first = Get(Cell(cells[0])), &second = Get(Cell(cells[1]));
    const Point way = SET[domino].second_half;
    if (second.x - first.x != way.x || second.y - first.y != way.y) return false;
  }
  return true;
}

}  // namespace entrypointext
