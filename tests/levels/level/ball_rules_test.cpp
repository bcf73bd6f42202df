/*
 * Tries single and successive pulls on the start board of the ball puzzle. Pull changes the board
 * in place and returns what it moved, so each case takes a fresh StartBoard() and checks both the
 * count and the board.
 */
#include "game/levels/level/rm_poorquarter/ball_rules.h"

#include <gmock/gmock.h>

using namespace poorquarter;

namespace {

// One more than the 50 that the first case finds too weak.
constexpr engine::Point LEFT{-51, 0}, UP{0, -51}, DOWN{0, 51};

std::vector<int> Points(const BallBoard& board, int first, int last) {
  std::vector<int> points;
  for (int ball = first; ball <= last; ++ball) points.push_back(board.PointOf(ball));
  return points;
}

}  // namespace

TEST(BallRules, OnePullFromTheStartBoard) {
  const struct {
    const char* what;
    int ball;
    engine::Point pull;
    std::size_t moved;
  } CASES[] = {
      {"too weak", 1, {-50, 0}, 0},
      {"just enough draws the chain", 1, LEFT, 5},
      {"beside the track", 6, UP, 0},
      {"far off, by the way that leads there", 13, {-60, 300}, 2},
      {"a red gate refuses green", 6, LEFT, 0},
      {"the point is taken", 5, LEFT, 0},
      {"a middle ball goes alone", 4, DOWN, 1},
  };
  for (const auto& [what, ball, pull, moved] : CASES) {
    BallBoard board = StartBoard();
    EXPECT_EQ(board.Pull(ball, pull).size(), moved) << what;
    EXPECT_EQ(board == StartBoard(), moved == 0) << what;
  }
}

TEST(BallRules, ABrokenChainStillFollowsItsEnd) {
  BallBoard board = StartBoard();
  board.Pull(4, DOWN);
  board.Pull(1, LEFT);
  // Balls 1 to 4 stand on successive points again, 27 to 30, though ball 4 had been drawn away
  // alone.
  EXPECT_THAT(Points(board, 1, 5), testing::ElementsAre(27, 28, 29, 30, 38));
}
