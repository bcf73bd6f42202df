/*
 * Checks that a pair of markers such as {{3}} and {{4}} gives way to the colour of its word's
 * state, and that a found word stays plain.
 */
#include "game/levels/common/frames/story_page.h"

#include <gtest/gtest.h>

TEST(StoryPage, ColoursWhatIsNotFoundYet) {
  EXPECT_EQ(ColourWords("The {{1}}owl{{2}} took the {{3}}key{{4}} to the {{5}}mast{{6}}.",
                        {PageWord::FOUND, PageWord::LOCKED, PageWord::TO_FIND}),
            "The owl took the <color r='0.918' g='0.671' b='0.278'>key</color> to the "
            "<color r='0.427' g='0.761' b='0.996'>mast</color>.");
}
