#include "tests/play/puzzles.h"

vector<PuzzleMove> Clicks(const string& prefix, const vector<string>& pieces) {
  vector<PuzzleMove> moves;
  for (const string& piece : pieces) moves.push_back({prefix + piece, ""});
  return moves;
}

namespace {

constexpr double LONGEST_WIN = 20;      // seconds
constexpr std::size_t FIRST_MOVES = 3;  // of the first page or stage, to which a reset keeps

class PuzzleSolver : public Follower {
 public:
  explicit PuzzleSolver(const PuzzleCase& played) : puzzle(played) { EnterBefore(event, "rm_" + puzzle.room); }

  void GoToPuzzle() {
    Wait(1);
    ClickAwayTalks();
    if (!puzzle.item.empty())
      game->level->ld.ShowComplexItem(puzzle.item);
    else if (!puzzle.close_up.empty())
      Click("gzz_" + puzzle.room + "_" + puzzle.close_up);
    else if (Room() != "mg_" + puzzle.name)
      game->level->cmn.GotoRoom("mg_" + puzzle.name);
    Wait(2);
    if (!puzzle.zone.empty()) Click(puzzle.zone);
    EXPECT_TRUE(WaitForQuiet());
  }
  void Move(std::size_t from, std::size_t to) {
    for (std::size_t i = from; i < to && !testing::Test::HasFailure(); ++i) {
      const auto& [piece, onto, by_hand] = puzzle.solution[i];
      if (by_hand)
        by_hand(*this);
      else
        onto.empty() ? Click(piece) : Drag(piece, onto);
      EXPECT_TRUE(WaitForQuiet()) << "move " << i;
    }
  }
  void Solve(std::size_t from) {
    const std::size_t end = puzzle.solution.size();
    Move(from, end - 1);
    EXPECT_FALSE(IsDone(event));
    Move(end - 1, end);
    for (double passed = 0; passed < LONGEST_WIN && !IsDone(event); ++passed) Wait(1);
    EXPECT_TRUE(IsDone(event));
    EXPECT_TRUE(WaitForQuiet());
    EXPECT_THAT(Faults(), testing::IsEmpty());
  }

  const PuzzleCase& puzzle;
  const string event = puzzle.event.empty() ? "win_" + puzzle.name : puzzle.event;
};

}  // namespace

TEST_P(PuzzlesByHand, SolvedWithAReloadHalfWay) {
  PuzzleSolver player(GetParam());
  player.GoToPuzzle();
  player.Move(0, GetParam().half_way);
  player.Reload();
  player.GoToPuzzle();
  player.Solve(GetParam().is_saved ? GetParam().half_way : 0);
}

TEST_P(PuzzlesByHand, ADamagedBoardStartsAnew) {
  PuzzleSolver player(GetParam());
  player.game->profile.Current().events[player.event].state = "[77, -1, 1e30, [9]]";
  player.Reload();
  player.GoToPuzzle();
  player.Solve(0);
}

TEST_P(PuzzlesByHand, ThePlayerStepsBackFromItBeforeItsCloseUpCloses) {
  const string &close_up = GetParam().close_up, win = "win_" + GetParam().name;
  if (GetParam().zone != "gfx_" + close_up + "_" + win + "_zone") return;  // it does not lie over the close-up
  PuzzleSolver player(GetParam());
  player.GoToPuzzle();
  ASSERT_TRUE(player.Look("obj_" + close_up + "_" + win + "_zoom").input);
  for (const bool stays : {true, false}) {
    player.Click("obj_int_frame_subroom_button");
    EXPECT_TRUE(player.WaitForQuiet());
    EXPECT_FALSE(player.Look("obj_" + close_up + "_" + win + "_zoom").input);
    EXPECT_EQ(player.game->level->cmn.IsInSubRoom(), stays);
  }
}

TEST_P(PuzzlesByHand, AResetBringsTheStartBack) {
  PuzzleSolver player(GetParam());
  player.GoToPuzzle();
  if (!player.Look("int_button_reset").visible) return;  // some lie open among other things
  player.Move(0, std::min(FIRST_MOVES, GetParam().half_way));
  player.Click("obj_int_button_reset");
  EXPECT_TRUE(player.WaitForQuiet());
  player.Solve(0);
}
