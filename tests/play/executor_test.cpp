// The overlay moves the story on and back, and enters scenes, in both chapters.
#include <algorithm>

#include "tests/play/developer.h"
#include "tests/play/looks.h"
#include "tests/play/stretches.h"

using testing::IsEmpty;
namespace key = engine::key;

namespace {

constexpr int FEW = 4;                // events
constexpr double LONGEST_STEP = 300;  // seconds until the bot has done an event

// With those that are done, so that a record's number is its event's place; it pages there as a person would.
void ClickEvent(Developer& player, const string& event) {
  const auto& events = player.game->level->game.progress_names;
  const string record = "spr_cheater_progress_" + std::to_string(std::ranges::find(events, event) - events.begin() + 1);
  player.ToggleOverlay();
  player.Click("spr_cheater_progress_back");
  if (player.Reads("txt_cheater_progress_check") == "show done") player.Click("spr_cheater_progress_check_back");
  while (!player.CanReach(record) && player.CanReach("obj_cheater_progress_arrow_right"))
    player.Click("obj_cheater_progress_arrow_right");
  const bool undoes = player.IsDone(event);  // and the overlay of the new level is hidden
  player.Click(record);
  player.engine->scene.LeavePointer();
  if (!undoes) player.ToggleOverlay();
  player.Wait(2);
  player.ClickAwayTalks();
}

vector<string> DoneIn(Player& player, const Chapter& chapter) {
  vector<string> done = chapter.events;
  std::erase_if(done, [&](const string& event) { return !player.IsDone(event); });
  return done;
}

// That a loaded game looks like the played one is told by the test of reloading.
void ExpectLooksLikeLoadedBefore(Developer& player, const Chapter& chapter, const string& event) {
  Developer loaded;
  loaded.StandBefore(event);
  const vector<string> rooms{loaded.Room()};
  if (!rooms[0].starts_with("rm_") || loaded.IsDone(event)) return;  // it began by itself, on entering
  const Seen seen = LookAround(player, rooms), wanted = LookAround(loaded, rooms);
  ASSERT_THAT(DoneIn(player, chapter), testing::ContainerEq(DoneIn(loaded, chapter)));
  EXPECT_THAT(Missing(seen, wanted), IsEmpty()) << "not there before " << event;
  EXPECT_THAT(Missing(wanted, seen), IsEmpty()) << "too much before " << event;
  EXPECT_EQ(player.game->profile.task_current, loaded.game->profile.task_current);
}

bool BotPlaysTo(Developer& player, const string& event, int events) {
  player.Press('B');
  for (double passed = 0; !player.IsDone(event) && passed < events * LONGEST_STEP; passed += 0.5) player.Wait(0.5);
  player.Press('B');
  return player.IsDone(event);
}

}  // namespace

TEST_P(Stretches, TheOverlayExecutesItAndUndoesItAndTheBotGoesOnFromBoth) {
  const Chapter& chapter = *GetParam().chapter;
  const auto first = std::ranges::find(chapter.events, GetParam().first);
  const auto last = std::min(std::ranges::find(chapter.events, GetParam().last), chapter.events.end() - 2 * FEW);
  if (last < first + FEW) return;
  Developer player;
  player.StandBefore(*first);

  ClickEvent(player, *(last - 1));
  ExpectLooksLikeLoadedBefore(player, chapter, *last);
  ASSERT_TRUE(BotPlaysTo(player, *(last + 1), FEW)) << StuckAt(player);
  player.ClickAwayTalks();

  const auto middle = first + (last - first) / 2;
  ClickEvent(player, *(middle - 1));
  ExpectLooksLikeLoadedBefore(player, chapter, *middle);
  EXPECT_TRUE(BotPlaysTo(player, *(middle + 1), FEW)) << StuckAt(player);
  EXPECT_THAT(player.Faults(), IsEmpty());
}

TEST_P(WholeStory, TheOverlayExecutesItInOneGoAndTheBotFinishesIt) {
  const auto& events = GetParam()->events;
  Developer player;
  player.StandBefore(events.front());
  ClickEvent(player, *(events.end() - 2 * FEW - 1));
  ExpectLooksLikeLoadedBefore(player, *GetParam(), *(events.end() - 2 * FEW));
  player.Press('B');
  for (double passed = 0; player.Room() != "rm_credits" && passed < 2 * FEW * LONGEST_STEP; ++passed) player.Wait(1);
  EXPECT_EQ(player.Room(), "rm_credits") << StuckAt(player);
  EXPECT_THAT(player.Faults(), IsEmpty());
}

