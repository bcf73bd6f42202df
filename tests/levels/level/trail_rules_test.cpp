/*
 * Asks a journey for paths, and turns it into rows of numbers and back. PathTo gives no path for a
 * cell out of reach, but an empty one for the cell where the journey stands. From refuses rows
 * that contradict each other or the map.
 */
#include "game/levels/level/mg_trails/trail_rules.h"

#include <gtest/gtest.h>

using namespace trails;
using Path = std::vector<Cell>;

TEST(TrailRules, APathEndsAtWhatWaitsAndNeverLeadsThroughIt) {
  Journey journey;
  EXPECT_EQ(journey.PathTo({2, 10}), Path{});
  // The cell that is left is not part of the path, and a step may go aslant, as here from {2, 10}
  // to {3, 9}.
  EXPECT_EQ(journey.PathTo({3, 8}), (Path{{3, 9}, {3, 8}}));
  EXPECT_TRUE(journey.PathTo({8, 9}));     // the fire
  EXPECT_FALSE(journey.PathTo({11, 10}));  // behind it
  EXPECT_FALSE(journey.PathTo({1, 1}));    // no trail

  EXPECT_TRUE(journey.PathTo({4, 4}));
  journey.item_done[0] = journey.place_done[0] = journey.item_done[1] = true;
  EXPECT_FALSE(journey.PathTo({4, 4}));  // the well is used up
}

TEST(TrailRules, OnlyAJourneyThatCanBeTrueIsRead) {
  using Numbers = std::vector<std::vector<int>>;
  // The rows are map and cell, items done, places done. Item 1 is done and its place is not, so it
  // is the one carried.
  const Numbers with_the_pick{{2, 10, 8}, {1, 1, 0}, {1, 0, 0}};
  EXPECT_EQ(Journey::From(with_the_pick).value().Carried(), 1);
  EXPECT_EQ(Journey::From(with_the_pick).value().Numbers(), with_the_pick);

  const std::pair<const char*, Numbers> DAMAGED[] = {
      {"no such map", {{4, 2, 10}, {0, 0, 0}, {0, 0, 0}}},
      {"too few pairs", {{1, 2, 10}, {0, 0, 0}, {0, 0, 0}}},
      {"off the trail", {{2, 2, 99}, {0, 0, 0}, {0, 0, 0}}},
      {"behind the cart", {{2, 10, 8}, {0, 0, 0}, {0, 0, 0}}},
      {"two items carried", {{2, 2, 10}, {1, 1, 0}, {0, 0, 0}}},
      {"the well's water lost", {{1, 2, 10}, {1, 0, 0, 0, 0, 0}, {1, 0, 0, 0, 0, 0}}},
  };
  for (const auto& [fault, numbers] : DAMAGED) EXPECT_FALSE(Journey::From(numbers)) << fault;
}
