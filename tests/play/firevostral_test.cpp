// The minigame of the seafront, played as a player does.
#include <gmock/gmock.h>

#include "game/levels/common/room_puzzle.h"
#include "game/levels/level/mg_firevostral/fire_rules.h"
#include "game/levels/level/story.h"
#include "game/levels/level/tutorials.h"
#include "tests/play/player.h"

namespace {

string Arrow(int arrow) { return "spr_firevostral_control_" + std::to_string(arrow); }
string Tile(fire::Cell cell) {
  return "spr_firevostral_place_" + std::to_string(cell.row + 1) + "_" + std::to_string(cell.column + 1);
}

class FireGame : public testing::Test {
 protected:
  FireGame() {
    player.NewProfile();
    EnterWith("");
  }

  // All before it is done, and the player stands before the board.
  void EnterWith(const string& saved_board) {
    player.KillGame();
    ProfileState state = FreshProfile();
    Progress& progress = state.progress["std"];
    for (const string& event : EVENTS) {
      if (event == "win_firevostral") break;
      progress.events[event] = {.done = true, .start = true};
    }
    for (const string& tutorial : Tutorials::Names()) progress.events[tutorial].done = true;
    progress.events["win_firevostral"].state = saved_board;
    progress.common.currentroom = "mg_firevostral";
    player.engine->profiles.Save(ToText(state));
    player.Enter("level");
    player.WaitForQuiet();
  }
  void Lay(int arrow, fire::Cell cell) {
    player.Drag(Arrow(arrow), Tile(cell));
    EXPECT_TRUE(player.WaitForQuiet());
  }
  bool Lies(int arrow, fire::Cell cell) {
    const Point centre = fire::CentreOf(cell);
    return Distance({player.Look(Arrow(arrow)).x, player.Look(Arrow(arrow)).y}, centre) < 0.1 &&
           player.Look(Tile(cell)).alpha == 0;
  }
  bool IsAtHome(int arrow) {
    const Point home = fire::PlaceOf(fire::START_BOARD, arrow);
    return player.Look(Arrow(arrow)).x == home.x && player.Look(Arrow(arrow)).y == home.y;
  }
  // The board, the works and the fire stand as before a run.
  void ExpectBoardIsWhole() {
    for (const fire::Cell cell : fire::Tiles()) {
      const Point centre = fire::CentreOf(cell);
      EXPECT_NEAR(player.Look(Tile(cell)).x, centre.x, 0.1) << Tile(cell);
      EXPECT_NEAR(player.Look(Tile(cell)).y, centre.y, 0.1) << Tile(cell);
    }
  }
  void ExpectTheWayIsOpen() {
    EXPECT_TRUE(player.IsDone("win_firevostral"));
    EXPECT_EQ(player.Room(), "rm_seafront");
    EXPECT_TRUE(player.WaitForQuiet());
    EXPECT_TRUE(player.IsDone("clk_anmseafrontgate"));
    EXPECT_FALSE(player.CanReach("gmg_seafront_firevostral"));
    EXPECT_TRUE(player.CanReach("grm_seafront_avenue"));
    EXPECT_TRUE(player.CanReach("obj_int_button_hint_button")) << "the buttons of the game are gone";
  }

  Player player;
};

}  // namespace

TEST_F(FireGame, TheRightArrowsWinAndOpenTheGate) {
  for (int arrow = 1; arrow <= fire::MOVABLE; ++arrow) Lay(arrow, *fire::Find(fire::SOLVED_BOARD, arrow));
  EXPECT_FALSE(player.IsDone("win_firevostral")) << "before the fire has burnt";
  player.Click("obj_firevostral_play_button");
  EXPECT_TRUE(player.WaitForQuiet());
  ExpectTheWayIsOpen();
}

TEST_F(FireGame, AWrongWayPutsEverythingBack) {
  Lay(5, {3, 7});
  player.Click("obj_firevostral_play_button");
  player.Wait(2);
  EXPECT_FALSE(player.CanReach(Arrow(1))) << "the fire burns";
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(Lies(5, {3, 7}));
  ExpectBoardIsWhole();
  Lay(5, {2, 2});
  EXPECT_TRUE(Lies(5, {2, 2}));
  EXPECT_EQ(player.Look(Tile({3, 7})).alpha, 1);
}

TEST_F(FireGame, LeftHalfWayItGoesOnAfterAReload) {
  Lay(1, {3, 3});
  player.Click("grm_firevostral_seafront");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Room(), "rm_seafront");
  player.KillGame();
  player.Enter("level");
  EXPECT_TRUE(player.WaitForQuiet());
  player.Click("gmg_seafront_firevostral");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(Lies(1, {3, 3}));
  player.Wait(1);  // the buttons slide in
  player.Click("obj_int_button_reset");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(IsAtHome(1));
  EXPECT_EQ(player.Look(Tile({3, 3})).alpha, 1);
}

TEST_F(FireGame, ASkipLaysTheArrowsAndWins) {
  Lay(8, {3, 3});  // where another that points down belongs
  player.Wait(70);
  player.Click("obj_int_button_skip_button");
  player.Wait(1);
  EXPECT_TRUE(Lies(8, {3, 3}));
  EXPECT_TRUE(player.WaitForQuiet());
  ExpectTheWayIsOpen();
}

TEST_F(FireGame, ADamagedBoardStartsAnew) {
  fire::Board board = fire::START_BOARD;
  board[1][1] = 99;
  EnterWith(LayoutText(board));
  for (int arrow = 1; arrow <= fire::MOVABLE; ++arrow) EXPECT_TRUE(IsAtHome(arrow)) << arrow;
  EXPECT_THAT(player.trace, testing::Contains(testing::HasSubstr("damaged")));
}