TEST_P(WholeStory, EverySceneIsEnteredFromTheRoomListAndFromTheGrid) {
  for (const bool by_grid : {false, true}) {
    Developer player;
    player.StandBefore(GetParam()->events.front());
    if (!by_grid) player.ToggleOverlay();
    int number = 0;
    for (const string& scene : GetParam()->scenes) {
      by_grid ? player.Press('M') : player.Click("spr_cheater_room_back");
      player.Wait(1);
      player.Click(by_grid ? "cheater_fasttravel_room_" + scene : "spr_cheater_room_" + std::to_string(++number));
      player.Wait(1.5);
      EXPECT_EQ(player.Room(), scene);
      EXPECT_EQ(player.Reads("txt_cheater_current_room"), scene);
    }
    EXPECT_FALSE(player.engine->scene.IsShown("cheater_fasttravel_content"));
    EXPECT_THAT(player.game->level->ld.HeldLocks(), testing::Not(testing::Contains("cheater_fast_travel_grid")));
  }
}

TEST(Executor, ARoomThatIsUndoneIsLeftAndItsFilmPlaysAgain) {
  Developer player;
  player.StandBefore("opn_avenue");
  const string zone = player.game->level->ld.hint.at("clk_anmshadows").use_place;
  const auto film_plays = [&] {
    player.game->level->cmn.GotoRoom("rm_avenue");
    if (player.WaitToReach(zone)) player.Click(zone);
    player.Wait(2);
    const bool plays = player.engine->scene.IsPlaying("vid_avenue_vid_shadows");
    player.Wait(3);
    player.ClickAwayTalks();
    return plays;
  };
  ASSERT_TRUE(film_plays());
  ASSERT_FALSE(film_plays());
  ClickEvent(player, "clk_anmseafrontgate");
  EXPECT_EQ(player.Room(), "rm_seafront");
  EXPECT_FALSE(player.IsDone("opn_avenue"));
  EXPECT_TRUE(film_plays());
}

TEST(Executor, KeysStepForwardsBackAndToTheView) {
  const auto& events = MainChapter().events;
  const auto at = std::ranges::find(events, "get_earrings");
  Developer player;
  player.StandBefore(*at);
  player.Press('Q');
  player.Press(key::PAGE_DOWN);
  EXPECT_TRUE(player.IsDone(at[0]) && player.IsDone(at[1]) && !player.IsDone(at[2]));
  EXPECT_TRUE(player.engine->scene.IsShown("inv_earrings"));
  for (int presses = 0; presses < 3; ++presses) player.Press(key::PAGE_UP);  // the third has no history left
  EXPECT_EQ(DoneIn(player, MainChapter()), vector<string>(events.begin(), at - 1));

  // Forwards to the first event of a later room, and in the insert mode back to it
  const auto in_room = std::ranges::find_if(events, [&](const string& event) {
    const auto& hint = player.game->level->ld.hint;
    return hint.contains(event) && hint.at(event).room == "rm_richquarter";
  });
  player.game->level->cmn.GotoRoom("rm_richquarter");
  player.Press(key::DELETE);
  EXPECT_EQ(DoneIn(player, MainChapter()), vector<string>(events.begin(), in_room));
  for (int presses = 0; presses < FEW; ++presses) player.Press('Q');
  player.Press(key::INSERT);
  player.Press(key::DELETE);
  EXPECT_EQ(DoneIn(player, MainChapter()), vector<string>(events.begin(), in_room));
}

TEST(Executor, WhatAnExecutedTalkWouldHaveGivenCanBeTaken) {
  Developer player;
  player.StandBefore("dlg_seafront_mari1");
  player.Press('Q');
  player.Click("gfx_seafront_wallet");
  EXPECT_TRUE(player.IsDone("get_wallet"));
}

TEST(Executor, InTheInsertModeARemarkLeadsUpToTheItemThatItAsksFor) {
  const auto& events = MainChapter().events;
  Developer player;
  player.StandBefore(events.front());
  player.game->level->ld.ShowBbt("need_spring");
  EXPECT_EQ(player.Reads("txt_cheater_soundhelper_UsePlace_3_1"), "use_spring");
  player.Press(key::INSERT);
  player.game->level->ld.ShowBbt("need_spring");
  EXPECT_EQ(DoneIn(player, MainChapter()), vector<string>(events.begin(), std::ranges::find(events, "use_spring")));
}
