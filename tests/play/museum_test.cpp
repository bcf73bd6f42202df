// The museum's hall and its book storage: the knight's tour, the shelf's figures, and locks of two parts.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "tests/play/puzzles.h"

namespace {

const string SQUARE = "spr_chess_zoom_place_";

const PuzzleCase TOUR{.name = "chessgame",
                      .room = "museumhall",
                      .close_up = "chess",
                      .solution = Clicks(SQUARE, {"2_3", "3_1", "1_2", "2_4", "4_3", "2_2", "1_4", "2_2", "4_1", "3_3",
                                                  "2_1", "4_2", "3_4", "1_3", "3_2", "4_4"}),
                      .half_way = 8,
                      .zone = "gfx_chess_win_chessgame_zone"};

// The first figure is selected and let go again.
const PuzzleCase FIGURES{.name = "books",
                         .room = "bookstorage",
                         .close_up = "bookshelf",
                         .solution = Clicks("obj_bookshelf_figure_",
                                            {"1", "1", "8", "2", "8", "3", "6", "4", "10", "5", "8", "6", "8", "7"}),
                         .half_way = 8,
                         .zone = "gfx_bookshelf_win_books_zone"};

void ClickThrough(Follower& player, const vector<string>& objects) {
  player.Wait(1);
  player.ClickAwayTalks();
  for (const string& object : objects) {
    player.Click(object);
    player.Wait(2);
  }
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(Museum, PuzzlesByHand, testing::Values(TOUR, FIGURES), PuzzleName);

TEST(Museum, ANewStartOfTheTourLeavesOneCleanBoardWithTwoSquaresInReach) {
  Follower player;
  player.EnterBefore("win_chessgame", "rm_museumhall");
  ClickThrough(player, {"gzz_museumhall_chess", TOUR.zone});
  for (const PuzzleMove& move : std::span(TOUR.solution).first(10)) ClickThrough(player, {move.piece});

  player.game->level->ld.PuzzleNow()->Reset();
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.game->level->cmn.Record("win_chessgame")->state,
            R"({"horse":[1,1],"state":[[1,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0]]})");
  vector<string> in_reach;
  for (const char row : string("1234"))
    for (const char column : string("1234"))
      if (const string square{row, '_', column}; player.Look(SQUARE + square).input) in_reach.push_back(square);
  EXPECT_THAT(in_reach, testing::ElementsAre("2_3", "3_2"));
}

TEST(Museum, TheClosedGameBoxShowsTheTourAsItWasLeft) {
  Follower player;
  player.EnterBefore("win_chessgame", "rm_museumhall");
  ClickThrough(player, {"gzz_museumhall_chess", TOUR.zone, SQUARE + "2_3"});
  player.Reload();
  player.Wait(1);
  for (const string lid : {"obj_chess_lid", "obj_museumhall_chess_lid"})
    EXPECT_EQ(player.Look(lid + "_chess_zoom_place_2_3").alpha, 1) << lid;
}

TEST(Museum, ASavedTourOffTheBoardStartsAnew) {
  for (const char* saved : {R"({"horse":[5,1],"state":[[1,1,1,1],[0,0,0,0],[0,0,0,0],[0,0,0,0]]})",
                            R"({"horse":[1,2],"state":[[1,1,1,1],[0,0,0,0],[0,0,0,0],[0]]})"}) {
    Follower player;
    player.EnterBefore("win_chessgame", "rm_museumhall");
    player.game->profile.Current().events["win_chessgame"].state = saved;
    player.Reload();
    ClickThrough(player, {"gzz_museumhall_chess", TOUR.zone});
    EXPECT_EQ(player.Look(SQUARE + "1_2").alpha, 0) << saved;
    EXPECT_TRUE(player.CanReach(SQUARE + "3_2")) << saved;
  }
}

TEST(Museum, AGameLeftDuringTheOrdersStoryTellsItAgainAtAClick) {
  Follower player;
  player.EnterBefore("clk_secretsociety", "rm_bookstorage");
  ClickThrough(player, {"gzz_bookstorage_globe"});
  EXPECT_FALSE(player.CanReach("gfx_globe_trinket"));
  player.Click("gfx_globe_clk_secretsociety_zone");
  EXPECT_TRUE(player.FollowHintsTo("get_trinket"));
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
