#include "game/levels/level/mg_branches/thicket_rules.h"

#include <algorithm>
#include <set>

namespace branches {

const std::vector<int> DROPS{2,  7,  9,  12, 14, 15, 18, 19, 21, 22, 27, 29, 31, 32, 38,
                             43, 44, 49, 50, 55, 60, 61, 77, 79, 80, 81, 82, 83, 84};
const std::vector<int> SOLVED_PATH{77, 29, 27, 55, 2, 79, 80, 81, 7, 60, 9, 15, 61, 19, 18, 83, 22, 21, 50, 49, 38};

namespace {

struct Thread {
  int from, to;
};

// Points 1 to 32 lie on the rims of the rings, eight on each and against the clock; 79 to 85 lie inside them.
// These threads never change: both their ends turn with one ring, or neither does.
constexpr Thread FIXED_THREADS[] = {
    {1, 2},   {1, 8},   {2, 3},   {2, 79},  {3, 4},   {3, 79},  {4, 5},   {5, 6},   {5, 80},  {6, 7},   {7, 8},
    {7, 81},  {9, 10},  {9, 12},  {9, 15},  {9, 16},  {10, 11}, {11, 12}, {12, 13}, {12, 15}, {13, 14}, {14, 15},
    {15, 16}, {17, 18}, {17, 24}, {18, 19}, {18, 82}, {18, 83}, {19, 20}, {20, 21}, {20, 82}, {21, 22}, {22, 23},
    {22, 82}, {22, 83}, {23, 24}, {24, 83}, {25, 26}, {25, 32}, {25, 84}, {26, 27}, {27, 28}, {27, 29}, {27, 84},
    {28, 29}, {29, 30}, {30, 31}, {30, 85}, {31, 32}, {31, 85}, {32, 84}, {32, 85}, {33, 34}, {33, 42}, {33, 43},
    {34, 35}, {34, 44}, {36, 37}, {37, 38}, {37, 48}, {38, 39}, {38, 49}, {39, 40}, {39, 50}, {41, 42}, {42, 54},
    {43, 44}, {43, 54}, {43, 55}, {45, 46}, {46, 47}, {46, 56}, {48, 49}, {49, 50}, {49, 57}, {51, 52}, {52, 53},
    {52, 58}, {55, 59}, {56, 60}, {57, 61}, {58, 62}, {59, 63}, {60, 67}, {61, 71}, {62, 75}, {63, 64}, {63, 78},
    {64, 65}, {65, 66}, {66, 67}, {67, 68}, {68, 69}, {69, 70}, {70, 71}, {71, 72}, {72, 73}, {73, 74}, {74, 75},
    {75, 76}, {76, 77}, {77, 78}, {79, 80}, {80, 81}};

// These lead from a rim outwards; `from` is the point that meets the thread while its ring's rotation is 0.
constexpr Thread OUTER_THREADS[] = {{1, 44},  {2, 35},  {3, 45},  {4, 45},  {4, 56},  {5, 60},  {5, 66},  {6, 65},
                                    {7, 59},  {7, 64},  {8, 44},  {8, 55},  {9, 60},  {9, 68},  {10, 47}, {10, 56},
                                    {11, 47}, {12, 36}, {13, 48}, {14, 48}, {14, 57}, {15, 61}, {15, 70}, {16, 69},
                                    {17, 62}, {17, 74}, {18, 73}, {19, 61}, {19, 72}, {20, 50}, {20, 57}, {21, 50},
                                    {22, 40}, {23, 51}, {24, 51}, {24, 58}, {25, 54}, {26, 54}, {26, 55}, {27, 59},
                                    {27, 78}, {28, 77}, {29, 62}, {29, 76}, {30, 53}, {30, 58}, {31, 53}, {32, 41}};

int RimPointOf(const Thread& outer, const Rotations& rotations) {
  const int ring = (outer.from - 1) / RING_STEPS, position = (outer.from - 1) % RING_STEPS;
  return 1 + ring * RING_STEPS + (position + RING_STEPS - rotations[ring]) % RING_STEPS;
}

bool Holds(const std::vector<int>& points, int point) { return std::ranges::count(points, point) > 0; }

// No stage is saved solved.

bool ReadWeb(const std::vector<int>& rotations, const std::vector<int>& path, Escape& saved) {
  const auto is_rotation = [](int rotation) { return rotation >= 0 && rotation < RING_STEPS; };
  if (rotations.size() != RINGS || !std::ranges::all_of(rotations, is_rotation)) return false;
  std::ranges::copy(rotations, saved.rotations.begin());
  for (std::size_t i = 1; i < path.size(); ++i) {
    if (path[i] == GOAL || !Holds(NextDrops(saved.path, saved.rotations), path[i])) return false;
    saved.path.push_back(path[i]);
  }
  return saved.path == path;
}

bool ReadFlowers(const std::vector<int>& open, Escape& saved) {
  saved.open_flowers = open;
  return open.size() < FLOWER_ORDER.size() && std::equal(open.begin(), open.end(), FLOWER_ORDER.begin());
}

bool ReadLianas(const std::vector<int>& paired, Escape& saved) {
  saved.paired_lianas = paired;
  if (paired.size() >= LIANAS || paired.size() % 2 != 0) return false;
  if (!std::ranges::all_of(paired, [](int liana) { return liana >= 1 && liana <= LIANAS; })) return false;
  for (std::size_t i = 0; i < paired.size(); i += 2)
    if (!ArePair(paired[i], paired[i + 1])) return false;
  return std::set(paired.begin(), paired.end()).size() == paired.size();
}

}  // namespace

void TurnRing(Rotations& rotations, int ring, int direction) {
  rotations[ring] = (rotations[ring] + direction + RING_STEPS) % RING_STEPS;
}

std::vector<int> JoinedTo(int point, const Rotations& rotations) {
  std::vector<int> joined;
  const auto follow = [&](int from, int to) {
    if (from == point) joined.push_back(to);
    if (to == point) joined.push_back(from);
  };
  for (const Thread& thread : FIXED_THREADS) follow(thread.from, thread.to);
  for (const Thread& thread : OUTER_THREADS) follow(RimPointOf(thread, rotations), thread.to);
  return joined;
}

std::vector<int> NextDrops(const std::vector<int>& path, const Rotations& rotations) {
  std::vector<int> next = JoinedTo(path.back(), rotations);
  std::erase_if(next, [&](int point) { return !Holds(DROPS, point) || Holds(path, point); });
  return next;
}

std::vector<std::vector<int>> Escape::Numbers() const {
  if (stage == WEB) return {{stage}, {rotations.begin(), rotations.end()}, path};
  return {{stage}, stage == FLOWERS ? open_flowers : paired_lianas};
}

std::optional<Escape> Escape::From(const std::vector<std::vector<int>>& numbers) {
  if (numbers.empty() || numbers[0].size() != 1) return {};
  const int stage = numbers[0][0];
  if (stage < WEB || stage > LIANA_PAIRS || numbers.size() != (stage == WEB ? 3 : 2)) return {};
  Escape saved{.stage = static_cast<Stage>(stage)};
  const bool sound = stage == WEB       ? ReadWeb(numbers[1], numbers[2], saved)
                     : stage == FLOWERS ? ReadFlowers(numbers[1], saved)
                                        : ReadLianas(numbers[1], saved);
  return sound ? std::optional(saved) : std::nullopt;
}

}  // namespace branches
