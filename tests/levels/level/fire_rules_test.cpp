// The rules of the creature's board: which way the fire takes, and where arrows may lie.
#include "game/levels/level/mg_firevostral/fire_rules.h"

#include <gtest/gtest.h>

using namespace firevostral;

namespace {

// Several arrows share a direction: 8, for instance, points down just as 1 does.
constexpr int TO_RIGHT = 5, UPWARDS = 2, TO_LEFT = 3, DOWNWARDS = 1;  // an arrow of each kind

struct Laid {
  int arrow;
  Cell on;
};
// Writes straight into the cells without the checks of Drop, so it can also build boards that no
// play leads to. The board comes in by value, so START_BOARD stays whole.
Board With(const std::vector<Laid>& arrows, Board board = START_BOARD) {
  for (const auto& [arrow, cell] : arrows) At(board, cell) = arrow;
  return board;
}

std::string Signs(const Run& run) {
  std::string way;
  // The value of a way picks its sign: 1 gives '>', 2 '^', 3 '<' and 4 'v'.
  for (const auto& step : run.steps) way += ".>^<v"[step.way];
  return way;
}

}  // namespace

// A win takes 41 steps, since the start and 41 more cells fill six rows of seven. The board below
// goes up and down the seven columns: 7 times 5 steps and 6 to the left.
TEST(FireRules, TheFireTurnsOnArrowsUntilSomethingEndsIt) {
  // It burns all and would leave the board then.
  const Board up_and_down = With({{TO_LEFT, {1, 7}},
                                  {DOWNWARDS, {1, 6}},
                                  {TO_LEFT, {6, 6}},
                                  {UPWARDS, {6, 5}},
                                  {TO_LEFT, {1, 5}},
                                  {DOWNWARDS, {1, 4}},
                                  {TO_LEFT, {6, 4}},
                                  {UPWARDS, {6, 3}},
                                  {TO_LEFT, {1, 3}},
                                  {DOWNWARDS, {1, 2}},
                                  {TO_LEFT, {6, 2}},
                                  {UPWARDS, {6, 1}},
                                  {FREE, {2, 6}},
                                  {FREE, {3, 1}},
                                  {FREE, {3, 5}},
                                  {FREE, {4, 3}},
                                  {FREE, {5, 2}}});
  // A cell is row, then column, and the fire starts upwards from {6, 7}. In the last case it
  // climbs to {5, 7}, goes left to {5, 6} and down to {6, 6}, where the arrow points back at the
  // burnt start.
  const struct {
    Board board;
    std::string way;
    int end;
    Way falls;
  } cases[] = {
      {START_BOARD, "^^^^^", Run::LEFT_BOARD, UP},
      {SOLVED_BOARD, "^^^^^<<<<<<v>>>>>vvvv<<<<<^^^>vv>>>^^<<v>", Run::WON, RIGHT},
      {up_and_down, "^^^^^<vvvvv<^^^^^<vvvvv<^^^^^<vvvvv<^^^^^", Run::WON, UP},
      {With({{TO_RIGHT, {5, 7}}}), "^", Run::LEFT_BOARD, RIGHT},
      {With({{DOWNWARDS, {5, 7}}}), "", Run::STOPPED, DOWN},  // an arrow against it
      {With({{TO_LEFT, {5, 7}}, {DOWNWARDS, {5, 6}}, {TO_RIGHT, {6, 6}}}), "^<v", Run::STOPPED,
       RIGHT},  // its own start
  };
  for (const auto& [board, way, end, falls] : cases) {
    const auto run = RunOver(board);
    EXPECT_EQ(Signs(run), way);
    EXPECT_EQ(run.end, end) << way;
    EXPECT_EQ(run.falls, falls) << way;
  }
}

TEST(FireRules, ADroppedArrowStaysOnlyOnAFreeCell) {
  const Cell old{1, 1};
  const engine::Point free = CentreOf({2, 2});
  // A drop 28 to the side and 28 up from the centre still hits {2, 2}. A refused one leaves the
  // arrow where it lay.
  const struct {
    engine::Point at;
    Cell lies;  // {} beside the board
  } cases[] = {
      {{free.x + 28, free.y - 28}, {2, 2}},
      {CentreOf(old), old},
      {CentreOf({0, 4}), old},  // the border
      {CentreOf({6, 7}), old},  // the start
      {CentreOf({2, 6}), old},  // an arrow of the board
      {{100, 700}, {}},
  };
  for (const auto& [at, lies] : cases) {
    Board board = With({{4, old}});
    Drop(board, 4, at);
    EXPECT_EQ(Find(board, 4).value_or(Cell{}), lies) << at.x << ", " << at.y;
  }
  // An arrow that lay nowhere before is not put down by a refused drop.
  Board board = START_BOARD;
  Drop(board, 4, CentreOf({0, 4}));
  EXPECT_EQ(board, START_BOARD);
}

TEST(FireRules, OnlyABoardThatCanBeReachedIsPossible) {
  Board short_row = START_BOARD;
  short_row[3].pop_back();
  EXPECT_TRUE(IsPossible(START_BOARD));
  EXPECT_TRUE(IsPossible(SOLVED_BOARD));
  // Besides wrong shapes and a doubled arrow, these are numbers that belong to no arrow, a start
  // cell made free and an arrow laid over one of the board's own.
  for (const Board& board : {Board{}, short_row, With({{4, {1, 1}}, {4, {1, 2}}}), With({{99, {1, 1}}}),
                             With({{-1, {1, 1}}}), With({{9, {1, 1}}}), With({{FREE, {6, 7}}}), With({{4, {2, 6}}})})
    EXPECT_FALSE(IsPossible(board));
}

TEST(FireRules, TheSolutionLeavesArrowsThatLieWell) {
  // 8 lies where 1 belongs; both point down.
  const Board solution = SolutionFor(With({{8, {3, 3}}, {5, {1, 1}}}));
  // Arrow 5 must make way, as the fire has to turn down at {1, 1}. Since 8 keeps the place of 1,
  // arrow 1 takes that of 8.
  EXPECT_EQ(solution, With({{8, {3, 3}}, {1, {1, 1}}}, SOLVED_BOARD));
  EXPECT_EQ(RunOver(solution).end, Run::WON);
}
