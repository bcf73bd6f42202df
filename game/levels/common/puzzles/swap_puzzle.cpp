#include "game/levels/common/puzzles/swap_puzzle.h"

#include <algorithm>

namespace {
constexpr double SWAP_PAUSE = 0.1;   // seconds
constexpr double DARK_AFTER = 0.85;  // of a swap
}  // namespace

double SwapPuzzle::SwapPause() const { return SWAP_PAUSE; }

int SwapPuzzle::PlaceOf(int piece) const { return static_cast<int>(std::ranges::find(state, piece) - state.begin()); }

Script SwapPuzzle::Press(int piece) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const int before = std::exchange(selected_, 0);
  if (!before) {
    selected_ = piece;
    co_await Select(piece, true);
  } else if (before == piece || !MaySwap(PlaceOf(before), PlaceOf(piece))) {
    if (before != piece) Refused();
    co_await Select(before, false);
  } else {
    co_await Swap(before, piece);
    FinishMove();
  }
}

Script SwapPuzzle::Swap(int piece, int other) {
  std::swap(state[PlaceOf(piece)], state[PlaceOf(other)]);
  Light(piece, true);
  Light(other, true);
  co_await Wait(SwapPause());

  const double time = Travel(piece, other);
  Wait(DARK_AFTER * time).Then([this, piece, other] {
    Light(piece, false);
    Light(other, false);
  });
  co_await Wait(time);
}

// The first wrong place gets its piece, wherever that stands.
Script SwapPuzzle::StepTowards(vector<int> target) {
  const auto place = std::ranges::mismatch(state, target).in1 - state.begin();
  co_await Swap(state[place], target[place]);
  Place();
}

void SwapPuzzle::LetGo() {
  if (const int piece = std::exchange(selected_, 0)) Light(piece, false);
}
