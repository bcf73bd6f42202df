#pragma once
// The thicket's three puzzles as plain rules: the threads of the web, the order of the flowers, the pairs of lianas.
#include <array>
#include <optional>
#include <vector>

namespace branches {

// The web. Its points are numbered from 1; the spider walks only on those that are drops of dew.
constexpr int START = 77, GOAL = 38;
constexpr int RINGS = 4, RING_STEPS = 8;
extern const std::vector<int> DROPS;

// Of each ring, in eighths of a turn against the clock.
using Rotations = std::array<int, RINGS>;
constexpr Rotations FIRST_ROTATIONS{5, 7, 7, 4}, SOLVED_ROTATIONS{6, 0, 0, 7};
extern const std::vector<int> SOLVED_PATH;

// One step, with the clock by default. The threads from outside stay where they are and meet the ring's next points.
void TurnRing(Rotations& rotations, int ring, int direction = -1);
// The points at the other ends of this one's threads.
std::vector<int> JoinedTo(int point, const Rotations& rotations);
// The drops to which the path can go on.
std::vector<int> NextDrops(const std::vector<int>& path, const Rotations& rotations);

constexpr std::array<int, 6> FLOWER_ORDER{1, 6, 4, 2, 5, 3};

constexpr int LIANAS = 12;
constexpr bool ArePair(int liana, int other) { return liana == other + LIANAS / 2 || other == liana + LIANAS / 2; }

// How far the player has come.
struct Escape {
  enum Stage { WEB = 1, FLOWERS, LIANA_PAIRS } stage = WEB;
  Rotations rotations = FIRST_ROTATIONS;
  std::vector<int> path{START};
  std::vector<int> open_flowers;   // in their order
  std::vector<int> paired_lianas;  // two by two

  // For the profile, the present stage alone. What is read may come from anywhere: none when it cannot be true.
  std::vector<std::vector<int>> Numbers() const;
  static std::optional<Escape> From(const std::vector<std::vector<int>>& numbers);
};

}  // namespace branches
