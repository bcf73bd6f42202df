#include "tests/play/puzzles.h"

namespace {

constexpr double PITCH = 140;
constexpr Point LEFT{-PITCH, 0}, RIGHT{PITCH, 0}, UP{0, -PITCH}, DOWN{0, PITCH};

void SlideTile(Player& player, int tile, Point by) {
  engine::Scene& scene = player.engine->scene;
  const Point from = scene.OnScreen("spr_housephilipdoor_tile_" + std::to_string(tile));
  scene.MovePointer(from);
  player.Wait(0.1);
  scene.PressPointer();
  player.Wait(0.1);
  scene.MovePointer(from + by);
  scene.ReleasePointer();  // a flick: the line has no time to follow
  player.Wait(0.5);
}

PuzzleMove Slide(int tile, Point by) {
  return {.by_hand = [=](Player& player) { SlideTile(player, tile, by); }};
}

const PuzzleCase PUZZLES[] = {
    {.name = "toysoldiers",
     .room = "richquarter",
     .close_up = "housephilipdoor",
     .solution = {Slide(4, RIGHT), Slide(6, LEFT), Slide(1, UP), Slide(4, DOWN), Slide(7, LEFT), Slide(2, UP),
                  Slide(4, LEFT)},
     .half_way = 3},
    {.name = "symbols",
     .room = "richquarter",
     .close_up = "veranda",
     .solution = Clicks("spr_veranda_plate_", {"1", "3", "4"}),
     .half_way = 2},
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(RichQuarter, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST(RichQuarter, ALineOfTilesSnapsToTheNearestSlots) {
  // The line stays 40 points behind the hand.
  const std::pair<Point, const char*> slides[] = {
      {{40, -40}, "[[9,8,5],[2,4,1],[3,6,7]]"}, {{100, 0}, "[[9,8,5],[2,4,1],[3,6,7]]"},
      {{-110, 0}, "[[9,8,5],[2,4,1],[3,6,7]]"}, {{110, 110}, "[[9,8,5],[1,2,4],[3,6,7]]"},
      {{280, 0}, "[[9,8,5],[2,4,1],[3,6,7]]"},
  };
  Follower player;
  player.EnterBefore("win_toysoldiers", "rm_richquarter");
  player.Wait(1);
  player.ClickAwayTalks();
  player.Click("gzz_richquarter_housephilipdoor");
  player.Wait(2);
  for (const auto& [by, saved] : slides) {
    SlideTile(player, 4, by);
    EXPECT_EQ(player.game->level->cmn.Record("win_toysoldiers")->state, saved) << by.x;
    EXPECT_EQ(player.engine->scene.Children("obj_housephilipdoor_tile_crop").size(), 9u);
  }
}

TEST(RichQuarter, TheSecondFilmFollowsTheFirstUnlessThatIsSkipped) {
  constexpr double NEVER = 0, IN_ITS_LAST_MOMENTS = 10.3;
  for (const double skipped_at : {NEVER, 6.0, IN_ITS_LAST_MOMENTS}) {
    SCOPED_TRACE(skipped_at);
    const bool skips = skipped_at != NEVER;
    Follower player;
    player.EnterBefore("clk_outro1", "rm_richquarter");
    player.Wait(1);
    player.ClickAwayTalks();
    player.Click("gfx_richquarter_clk_outro1_zone");
    player.Wait(skips ? skipped_at : 6);
    if (skips) player.Click("obj_int_dialog_video_skip");
    player.Wait(8);
    EXPECT_EQ(player.ear.asked_for.contains("assets/levels/common/audio/aud_intro_h2"), !skips);
    EXPECT_EQ(player.engine->scene.IsPlaying("vid_richquarter_vid_intro_h2"), !skips);
    EXPECT_EQ(player.IsDone("clk_outro1"), skips);
    player.Wait(10);
    EXPECT_TRUE(player.IsDone("clk_outro1"));
    EXPECT_THAT(player.Faults(), testing::IsEmpty());
  }
}

TEST(RichQuarter, TheCaptainIsLeftOnlyWhenHisNoteWasRead) {
  for (const bool reads_first : {false, true}) {
    Follower player;
    player.EnterBefore("get_matches", "rm_richquarter");
    player.Wait(1);
    player.ClickAwayTalks();
    player.Click("gzz_richquarter_philip");
    player.Wait(1);
    const auto read = [&] {
      for (const char* note : {"spr_philip_note", "spr_philip_note_big"}) {
        player.Click(note);
        player.Wait(1);
      }
    };
    if (reads_first) read();
    for (const char* thing : {"gfx_philip_matches", "gfx_philip_philipwallet"}) {
      player.Click(thing);
      EXPECT_TRUE(player.WaitForQuiet());
    }
    if (!reads_first) {
      player.Click("obj_int_frame_subroom_button");
      player.Wait(1);
      player.Reload();
      player.Wait(2);
      player.ClickAwayTalks();
      player.Click("gzz_richquarter_philip");
      player.Wait(1);
      read();
    }
    for (const bool reloaded : {false, true}) {
      if (reloaded) player.Reload();
      player.Wait(2);
      player.ClickAwayTalks();
      EXPECT_FALSE(player.game->level->cmn.IsInSubRoom());
      EXPECT_TRUE(player.CanReach("obj_richquarter_bbt_richquarter_philip"));
      EXPECT_FALSE(player.CanReach("gzz_richquarter_philip"));
    }
    EXPECT_THAT(player.Faults(), testing::IsEmpty());
  }
}

TEST(RichQuarter, ThePlatesStandInTheStreetAsTheyWereLeft) {
  Player player;
  player.EnterBefore("win_symbols", "rm_richquarter");
  const string plate = "spr_veranda_plate_1",
               in_street = "spr_richquarter_plates_veranda_plate_1_veranda_plate_1_cover";
  player.Wait(1);
  for (const string& object : {string("gzz_richquarter_veranda"), plate}) {
    player.Click(object);
    player.Wait(2);
  }
  EXPECT_EQ(player.Look(in_street).alpha, 0);
  player.Click("obj_int_button_reset");
  player.Wait(1);
  EXPECT_EQ(player.Look(in_street).alpha, 1);
}

// The story's order, which the bot keeps, is the other one.
TEST(RichQuarter, TheSecondOfAPairMayComeFirst) {
  const struct {
    string before, first, second, opens;
  } pairs[] = {{"use_goldensymbol", "silversymbol", "goldensymbol", "spr_veranda_plate_1"},
               {"use_beartalisman1", "beartalisman2", "beartalisman1", "gho_richquarter_gardenho"}};
  for (const auto& [before, first, second, opens] : pairs) {
    Follower player;
    player.EnterBefore(before, "rm_richquarter");
    player.Wait(1);
    player.ClickAwayTalks();
    player.Click("gzz_richquarter_veranda");
    player.Wait(2);
    for (const string& item : {first, second}) {
      EXPECT_FALSE(player.engine->scene.IsShown(opens) && player.Look(opens).visible) << item;
      player.Drag("inv_" + item, "gfx_veranda_" + item + "_zone");
      player.Wait(3);
    }
    EXPECT_TRUE(player.CanReach(opens));
    EXPECT_THAT(player.Faults(), testing::IsEmpty());
  }
}
