#include "game/levels/level/rm_poorquarter/ball_rules.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace poorquarter {
namespace {

constexpr double PULL = 50;  // points; a ball follows a hand that is farther away

// What a point is: plain, a track's end, or a gate for the balls of one colour.
enum PointKind { TRACK_END = -1, PLAIN, RED, GREEN, BLUE, YELLOW };

struct TrackPoint {
  engine::Point at;
  std::array<int, 4> neighbours;  // up, right, down and left; 0 for none. Along a bend, two lead to the same.
  PointKind kind = PLAIN;
};

const TrackPoint TRACKS[POINTS] = {
    {{-225, -192}, {0, 2, 0, 0}, TRACK_END},  // 1
    {{-178, -192}, {0, 3, 0, 1}},             // 2
    {{-130, -192}, {0, 4, 0, 2}},             // 3
    {{-82, -192}, {0, 5, 0, 3}},              // 4
    {{-35, -192}, {0, 6, 0, 4}, RED},         // 5
    {{23, -191}, {0, 7, 0, 5}},               // 6
    {{68, -191}, {0, 8, 0, 6}},               // 7
    {{112, -188}, {0, 9, 9, 7}},              // 8
    {{132, -149}, {8, 10, 10, 8}},            // 9
    {{150, -108}, {9, 11, 11, 9}},            // 10
    {{138, -63}, {10, 12, 20, 20}},           // 11
    {{181, -58}, {0, 13, 0, 11}},             // 12
    {{226, -57}, {0, 0, 0, 12}},              // 13
    {{-178, -59}, {0, 15, 0, 0}, TRACK_END},  // 14
    {{-131, -59}, {0, 16, 0, 14}},            // 15
    {{-83, -59}, {0, 17, 0, 15}},             // 16
    {{-36, -59}, {0, 18, 0, 16}, GREEN},      // 17
    {{24, -60}, {0, 19, 0, 17}},              // 18
    {{68, -54}, {0, 20, 0, 18}},              // 19
    {{107, -32}, {11, 11, 21, 19}},           // 20
    {{80, 3}, {20, 20, 22, 22}},              // 21
    {{50, 36}, {21, 21, 26, 26}},             // 22
    {{-131, 73}, {0, 24, 0, 0}, TRACK_END},   // 23
    {{-83, 73}, {0, 25, 0, 23}},              // 24
    {{-35, 73}, {0, 26, 0, 24}, BLUE},        // 25
    {{15, 72}, {22, 27, 27, 25}},             // 26
    {{54, 92}, {26, 28, 0, 26}},              // 27
    {{99, 98}, {0, 29, 0, 27}},               // 28
    {{142, 90}, {0, 30, 30, 28}},             // 29
    {{174, 119}, {29, 0, 37, 29}},            // 30
    {{-85, 206}, {0, 32, 0, 0}, TRACK_END},   // 31
    {{-36, 206}, {0, 33, 0, 31}, YELLOW},     // 32
    {{26, 207}, {34, 0, 0, 32}},              // 33
    {{28, 163}, {0, 35, 33, 0}},              // 34
    {{72, 163}, {0, 36, 0, 34}},              // 35
    {{117, 163}, {0, 37, 0, 35}},             // 36
    {{162, 163}, {30, 38, 38, 36}},           // 37
    {{182, 202}, {37, 39, 39, 37}},           // 38
    {{227, 207}, {0, 0, 0, 38}},              // 39
};

struct Chain {
  PointKind colour;
  int first, last;  // its balls
  int home;         // the end of its track
};
constexpr Chain CHAINS[] = {{RED, 1, 5, 1}, {GREEN, 6, 9, 14}, {BLUE, 10, 12, 23}, {YELLOW, 13, 14, 31}};

const Chain& ChainOf(int ball) {
  return *std::ranges::find_if(CHAINS, [ball](const Chain& chain) { return ball <= chain.last; });
}

// From the point of each ball
BallBoard BoardWith(const std::array<int, BALLS>& points) {
  BallBoard board;
  for (int ball = 1; ball <= BALLS; ++ball) board.balls[points[ball - 1] - 1] = ball;
  return board;
}

int PointNearest(engine::Point place) {
  const auto nearest =
      std::ranges::min_element(TRACKS, {}, [place](const TrackPoint& point) { return Distance(point.at, place); });
  return static_cast<int>(nearest - TRACKS) + 1;
}

// The first point on the way there, or 0 when that is where it starts. All tracks hang together.
int NextOnWay(int from, int to) {
  std::vector<int> reached{to};
  for (std::size_t i = 0; from != to; ++i) {
    for (const int neighbour : TRACKS[reached[i] - 1].neighbours) {
      if (neighbour == from) return reached[i];
      if (neighbour != 0 && std::ranges::count(reached, neighbour) == 0) reached.push_back(neighbour);
    }
  }
  return 0;
}

bool MayEnter(const BallBoard& board, int point, int ball) {
  if (point == 0 || board.balls[point - 1] != 0) return false;
  const PointKind kind = TRACKS[point - 1].kind;
  return kind == PLAIN || kind == TRACK_END || kind == ChainOf(ball).colour;
}

std::vector<BallStep> StepTo(BallBoard& board, int ball, int free) {
  if (!MayEnter(board, free, ball)) return {};

  // A ball from the middle of a chain goes alone.
  const Chain& chain = ChainOf(ball);
  const int tail = ball == chain.first ? chain.last : ball == chain.last ? chain.first : ball;
  std::vector<BallStep> steps;
  for (int next = ball;; next += tail > ball ? 1 : -1) {
    const int from = board.PointOf(next);
    steps.push_back({next, from, free});
    std::swap(board.balls[from - 1], board.balls[free - 1]);
    free = from;
    if (next == tail) return steps;
  }
}

}  // namespace

