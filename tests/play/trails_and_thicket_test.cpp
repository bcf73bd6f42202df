// The two minigames of three stages. Each stage's solution holds a move that must be refused.
#include "game/levels/level/mg_trails/trail_rules.h"
#include "tests/play/puzzles.h"

namespace {

// The object at a cell is looked up when the move is played, not when the list is built, because
// things on the map come and go. The cell is captured by value, as the moves outlive the loop.
vector<PuzzleMove> Walks(const vector<trails::Cell>& cells) {
  vector<PuzzleMove> moves;
  for (const trails::Cell cell : cells)
    moves.push_back(
        {.by_hand = [cell](Player& player) { player.Click(player.engine->scene.ObjectAt(trails::CentreOf(cell))); }});
  return moves;
}

vector<PuzzleMove> InTurn(const vector<vector<PuzzleMove>>& parts) {
  vector<PuzzleMove> moves;
  for (const auto& part : parts) moves.insert(moves.end(), part.begin(), part.end());
  return moves;
}

// PUZZLES is built from these strings at program start, in the order of the file, so they must
// stay above it.
const string RESET = "obj_int_button_reset", SKIP = "obj_int_button_skip_button";
const string RING = "spr_branches_web_controller_", DROP = "spr_branches_web_point_";
const string FLOWER = "anm_branches_flower_", LIANA = "spr_branches_liana_";

// Moves are counted through all stages for half_way. In trails the first two maps take 12 + 8, so
// 24 is after the fourth move on the third. In branches 16 turns and 3 further clicks come first,
// so 25 is after the sixth drop.
const PuzzleCase PUZZLES[] = {
    {.name = "trails",
     .room = "richquarter",
     .solution = InTurn({
         Walks({{4, 4}, {2, 5}, {4, 4}, {8, 9}, {11, 10}, {8, 7}, {8, 7}, {11, 6}, {8, 3}, {8, 2}, {10, 4}, {11, 3}}),
         Walks({{11, 3}, {2, 5}, {5, 8}, {11, 9}, {5, 4}, {12, 6}, {10, 4}, {11, 3}}),
         Walks({{5, 7}, {6, 9}, {4, 3}, {4, 3}, {5, 7}, {10, 10}, {6, 3}, {10, 8}, {10, 4}, {11, 3}}),
     }),
     .half_way = 24},  // on the third map, with the gold in hand
    {.name = "branches",
     .room = "behindcathedral",
     .solution = InTurn({
         Clicks(RING, {"1", "1", "1", "1", "1", "1", "1", "2", "2", "2", "2", "4", "4", "4", "4", "4"}),
         Clicks("", {DROP + "29", "obj_branches_web_spider", RING + "3"}),  // a turn wipes the path
         Clicks(DROP, {"29", "27", "55", "2", "79", "80", "81", "7", "60", "14", "15", "12", "61", "21", "22", "50",
                       "49", "38"}),
         Clicks(FLOWER, {"1", "6", "5", "1", "6", "4", "2", "5", "3"}),
         Clicks(LIANA, {"3", "4", "3", "9", "7", "1", "2", "8", "4", "10", "5", "11", "6", "12"}),
     }),
     .half_way = 25},  // with the path half drawn
};

// Open must come first in each test, since it sets event_, which State needs to find its entry.
class Stages : public testing::Test, public Follower {
 protected:
  // Writes the state straight into the profile and then reloads, so that the minigame builds
  // itself from it as from a saved game.
  void Open(const string& minigame, const string& state) {
    event_ = "win_" + minigame;
    EnterBefore(event_, "mg_" + minigame);
    State() = state;
    Reload();
    Wait(2);
    ClickAwayTalks();
  }
  void Press(const string& button) {
    game->level->interface.ButtonSkipReload(0);
    Wait(0.1);
    Do(button);
  }
  // Waits until the game is quiet, so that a State read afterwards is the result of the click and
  // not a step on the way.
  void Do(const string& object) {
    Click(object);
    EXPECT_TRUE(WaitForQuiet());
  }
  string& State() { return game->profile.Current().events[event_].state; }

  string event_;
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(TrailsAndThicket, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST_F(Stages, ResetAndSkipAreOfOneMap) {
  const string wheel = "spr_trails_item_2_5_item_wheel";
  Open("trails", "[[2,2,6],[1,0,0],[0,0,0]]");
  EXPECT_EQ(engine->scene.ParentOf(wheel), "obj_trails_player");
  // The first number is the map: reset keeps the 2 and skip makes it 3. The wheel, carried by the
  // player at first, must lie on its own cell again.
  Press(RESET);
  EXPECT_EQ(State(), "[[2,2,10],[0,0,0],[0,0,0]]");
  EXPECT_EQ(engine->scene.OnScreen(wheel), trails::CentreOf({2, 5}));

  // Walks onto the wheel's cell once more, so that skip starts from a map in progress and not from
  // a fresh one.
  Do(engine->scene.ObjectAt(trails::CentreOf({2, 5})));
  Press(SKIP);
  EXPECT_EQ(State(), "[[3,2,9],[0,0,0,0],[0,0,0,0]]");
  EXPECT_FALSE(engine->scene.IsShown(wheel));
  EXPECT_THAT(Faults(), testing::IsEmpty());
}

TEST_F(Stages, AHoopTurnsByItsArrowsAndNotByItsDew) {
  const string path = "[[1],[6,0,0,7],[77,29]]";
  Open("branches", path);
  Do(DROP + "12");  // out of the path's reach
  EXPECT_EQ(State(), path);
  // The point lies well off the ring's centre, and a click there must still hit the ring.
  const Point arrow = engine->scene.OnScreen(RING + "2") + Point{41, -99};
  EXPECT_EQ(engine->scene.ObjectAt(arrow), RING + "2");
}

TEST_F(Stages, ResetAndSkipAreOfOneStageOfTheThicket) {
  Open("branches", "[[1],[6,0,0,7],[77,29,27]]");
  EXPECT_FALSE(CanReach("grm_branches_behindcathedral"));
  Press(RESET);
  EXPECT_EQ(State(), "[[1],[5,7,7,4],[77]]");
  // The rules are left open on purpose, as skip has to take them away with their stage.
  Do("obj_int_button_info");
  Press(SKIP);
  EXPECT_EQ(State(), "[[2],[]]");
  EXPECT_FALSE(Look("int_dialog").visible) << "the rules of the first stage";

  Open("branches", "[[2],[1,6]]");
  EXPECT_FALSE(CanReach(FLOWER + "6"));
  EXPECT_FALSE(CanReach(LIANA + "1"));
  Press(RESET);
  EXPECT_TRUE(CanReach(FLOWER + "6"));
  Press(SKIP);
  EXPECT_EQ(State(), "[[3],[]]");

  Open("branches", "[[3],[3,9]]");
  EXPECT_FALSE(CanReach(LIANA + "9"));
  Do(LIANA + "1");
  Press(RESET);
  EXPECT_TRUE(CanReach(LIANA + "9"));
  // In the solution 7 and 1 are a pair. Had the reset not forgotten the 1, this click would
  // complete the pair and the state would not be empty.
  Do(LIANA + "7");  // the first one waits no longer
  EXPECT_EQ(State(), "[[3],[]]");
  EXPECT_THAT(Faults(), testing::IsEmpty());
}
