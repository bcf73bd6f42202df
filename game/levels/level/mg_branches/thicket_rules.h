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

// One step, with the clock unless told. The threads from outside stay where they are and meet the ring's next points.
void change_web_controller_rotation(Rotations& rotations, int ring, int direction = -1);
std::vector<int> Joined(int point, const Rotations& rotations);
std::vector<int> NextDrops(const std::vector<int>& path, const Rotations& rotations);

constexpr std::array<int, 6> flowers_state_win{1, 6, 4, 2, 5, 3};

constexpr int lians_count = 12;
constexpr bool ArePair(int liana, int other) {
  return liana == other + lians_count / 2 || other == liana + lians_count / 2;
}

// How far the player has come.
struct Escape {
  enum Stage { WEB = 1, FLOWERS, LIANA_PAIRS } lvl = WEB;
  Rotations rotations = FIRST_ROTATIONS;
  std::vector<int> web_path{START};
  std::vector<int> flowers_state;  // open, in their order
  std::vector<int> lians_state;    // paired, two by two

  // For the profile, the present stage alone. What is read may come from anywhere: none when it cannot be true.
  std::vector<std::vector<int>> Numbers() const;
  static std::optional<Escape> From(const std::vector<std::vector<int>>& numbers);
};

}  // namespace branches
