// The minigame of the seafront, played as a player does.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_firevostral/fire_rules.h"
#include "tests/play/player.h"

namespace {

constexpr const char* SPARE_SPARKS = "obj_common_impl_pool_root_mg_firevostral";

string Arrow(int arrow) { return "spr_firevostral_control_" + std::to_string(arrow); }
string Tile(firevostral::Cell cell) {
  return "spr_firevostral_place_" + std::to_string(cell.row + 1) + "_" + std::to_string(cell.column + 1);
}

class FireGame : public testing::Test {
 protected:
  FireGame() { player.EnterBefore("win_firevostral", "rm_seafront"); }

  void GoToTheBoard() {
    EXPECT_TRUE(player.WaitForQuiet());
    player.Click("gmg_seafront_firevostral");
    EXPECT_TRUE(player.WaitForQuiet());
    player.Wait(1);  // the buttons slide in
  }
  void Lay(int arrow, firevostral::Cell cell) {
    player.Drag(Arrow(arrow), Tile(cell));
    EXPECT_TRUE(player.WaitForQuiet());
  }
  bool Lies(int arrow, firevostral::Cell cell) {
    const Point centre = firevostral::CentreOf(cell);
    return Distance({player.Look(Arrow(arrow)).x, player.Look(Arrow(arrow)).y}, centre) < 0.1 &&
           player.Look(Tile(cell)).alpha == 0;
  }
  bool IsAtHome(int arrow) {
    const Point home = firevostral::PlaceOf(firevostral::START_BOARD, arrow);
    return player.Look(Arrow(arrow)).x == home.x && player.Look(Arrow(arrow)).y == home.y;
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
  GoToTheBoard();
  for (int arrow = 1; arrow <= firevostral::MOVABLE; ++arrow)
    Lay(arrow, *firevostral::Find(firevostral::SOLVED_BOARD, arrow));
  EXPECT_FALSE(player.IsDone("win_firevostral")) << "before the fire has burnt";
  player.Click("obj_firevostral_play_button");
  EXPECT_TRUE(player.engine->scene.Exists(SPARE_SPARKS));
  EXPECT_TRUE(player.WaitForQuiet());
  ExpectTheWayIsOpen();
  EXPECT_FALSE(player.engine->scene.Exists(SPARE_SPARKS));
}

TEST_F(FireGame, AWrongWayPutsEverythingBack) {
  GoToTheBoard();
  Lay(5, {3, 7});
  player.Click("obj_firevostral_play_button");
  player.Wait(2);
  EXPECT_FALSE(player.CanReach(Arrow(1))) << "the fire burns";
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(Lies(5, {3, 7}));
  for (const firevostral::Cell cell : firevostral::Tiles()) {
    const Object& tile = player.Look(Tile(cell));
    EXPECT_LT(Distance({tile.x, tile.y}, firevostral::CentreOf(cell)), 0.1) << tile.name;
  }
  Lay(5, {2, 2});
  EXPECT_TRUE(Lies(5, {2, 2}));
  EXPECT_EQ(player.Look(Tile({3, 7})).alpha, 1);
}

TEST_F(FireGame, LeftHalfWayItGoesOnAfterAReload) {
  GoToTheBoard();
  Lay(1, {3, 3});
  player.Click("grm_firevostral_seafront");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_EQ(player.Room(), "rm_seafront");
  player.KillGame();
  player.Enter("level");
  GoToTheBoard();
  EXPECT_TRUE(Lies(1, {3, 3}));
  player.Click("obj_int_button_reset");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(IsAtHome(1));
  EXPECT_EQ(player.Look(Tile({3, 3})).alpha, 1);
}

TEST_F(FireGame, ASkipLaysTheArrowsAndWins) {
  GoToTheBoard();
  Lay(8, {3, 3});  // where another that points down belongs
  player.Wait(70);
  player.Click("obj_int_button_skip_button");
  player.Wait(1);
  EXPECT_TRUE(Lies(8, {3, 3}));
  EXPECT_TRUE(player.WaitForQuiet());
  ExpectTheWayIsOpen();
}

TEST_F(FireGame, ADamagedBoardStartsAnew) {
  firevostral::Board board = firevostral::START_BOARD;
  board[1][1] = 99;
  player.game->profile.Current().events["win_firevostral"].state = LayoutText(board);
  GoToTheBoard();
  for (int arrow = 1; arrow <= firevostral::MOVABLE; ++arrow) EXPECT_TRUE(IsAtHome(arrow)) << arrow;
  EXPECT_THAT(player.trace, testing::Contains(testing::HasSubstr("damaged")));
}
