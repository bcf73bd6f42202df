// The last fight, by its rules and as a player fights it.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_curse/blocks.h"
#include "tests/play/player.h"

namespace curse {
namespace {

// Kinds 1 to 3 so that no swap makes a line, and `kind` on some cells.
Grid Calm(int kind = 0, const Group& cells = {}) {
  Grid grid(RINGS);
  for (const Cell cell : Cells()) grid[cell.ring].push_back(1 + (cell.sector + cell.ring) % 3);
  for (const Cell cell : cells) grid[cell.ring][cell.sector] = kind;
  return grid;
}

class CurseFight : public testing::Test, public Player {
 protected:
  CurseFight() { EnterBefore("win_curse", "mg_curse"); }

  SavedState& State() { return game->profile.Current().events["win_curse"].state; }
  void Settle() {
    Wait(1);
    EXPECT_TRUE(WaitForQuiet(60));
  }
  void BeginWith(Grid grid, int points) {
    Settle();
    grid.push_back({points});
    State() = LayoutText(grid);
    Reload();
    Settle();
  }
  std::pair<Grid, int> Saved() {
    Grid grid;
    if (!ReadLayout(State(), grid)) throw std::logic_error("nothing is saved");
    const int points = grid.back().front();
    grid.pop_back();
    return {grid, points};
  }
  void Swap(Cell one, Cell other) {
    Click(Blocks::ZoneOf(one));
    Click(Blocks::ZoneOf(other));
  }
  int FlamesShown() {
    return std::ranges::count_if(engine->scene.Children(ROOT), [this](const string& block) {
      return Look(block).visible && engine->scene.Exists(block + "_blow");
    });
  }
};

}  // namespace

TEST(CurseRules, LinesThatShareACellAreOneGroup) {
  const std::pair<Group, vector<std::size_t>> cases[] = {
      {{{0, 0}, {0, 1}}, {}},
      {{{0, 17}, {0, 0}, {0, 1}}, {3}},                            // across the seam
      {{{3, 5}, {0, 5}, {1, 5}}, {}},                              // not from the middle to the rim
      {{{0, 4}, {1, 4}, {2, 4}, {2, 5}, {2, 6}}, {5}},             // an L
      {{{0, 4}, {0, 5}, {0, 6}, {1, 4}, {1, 5}, {1, 6}}, {3, 3}},  // side by side
  };
  for (const auto& [cells, expected] : cases) {
    vector<std::size_t> sizes;
    for (const Group& group : Matches(Calm(4, cells))) sizes.push_back(group.size());
    EXPECT_EQ(sizes, expected);
  }
  EXPECT_TRUE(PossibleSwaps(Calm()).empty());
  EXPECT_THAT(PossibleSwaps(Calm(4, {{0, 17}, {0, 1}, {0, 2}})), testing::Contains(std::pair{Cell{0, 17}, Cell{0, 0}}));
}

TEST_F(CurseFight, AVainSwapComesBackAndALineOfFiveLeavesTwoFlames) {
  const Grid grid = Calm(4, {{1, 16}, {1, 17}, {0, 0}, {1, 1}, {1, 2}});
  BeginWith(grid, 7);
  EXPECT_NEAR(Look("spr_curse_silh_fill").crop->h / Look("spr_curse_silh_fill").height, 0.35, 0.001);
  Swap({2, 8}, {2, 9});
  Settle();
  EXPECT_EQ(Saved(), std::pair(grid, 7));
  Swap({0, 0}, {1, 0});
  Wait(0.7);
  EXPECT_EQ(FlamesShown(), 2);
}

TEST_F(CurseFight, AFlameThatLandsLastWinsAndFreesTheLock) {
  BeginWith(Calm(FLAME, {{0, 2}, {0, 3}, {1, 4}, {0, 5}, {0, 6}}), POINTS_TO_WIN - 5);
  Swap({1, 4}, {0, 4});
  Settle();
  EXPECT_TRUE(IsDone("win_curse"));
  EXPECT_FALSE(game->level->ld.LockStateNow());
}

TEST_F(CurseFight, AResetForgetsPointsAndSelection) {
  BeginWith(Calm(FLAME, {{0, 2}, {0, 3}, {1, 4}}), 15);
  Click(Blocks::ZoneOf({1, 4}));
  Click("obj_int_button_reset");
  Settle();
  EXPECT_LT(Saved().second, 15);
  Click(Blocks::ZoneOf({0, 4}));
  EXPECT_FALSE(game->level->ld.LockStateNow()) << "no swap";
}

TEST_F(CurseFight, FoughtToTheEndFromADamagedBoardWithAReloadHalfWay) {
  BeginWith(Calm(5, {{0, 0}}), 3);
  EXPECT_THAT(trace, testing::Contains(testing::HasSubstr("damaged")));
  bool reloaded = false;
  int moves = 0;
  for (; moves < 600 && !IsDone("win_curse") && !HasFailure(); ++moves) {
    const auto [grid, points] = Saved();
    if (points >= POINTS_TO_WIN / 2 && !std::exchange(reloaded, true)) {
      Reload();
      Settle();
    }
    // The longest line, and flames before all
    const auto worth = [&grid = grid](const std::pair<Cell, Cell>& swap) {
      Grid after = grid;
      std::swap(after[swap.first.ring][swap.first.sector], after[swap.second.ring][swap.second.sector]);
      std::size_t sum = 0;
      for (const Group& group : Matches(after))
        sum += group.size() + (after[group[0].ring][group[0].sector] == FLAME) * 9;
      return sum;
    };
    const auto [one, other] = std::ranges::max(PossibleSwaps(grid), {}, worth);
    Swap(one, other);
    Settle();
  }
  RecordProperty("moves", moves);
  EXPECT_TRUE(IsDone("win_curse"));
  EXPECT_THAT(Faults(), testing::IsEmpty());
}

}  // namespace curse
