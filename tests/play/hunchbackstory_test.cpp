// The hunchback's story: its words, and the turning of its pages.
#include "game/levels/common/frames/ho_state.h"
#include "tests/play/searcher.h"

using testing::HasSubstr;
using testing::Not;

TEST(HunchbackStory, ThePageTurnsWithItsLastFindAndTheCandlesAreCountedDown) {
  Searcher player("hunchbackstory");
  const auto words = [&] { return player.Look("txt_hunchbackstory_taskpanel").text.id; };
  const auto page = [&] { return HoState(*player.game->level, "hunchbackstory").Number("page", 3); };
  const auto find = [&](const vector<string>& things) {
    for (const string& thing : things) {
      player.Click("spr_hunchbackstory_" + thing);
      player.Wait(2);
    }
  };
  player.Wait(2);
  find({"aaa", "bbb", "ccc"});
  EXPECT_THAT(words(), HasSubstr("b='0.278'>soldier"));
  player.Drag("spr_hunchbackstory_ddd_part_1", "gfx_hunchbackstory_unmark_ddd_zone");
  player.Wait(1);
  EXPECT_THAT(words(), HasSubstr("b='0.996'>soldier"));
  EXPECT_EQ(page(), 1);
  EXPECT_FALSE(player.CanReach("spr_hunchbackstory_eee"));

  find({"ddd"});
  EXPECT_THAT(words(), HasSubstr("(x4)"));
  find({"fff_mul_3"});
  player.Reload();
  EXPECT_EQ(page(), 2);
  EXPECT_THAT(words(), HasSubstr("(x3)"));
  find({"fff_mul_1", "fff_mul_2", "fff_mul_4"});
  EXPECT_THAT(words(), testing::AllOf(Not(HasSubstr("(x")), Not(HasSubstr("{{")), Not(HasSubstr(">candles"))));
}

TEST(HunchbackStory, AVoiceEndsBeforeItsPageIsTurnedAndBeforeThePlayerLeaves) {
  constexpr double FINDS = 0.5, PAGE_TURNS = 1;  // seconds
  Searcher player("hunchbackstory");
  const auto voices = [&] { return player.engine->sounds.PlayingOn(engine::VOICE); };
  player.ear.length = 60;
  player.GoOutAndIn();  // and the first page is told anew
  ASSERT_THAT(voices(), testing::ElementsAre(HasSubstr("hunchbackstory_1")));
  for (const char* thing : {"aaa", "bbb", "ccc"}) {
    player.Click(string("spr_hunchbackstory_") + thing);
    player.Wait(2);
  }
  player.Drag("spr_hunchbackstory_ddd_part_1", "gfx_hunchbackstory_unmark_ddd_zone");
  player.Wait(1);
  player.Click("spr_hunchbackstory_ddd");
  player.Wait(FINDS);
  EXPECT_THAT(voices(), testing::IsEmpty());
  player.Wait(PAGE_TURNS);
  EXPECT_THAT(voices(), testing::ElementsAre(HasSubstr("hunchbackstory_2")));
  player.Click("grm_hunchbackstory_behindcathedral");
  EXPECT_THAT(voices(), testing::IsEmpty());
}
