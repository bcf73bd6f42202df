// The machine of the bridge, by its rules and as a player works it.
#include <sstream>

#include "game/levels/level/mg_bridgemg/gear_pieces.h"
#include "tests/play/puzzles.h"

namespace bridgemg {
namespace {

// Row and column of a gear and of its slot, in hex; "Q" is a quad.
constexpr const char* FIRST_PLATE =
    "39>29 38>39 37>38 27>37 79>7A 69>79 59>69 58>59 48>58 38>48 37>38 36>37 37>27 35>36 34>35 33>34 36>37 35>36 34>35 "
    "44>34 34>33 54>44 55>54 33>23 44>34 34>33 35>34 36>35 54>44 46>36 56>46 57>56 56>55 55>54 46>56 36>46 37>36 38>37 "
    "39>38 29>39 ";
constexpr const char* SECOND_PLATE =
    "4A>3A 3A>2A 5A>4A 6A>5A 7A>6A 4A>3A 5A>4A 6A>5A 68Q 58>68 48>58 38>48 28>38 77>78 67>77 57>67 58>57 48>58 38>48 "
    "26Q 25>26 24>25 23>24 33>23 34>33 35>34 46>36 45>46 55>45 45>35 65>55 55>45 53Q 43>53 33>43 34>33 24>34 25>24 "
    "35>25 36>35 46>36 45>46 35>45 34>35 33>34 43>33 53>43 54Q 75>65 65>55";

// Whatever piece takes clicks on that cell; "": none.
string PieceAt(Player& player, const string& cell) {
  const Point place = GearPieces::PlaceOf({cell[0] - '0', std::stoi(cell.substr(1, 1), nullptr, 16)});
  for (const string& plate : player.engine->scene.Children("mg_bridgemg"))
    for (const string& piece : player.engine->scene.Children(plate))
      if (player.Look(piece).input && Distance(player.engine->scene.OnScreen(piece), place) < 1) return piece;
  return "";
}

vector<PuzzleMove> Solution() {
  vector<PuzzleMove> moves;
  std::istringstream words(string(FIRST_PLATE) + SECOND_PLATE);
  for (string move; words >> move;)
    moves.push_back({.by_hand = [move](Player& player) {
      player.Click(PieceAt(player, move));
      const bool must_choose = !player.game->level->ld.LockStateNow();
      if (must_choose) player.Click(PieceAt(player, move.substr(3)));
    }});
  return moves;
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(Bridge, PuzzlesByHand,
                         testing::Values(PuzzleCase{"bridgemg", "nearmuseum", "", Solution(), 61}), PuzzleName);

TEST(BridgeGears, TheDriveStopsAtBrokenGearsAndSlots) {
  EXPECT_EQ(Driven(StartBoard(1)), (vector<Cell>{{3, 11}, {3, 10}, {3, 9}, {3, 8}}));
  EXPECT_EQ(Driven(StartBoard(2)).size(), 1u);
  EXPECT_EQ(Driven(SkipBoard(1)).size(), 14u);
  EXPECT_EQ(Driven(SkipBoard(2)).size(), 25u);
}

TEST(BridgeGears, NothingCrossesTheBar) {
  Board board = StartBoard(2);
  Apply(board, {{{2, 10}, {6, 6}}, {{6, 6}, {2, 10}}, {{3, 10}, {5, 5}}, {{5, 5}, {3, 10}}});
  EXPECT_EQ(SlotsFor(2, board, {6, 5}), (vector<Cell>{{5, 5}}));
  EXPECT_FALSE(StepFor(2, board, {5, 3})) << "one slot beside a quad";
  EXPECT_TRUE(IsPossible(2, board));
  Apply(board, {{{2, 6}, {2, 3}}, {{2, 3}, {2, 6}}});
  EXPECT_FALSE(IsPossible(2, board)) << "a quad in pieces";
}

TEST(BridgeGears, ASkipSolvesOnePlateAndAResetKeepsIt) {
  Player player;
  player.EnterBefore("win_bridgemg", "mg_bridgemg");
  const auto press = [&](const string& button) {
    player.Click(button);
    EXPECT_TRUE(player.WaitForQuiet());
  };
  player.Wait(70);
  press("spr_bridgemg_play_1_play");
  press("obj_int_button_skip_button");
  EXPECT_FALSE(player.IsDone("win_bridgemg"));
  press(PieceAt(player, "4A"));
  EXPECT_EQ(PieceAt(player, "4A"), "");
  press("obj_int_button_reset");
  player.Reload();
  player.Wait(70);
  EXPECT_EQ(PieceAt(player, "4A"), "obj_bridgemg_2_gear_4_10");
  press("obj_int_button_skip_button");
  EXPECT_TRUE(player.IsDone("win_bridgemg"));
}

}  // namespace bridgemg
