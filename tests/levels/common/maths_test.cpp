#include "game/levels/common/puzzles/maths.h"

#include <gtest/gtest.h>

#include <numbers>

using engine::Point;
constexpr double PI = std::numbers::pi;

TEST(Maths, DirectionsGoCounterClockwiseFromTheRight) {
  struct Case {
    Point to;
    double angle;
  };
  for (const auto& [to, angle] : {Case{{10, 0}, 2 * PI}, Case{{0, -10}, PI / 2}, Case{{-10, 0}, PI},
                                  Case{{0, 10}, 3 * PI / 2}, Case{{10, 10}, 7 * PI / 4}, Case{{0, 0}, 0}})
    EXPECT_DOUBLE_EQ(Math::AngGip({0, 0}, to), angle) << to.x << ", " << to.y;
}

TEST(Maths, AnglesComeIntoOneTurnAndTakeTheShorterWay) {
  EXPECT_DOUBLE_EQ(Math::AngNorm(2 * PI), 2 * PI);
  EXPECT_DOUBLE_EQ(Math::AngNorm(-0.5), 2 * PI - 0.5);
  EXPECT_NEAR(Math::AngNorm(7 + 20 * PI), 7 - 2 * PI, 1e-9);
  EXPECT_DOUBLE_EQ(Math::AngCloser(0.1, 6.2), 0.1 + 2 * PI);
  EXPECT_DOUBLE_EQ(Math::AngCloser(6.2, 0.1), 6.2 - 2 * PI);
  EXPECT_DOUBLE_EQ(Math::AngCloser(0, PI), 0);
}

TEST(Maths, LinesCross) {
  struct Case {
    const char* what;
    Collision::Line one, other;
    std::optional<Point> lines, segments;
  };
  for (const auto& [what, one, other, lines, segments] : {
           Case{"diagonals", {{0, 0}, {10, 10}}, {{0, 10}, {10, 0}}, Point{5, 5}, Point{5, 5}},
           Case{"beyond both ends", {{0, 0}, {1, 1}}, {{0, 10}, {1, 9}}, Point{5, 5}, {}},
           Case{"one touches the other", {{0, 0}, {10, 0}}, {{5, 0}, {5, 7}}, Point{5, 0}, Point{5, 0}},
           Case{"parallel", {{0, 0}, {10, 5}}, {{0, 1}, {10, 6}}, {}, {}},
           Case{"both upright", {{3, 0}, {3, 5}}, {{3, 1}, {3, 9}}, {}, {}},
       }) {
    EXPECT_EQ(Collision::LineWithLine(one, other), lines) << what;
    EXPECT_EQ(Collision::LineWithLine(one, other, true), segments) << what;
  }
}

TEST(Maths, TheFootOfAPerpendicular) {
  EXPECT_EQ(Collision::NormalFromDotToLine({50, 30}, {{0, 100}, {200, 100}}), (Point{50, 100}));
  EXPECT_EQ(Collision::NormalFromDotToLine({50, 30}, {{100, 0}, {100, 200}}), (Point{100, 30}));
  EXPECT_FALSE(Collision::NormalFromDotToLine({50, 30}, {{0, 100}, {40, 100}}, true));
}
