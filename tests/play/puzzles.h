#pragma once
// Puzzles solved by hand. A scene's test file tells the solutions and gets the tests of puzzles_test.cpp:
//
//   INSTANTIATE_TEST_SUITE_P(Avenue, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);
#include "tests/play/follower.h"

// A piece to click, or one to drag onto another; or whatever else a hand does.
struct PuzzleMove {
  string piece, onto;
  std::function<void(Player&)> by_hand;
};

struct PuzzleCase {
  string name;              // it is won with "win_<name>", unless `event` says otherwise
  string room, close_up;    // without their prefixes; without a close-up it is the minigame "mg_<name>"
  vector<PuzzleMove> solution;
  std::size_t half_way;  // the player leaves after so many moves
  string zone;           // brings the puzzle near; "" when it lies open in the close-up
  string item;           // it lies in this item's view, and not in a close-up
  string event;
  bool is_saved = true;  // else it starts anew after loading
};

vector<PuzzleMove> Clicks(const string& prefix, const vector<string>& pieces);

class PuzzlesByHand : public testing::TestWithParam<PuzzleCase> {};
inline string PuzzleName(const testing::TestParamInfo<PuzzleCase>& puzzle) { return puzzle.param.name; }
inline void PrintTo(const PuzzleCase& puzzle, std::ostream* out) { *out << puzzle.name; }