BallBoard StartBoard() { return BoardWith({28, 29, 30, 37, 36, 6, 7, 8, 9, 33, 34, 35, 11, 12}); }
BallBoard SolvedBoard() { return BoardWith({1, 2, 3, 4, 5, 14, 15, 16, 17, 23, 24, 25, 31, 32}); }

engine::Point PlaceOf(int point) { return TRACKS[point - 1].at; }

bool IsTrackEnd(int point) { return TRACKS[point - 1].kind == TRACK_END; }

int BallBoard::PointOf(int ball) const { return static_cast<int>(std::ranges::find(balls, ball) - balls.begin()) + 1; }

std::vector<BallStep> BallBoard::Pull(int ball, engine::Point pull) {
  if (std::max(std::abs(pull.x), std::abs(pull.y)) <= PULL) return {};
  return Approach(ball, PlaceOf(PointOf(ball)) + pull);
}

std::vector<BallStep> BallBoard::Approach(int ball, engine::Point place) {
  return StepTo(*this, ball, NextOnWay(PointOf(ball), PointNearest(place)));
}

bool BallBoard::IsSolved() const {
  return std::ranges::all_of(CHAINS, [this](const Chain& chain) {
    const int ball = balls[chain.home - 1];
    return ball >= chain.first && ball <= chain.last;
  });
}

std::string LayoutText(const BallBoard& board) {
  auto points = nlohmann::json::array();
  for (int i = 0; i < POINTS; ++i) points.push_back({board.balls[i], TRACKS[i].neighbours, TRACKS[i].kind});
  return points.dump();
}

bool ReadLayout(const std::string& text, BallBoard& board) {
  const auto points = nlohmann::json::parse(text, nullptr, false);
  if (!points.is_array() || points.size() != POINTS) return false;
  for (int i = 0; i < POINTS; ++i) {
    if (!points[i].is_array() || points[i].empty() || !points[i][0].is_number_integer()) return false;
    board.balls[i] = points[i][0];
  }
  return true;
}

bool SamePieces(const BallBoard& one, const BallBoard& other) {
  return std::ranges::is_permutation(one.balls, other.balls);
}

}  // namespace poorquarter
