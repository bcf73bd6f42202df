#pragma once
// The rules of the ball chains: four chains of balls stand on a tree of tracks, and each must run into the track of its
// colour. Points and balls count from 1.
#include <array>
#include <string>
#include <vector>

#include "engine/geometry.h"

namespace poorquarter {

inline constexpr int POINTS = 39, BALLS = 14;

struct BallStep {
  int ball, from, to;
};

struct BallBoard {
  std::array<int, POINTS> balls{};  // on each point; 0 for none

  int PointOf(int ball) const;
  // A hand pulls at a ball from so far away: one step, or none. The end of a chain draws the others after it.
  std::vector<BallStep> Pull(int ball, engine::Point pull);
  // The hand is at this place: one step along the tracks towards it, or none.
  std::vector<BallStep> Approach(int ball, engine::Point place);
  bool IsSolved() const;  // every track's end holds a ball of its colour
  bool operator==(const BallBoard&) const = default;
};

BallBoard StartBoard();
BallBoard SolvedBoard();
engine::Point PlaceOf(int point);
bool IsTrackEnd(int point);

// Each point is kept as [ball, neighbours, kind]; only the balls are believed when it is read.
std::string LayoutText(const BallBoard& board);
bool ReadLayout(const std::string& text, BallBoard& board);
bool SamePieces(const BallBoard& one, const BallBoard& other);

}  // namespace poorquarter
