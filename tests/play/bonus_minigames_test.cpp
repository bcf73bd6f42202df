// The four minigames of the bonus chapter: the safe's discs, the stage door, the gate's plates, the basement door.
#include <sstream>

#include "game/levels/common/puzzles/saved_fields.h"
#include "game/levels/levelext/mg_backstagemgext/slider_rules.h"
#include "game/levels/levelext/mg_basementdoormgext/flood_rules.h"
#include "game/levels/levelext/mg_gatemgext/plate_rules.h"
#include "game/levels/levelext/mg_safedoorext/disc_rules.h"
#include "tests/play/puzzles.h"

namespace {

// In small steps, as a hand moves.
void DragBetween(Player& player, Point from, Point to) {
  // Twelve steps make thirteen pointer moves. The first reaches the piece and presses only after a
  // wait, and the last lands exactly on the target, as share is then 1. With its waits a drag
  // lasts 1.4 seconds.
  constexpr int STEPS = 12;
  engine::Scene& scene = player.engine->scene;
  for (int step = 0; step <= STEPS; ++step) {
    // Without the 1.0 this would be a division of whole numbers, which gives 0 until the last
    // step.
    const double share = 1.0 * step / STEPS;
    scene.MovePointer({from.x + share * (to.x - from.x), from.y + share * (to.y - from.y)});
    player.Wait(0.1);
    if (step == 0) scene.PressPointer();
  }
  scene.ReleasePointer();
  player.Wait(0.1);
}

// The plate's place is read when the move is played, since earlier pushes may have shifted it. The
// arguments are captured by copy because the move is kept in a table long after this call.
PuzzleMove PushPlate(const string& plate, Point way) {
  return {.by_hand = [=](Player& player) {
    const Point from = player.engine->scene.OnScreen("spr_gatemg_plate_" + plate);
    DragBetween(player, from, from + way);
  }};
}

PuzzleMove Exchange(const string& disc, const string& other) {
  return {"spr_safedoorext_round" + disc, "spr_safedoorext_round" + other};
}

// "U6" is column 6 up, "L2" row 2 to the left.
vector<PuzzleMove> Slides(const string& moves) {
  // U6 becomes y_6_up and L2 becomes x_2_left. Any letter but these four makes at() throw.
  const std::map<char, string> sides{{'U', "_up"}, {'D', "_down"}, {'L', "_left"}, {'R', "_right"}};
  vector<string> buttons;
  std::istringstream words(moves);
  for (string move; words >> move;)
    buttons.push_back((move[0] == 'U' || move[0] == 'D' ? "y_" : "x_") + move.substr(1) + sides.at(move[0]));
  return Clicks("obj_backstagemgext_controller_", buttons);
}

// The door takes no click in its first two seconds.
vector<PuzzleMove> Presses(const vector<int>& stones_and_sources) {
  vector<PuzzleMove> moves;
  // Numbers up to 49 are stones. From 50 on they are sources, so 50 is paint_1 and 51 is paint_2.
  for (const int n : stones_and_sources) {
    const string piece = n <= 49 ? "spr_basementdoormgext_" + std::to_string(n)
                                 : "obj_basementdoormgext_paint_" + std::to_string(n - 49);
    moves.push_back({.by_hand = [piece](Player& player) {
      EXPECT_TRUE(player.WaitToReach(piece, 2));
      player.Click(piece);
    }});
  }
  return moves;
}

// Each solution runs from the start board. half_way is how many of its moves are played before the
// reset, and it must end on a board unlike the first one, or the reset could not be seen. For the
// basement door, 11 presses go past the first source, 50, which is the ninth.
const PuzzleCase GAMES[] = {
    {.name = "safedoorext",
     .room = "entrypointext",
     .solution = {Exchange("1", "4"), Exchange("2", "6"), Exchange("3", "5"), {"spr_safedoorext_button"}},
     .half_way = 2},
    {.name = "backstagemgext",
     .room = "circussquareext",
     .solution = Slides("U6 U9 L2 U3 L3 D6 D9 R2 D3 U4 R3 D4 R3 U6 L2 D6 U7 R3 U8 D7 L2 D8 R3 U1 R3 U2 D1 R2 D2"),
     .half_way = 5},
    // A check that fails, and a drag far past the first slot, do no harm.
    {.name = "gatemgext",
     .room = "poorquarterext",
     .solution = {PushPlate("1_4", {30, -330}),
                  {"spr_gatemgext_button"},
                  PushPlate("2_2", {-73, 0}),
                  PushPlate("2_4", {-146, 40}),
                  {"spr_gatemgext_button"}},
     .half_way = 3},
    {.name = "basementdoormgext",
     .room = "headquarterext",
     .solution = Presses(
         {21, 20, 49, 36, 41, 39, 38, 44, 50, 21, 20, 36, 41, 39, 38, 20, 40, 48, 41, 46, 37, 51, 20, 40, 48, 46}),
     .half_way = 11},
};

// Empty: it only gives the test below a suite name of its own, beside PuzzlesByHand, which takes
// the same table.
class BonusMinigame : public testing::TestWithParam<PuzzleCase> {};

void OpenGame(Follower& player, const string& game) {
  player.EnterBefore("win_" + game, "mg_" + game);
  player.Wait(3);
}

string SavedBoard(Player& player, const string& game) { return player.game->level->cmn.Record("win_" + game)->state; }

// Whether a saved board is still taken after one value in it has been replaced.
template <class Layout>
bool IsTaken(const Layout& start, const string& where, const saved::Json& value) {
  saved::Json json = saved::Parse(LayoutText(start));
  json[saved::Json::json_pointer(where)] = value;
  Layout read;
  // Reading alone is not enough: the board must also still consist of the pieces it began with.
  return ReadLayout(json.dump(), read) && SamePieces(read, start);
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(BonusMinigames, PuzzlesByHand, testing::ValuesIn(GAMES), PuzzleName);
INSTANTIATE_TEST_SUITE_P(BonusMinigames, BonusMinigame, testing::ValuesIn(GAMES), PuzzleName);

TEST_P(BonusMinigame, IsSolvedFromItsFirstMoveAfterANewStart) {
  Follower player;
  OpenGame(player, GetParam().name);
  // An ASSERT in here leaves only the lambda, so after a failed wait the test itself goes on.
  const auto play = [&](std::size_t moves) {
    for (std::size_t i = 0; i < moves; ++i) {
      const auto& [piece, onto, by_hand] = GetParam().solution[i];
      // by_hand comes first. Without it, an empty onto means a click and a filled one a drag.
      by_hand ? by_hand(player) : onto.empty() ? player.Click(piece) : player.Drag(piece, onto);
      ASSERT_TRUE(player.WaitForQuiet());
    }
  };
  play(GetParam().half_way);
  const string half_way = SavedBoard(player, GetParam().name);
  player.Click("obj_int_button_reset");
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_NE(SavedBoard(player, GetParam().name), half_way);
  play(GetParam().solution.size());
  player.Wait(10);
  EXPECT_TRUE(player.IsDone("win_" + GetParam().name));
}

TEST(BonusMinigames, BoardsThatCannotBeAreRefused) {
  EXPECT_TRUE(IsTaken(safedoorext::Scrambled(), "/model_round/0/rotate", 3));
  EXPECT_FALSE(IsTaken(safedoorext::Scrambled(), "/model_round/0/rotate", 6));
  EXPECT_FALSE(IsTaken(safedoorext::Scrambled(), "/model_round/0/place", 1));
  EXPECT_FALSE(IsTaken(gatemgext::START_ORDER, "/1/0/i", 2));
  EXPECT_FALSE(IsTaken(backstagemgext::StartSquares(), "/1/0/obj", "spr_backstagemgext_view_1_2"));
  EXPECT_FALSE(IsTaken(basementdoormgext::Stones{}, "/0/clr", 1));  // in a raised stone

  // The squares are all still there and only two have changed rows, so the refusal has to come
  // from where they lie.
  backstagemgext::Squares torn = backstagemgext::StartSquares();
  std::swap(torn.rows[0][0], torn.rows[2][0]);
  EXPECT_FALSE(ReadLayout(LayoutText(torn), torn));
}

TEST(BonusMinigames, ADiscChangesPlacesOnlyWithinReach) {
  Follower player;
  OpenGame(player, "safedoorext");
  const auto place = [&](const string& disc) { return player.engine->scene.OnScreen("obj_safedoorext_round" + disc); };
  const Point first = place("1"), other = place("4");
  // 100 is just out of reach and 99.9 just within. The miss comes first, because the hit takes
  // disc 1 away from where both drags begin.
  for (const double off : {100.0, 99.9}) {
    DragBetween(player, first, other + Point{0, off});
    ASSERT_TRUE(player.WaitForQuiet());
    EXPECT_EQ(place("1"), off < 100 ? other : first);
  }
}

TEST(BonusMinigames, AQuickHandCarriesAPlateAsFarAsASlowOne) {
  Follower player;
  OpenGame(player, "gatemgext");
  engine::Scene& scene = player.engine->scene;
  const auto place = [&](const string& plate) { return scene.OnScreen("spr_gatemg_plate_" + plate); };
  for (const string set : {"1_", "2_"}) {
    const Point first = place(set + "1"), last = place(set + "4");
    for (const auto& [from, to] : {std::pair{first, last}, std::pair{last, first}}) {
      scene.MovePointer(from);
      player.Wait(0.1);
      scene.PressPointer();
      // One jump covers the whole way, with no wait before the release, so the plate gets none of
      // the moves in between that DragBetween would make.
      scene.MovePointer(to);
      scene.ReleasePointer();
      ASSERT_TRUE(player.WaitForQuiet());
      EXPECT_EQ(place(set + "1"), to);
    }
    // The drag back undoes the first one, so plate 4 lies at the end again.
    EXPECT_EQ(place(set + "4"), last);
  }
}

TEST(BonusMinigames, TheOpenSafeKeepsThePlayerUntilTheSealIsTaken) {
  Follower player;
  player.EnterBefore("get_goldensealext", "mg_safedoorext");
  player.Wait(3);
  // The door stands open already, yet three seconds have not led the player out. Taking the seal
  // does.
  EXPECT_EQ(player.Room(), "mg_safedoorext");
  EXPECT_EQ(player.Look("spr_safedoorext_opendoor").alpha, 1);
  player.Click("gfx_safedoorext_goldensealext");
  player.Wait(3);
  EXPECT_EQ(player.Room(), "rm_entrypointext");
}

TEST(BonusMinigames, SquaresWinWithAllColumnsUpButNotWithSome) {
  backstagemgext::Squares squares = backstagemgext::SolvedSquares();
  for (int column = 1; column <= backstagemgext::COLUMNS; ++column) {
    // The moves add up on one board: after column 3 the first three are shifted against the rest,
    // and only the last column makes them all alike again.
    squares.MoveColumn(column);
    EXPECT_EQ(squares.IsSolved(), column == backstagemgext::COLUMNS);
  }
}

TEST(BonusMinigames, PlatesClashWhereTwoHolesMeet) {
  // The numbers in a name are set, plate and hole. Their order counts, and it is not that of the
  // plates: plate 2 comes last.
  EXPECT_THAT(gatemgext::START_ORDER.OpenHoles(),
              testing::ElementsAre("spr_gatemg_plate_2_1_1", "spr_gatemg_plate_2_1_2", "spr_gatemg_plate_2_3_2",
                                   "spr_gatemg_plate_2_4_2", "spr_gatemg_plate_2_2_4"));
  const gatemgext::Order second_solution{{{{3, 1, 2, 4}, {2, 4, 3, 1}}}};
  EXPECT_THAT(second_solution.OpenHoles(), testing::IsEmpty());
}

TEST(BonusMinigames, AFloodTakesTheFirstWayThatItFindsAndStopsAtAColour) {
  using namespace basementdoormgext;
  Stones door;
  for (const int stone : {20, 21, 23, 40, 48}) door.Toggle(stone);
  // Each pair is a stone and the step at which the colour reaches it: 20 and 23 are both filled at
  // step 2, and 48 at step 4.
  EXPECT_EQ(door.Flood(RED), (vector<Stones::Reached>{{21, 1}, {20, 2}, {23, 2}, {40, 3}, {48, 4}}));
  EXPECT_THAT(door.Flood(BLUE), testing::IsEmpty());
}
