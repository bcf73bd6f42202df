#include "game/levels/common/puzzles/key_frames.h"

#include <gtest/gtest.h>

using engine::Key;

static void ExpectKeys(const std::vector<Key>& keys, const std::vector<Key>& wanted) {
  ASSERT_EQ(keys.size(), wanted.size());
  for (std::size_t i = 0; i < keys.size(); ++i) {
    EXPECT_NEAR(keys[i].time, wanted[i].time, 1e-9) << "key " << i;
    EXPECT_NEAR(keys[i].value, wanted[i].value, 1e-9) << "key " << i;
    EXPECT_NEAR(keys[i].value2, wanted[i].value2, 1e-9) << "key " << i;
  }
}

TEST(KeyFrames, AGlowRunsOverTheLightsAndEndsInTime) {
  const auto apart = KeyFrames::Liquid(1, 2);
  ASSERT_EQ(apart.size(), 2u);
  ExpectKeys(apart[0], {{0, 3, 0}, {0.01, 3, 0}, {0.25, 3, 1}, {0.5, 3, 0}});
  ExpectKeys(apart[1], {{0, 3, 0}, {0.51, 3, 0}, {0.75, 3, 1}, {1, 3, 0}});

  const auto together = KeyFrames::Liquid(2.5, 7, {.overlay = 0.9});
  EXPECT_NEAR(together.front()[2].time, 0.78125, 1e-9);
  EXPECT_NEAR(together.back().back().time, 2.5, 1e-9);

  ExpectKeys(KeyFrames::Liquid(1, 1, {.min = 0.2, .max = 0.8, .one_way = true})[0],
             {{0, 3, 0.2}, {0.01, 3, 0.2}, {1, 3, 0.8}});
}

TEST(KeyFrames, ASpiralLeadsHome) {
  ExpectKeys(KeyFrames::Spiral({0, 0}, {100, 50}, 0, 2, 2), {{0, 0, 0, 0}, {1, 0, 50, 25}, {2, 0, 100, 50}});
  // Half a turn counter-clockwise from the left: on the way it passes below.
  ExpectKeys(KeyFrames::Spiral({0, 0}, {100, 0}, 0.5, 1, 2), {{0, 0, 0, 0}, {0.5, 0, 100, 50}, {1, 0, 100, 0}});
}

TEST(KeyFrames, AThrowLeavesTheField) {
  const auto thrown = KeyFrames::Fall({512, 384}, 1, -6, 4, 0.5);
  ExpectKeys({thrown[0], thrown[1], thrown[2], thrown[3]},
             {{0, 0, 512, 384}, {0.5, 0, 512, 384}, {0.55, 0, 513, 378}, {0.6, 0, 514, 376}});
  EXPECT_GT(thrown.back().value2, 1000);
  EXPECT_LT(thrown[thrown.size() - 2].value2, 1000);
}
