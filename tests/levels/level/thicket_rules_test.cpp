/*
 * Checks which drops a turn joins, which positions of the four rings open a way to the goal, and
 * which saved numbers are read. Reached explores a position through NextDrops alone. The count of
 * solvable positions therefore rests on the same step rule as the solved path.
 */
#include "game/levels/level/mg_branches/thicket_rules.h"

#include <gmock/gmock.h>

#include <set>

using namespace branches;

namespace {

std::set<int> Reached(const Rotations& rotations) {
  std::vector<int> drops{START};
  std::set<int> reached{START};
  // The list grows while it is read, hence the index. The set lets each drop in once, so circles
  // come to an end.
  for (std::size_t i = 0; i < drops.size(); ++i)
    for (const int next : NextDrops({drops[i]}, rotations))
      if (reached.insert(next).second) drops.push_back(next);
  return reached;
}

}  // namespace

TEST(ThicketRules, ATurnMovesTheOuterThreadsOnePlace) {
  Rotations rotations{};
  TurnRing(rotations, 0);
  EXPECT_THAT(JoinedTo(45, rotations), testing::UnorderedElementsAre(4, 5, 46));
  EXPECT_THAT(JoinedTo(1, rotations), testing::UnorderedElementsAre(2, 8, 44, 55));
}

TEST(ThicketRules, TwelvePositionsOfTheRingsLeadToTheGoal) {
  EXPECT_EQ(Reached(FIRST_ROTATIONS), (std::set{27, 29, 31, 32, 77, 84}));
  int solvable = 0;
  // Four base-8 digits of a number below 4096 name one position of the rings: 3590 gives {6, 0, 0,
  // 7}.
  for (int all = 0; all < 8 * 8 * 8 * 8; ++all)
    solvable += Reached({all % 8, all / 8 % 8, all / 64 % 8, all / 512}).contains(GOAL);
  EXPECT_EQ(solvable, 12);

  // NextDrops gets the whole path walked so far, up to but without the drop that is expected next.
  for (auto next = SOLVED_PATH.begin() + 1; next != SOLVED_PATH.end(); ++next)
    EXPECT_THAT(NextDrops({SOLVED_PATH.begin(), next}, SOLVED_ROTATIONS), testing::Contains(*next));
}

TEST(ThicketRules, OnlyProgressThatCanBeTrueIsRead) {
  using Numbers = std::vector<std::vector<int>>;
  for (const Numbers& sound : {Numbers{{1}, {6, 0, 0, 7}, {77, 29, 27}}, Numbers{{2}, {1, 6}}, Numbers{{3}, {9, 3}}})
    EXPECT_EQ(Escape::From(sound).value().Numbers(), sound);

  // The first row is the stage, and it decides what the second one means. The pair {7, 1} counts
  // as {1, 7} again.
  const std::pair<const char*, Numbers> DAMAGED[] = {
      {"no such stage", {{4}, {}}},
      {"no such rotation", {{1}, {8, 0, 0, 0}, {77}}},
      {"no path", {{1}, {6, 0, 0, 7}, {}}},
      {"a leap", {{1}, {6, 0, 0, 7}, {77, 55}}},
      {"flowers out of order", {{2}, {6}}},
      {"no flower left to open", {{2}, {1, 6, 4, 2, 5, 3}}},
      {"no pair", {{3}, {3, 4}}},
      {"no such liana", {{3}, {7, 13}}},
      {"a pair twice", {{3}, {1, 7, 7, 1}}},
  };
  for (const auto& [fault, numbers] : DAMAGED) EXPECT_FALSE(Escape::From(numbers)) << fault;
}
