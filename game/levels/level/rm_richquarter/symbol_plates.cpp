#include "game/levels/level/rm_richquarter/symbol_plates.h"

#include <algorithm>

namespace richquarter {
namespace {

constexpr int PLATES = 6;
constexpr int TURNED_BY[PLATES][3] = {{1, 2, 4}, {2, 3, 4}, {3, 5, 6}, {4, 3, 6}, {2, 3, 5}, {6, 1, 2}};
const vector<int> START{1, 1, 1, 1, 1, 1}, SOLVED{0, 0, 1, 1, 0, 1};
constexpr double TURN_TIME = 0.5;  // seconds
constexpr const char* BOARD_IN_STREET = "spr_richquarter_plates";

string Plate(int plate) { return "spr_veranda_plate_" + std::to_string(plate); }
string Cover(int plate) { return Plate(plate) + "_cover"; }

}  // namespace

SymbolPlates::SymbolPlates(Level& l, Callback won) : RoomPuzzle(l, "symbols", START, SOLVED, std::move(won)) {}

void SymbolPlates::Build() {
  for (int plate = 1; plate <= PLATES; ++plate) Piece(Plate(plate), [this, plate] { Press(plate); });
}

void SymbolPlates::Place() {
  for (int plate = 1; plate <= PLATES; ++plate) {
    Set(Cover(plate), {.scale_x = state[plate - 1], .alpha = state[plate - 1]});
    ShowSmall(Cover(plate), ShowSmall(Plate(plate), BOARD_IN_STREET));
  }
}

Script SymbolPlates::Press(int plate) {
  Locked lock(ld);
  if (!lock.First() || IsDone()) co_return;
  vector<int> turned = state;
  for (const int cover : TURNED_BY[plate - 1]) turned[cover - 1] = 1 - turned[cover - 1];
  ld.SoundSfx("aud_mmg_symbols_rotate");
  co_await StepTowards(turned);
  FinishMove();
}

Script SymbolPlates::StepTowards(vector<int> target) {
  for (int plate = 1; plate <= PLATES; ++plate) {
    const double from = state[plate - 1], to = target[plate - 1];
    for (const Track track : {Track::ScaleX, Track::Alpha})
      Animate(Cover(plate), track, {{0, STRAIGHT, from}, {TURN_TIME, STRAIGHT, to}});
  }
  state = target;
  co_await Wait(TURN_TIME);
}

// A new start is saved only with the next press.
Script SymbolPlates::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await StepTowards(start);
  Place();
}

bool SymbolPlates::IsPossible(const vector<int>& saved) const {
  return saved.size() == PLATES && std::ranges::all_of(saved, [](int cover) { return cover == 0 || cover == 1; });
}

Script SymbolPlates::Celebrate() {
  ld.SoundSfx("aud_mmg_symbols_win");
  co_return;
}

}  // namespace richquarter
