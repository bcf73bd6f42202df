// The base of the puzzles inside rooms: what it keeps, what it refuses to read, and how it ends.
#include "game/levels/common/puzzles/room_puzzle.h"

#include <gmock/gmock.h>

#include "tests/bare_level.h"

using testing::ElementsAre;
using testing::IsEmpty;

// Three stones; a click on one swaps it with the next.
class Stones : public RoomPuzzle<vector<int>> {
 public:
  Stones(Level& for_level, Callback won) : RoomPuzzle(for_level, "stones", {3, 1, 2}, {1, 2, 3}, std::move(won)) {}
  using RoomPuzzle::state;

  Script Click(int place) {
    Locked lock(ld);
    co_await Swap(place, place + 1);
    FinishMove();
  }

 private:
  void Build() override {}
  void Place() override {
    for (int place = 0; place < 3; ++place) Set("spr_stone_" + std::to_string(state[place]), {.x = 100.0 * place});
  }
  Script Swap(int one, int other) {
    std::swap(state[one], state[other]);
    co_await Wait(0.2);
  }
  Script StepTowards(vector<int> target) override {
    int place = 0;
    while (state[place] == target[place]) ++place;
    int other = place;
    while (state[other] != target[place]) ++other;
    co_await Swap(place, other);
  }
};

class RoomPuzzles : public BareLevel {
 protected:
  RoomPuzzles() {
    Tell("win_stones", {.type = "click", .room = "rm_yard", .zz = "zz_well"});
    for (const char* stone : {"spr_stone_1", "spr_stone_2", "spr_stone_3"}) Lay(stone, engine::LEVEL_ROOT);
  }
  string& Saved() { return game.profile.Current().events["win_stones"].state; }

  int won = 0;
  Stones stones{level, [this] { ++won; }};
};

TEST_F(RoomPuzzles, ADamagedStateStartsAnew) {
  const vector<std::pair<string, vector<int>>> cases{
      {"[2,1,3]", {2, 1, 3}}, {"", {3, 1, 2}},          {"[2,1]", {3, 1, 2}},         {"[1,1,3]", {3, 1, 2}},
      {"[2,1,4]", {3, 1, 2}}, {"[2,1,3.5]", {3, 1, 2}}, {"[2,1,\"3\"]", {3, 1, 2}},   {"[2,1,1e300]", {3, 1, 2}},
      {"[2,1,", {3, 1, 2}},   {"{\"a\":2}", {3, 1, 2}}, {"[[2],[1],[3]]", {3, 1, 2}},
  };
  for (const auto& [saved, layout] : cases) {
    Saved() = saved;
    Stones loaded(level, {});
    loaded.Load();
    EXPECT_EQ(loaded.state, layout) << saved;
    EXPECT_EQ(scene.Get("spr_stone_" + std::to_string(layout[2])).x, 200);
  }
}

TEST_F(RoomPuzzles, MovesAreKeptAndTheLastOneWins) {
  stones.Load();
  stones.Click(0);
  EXPECT_THAT(ld.HeldLocks(), ElementsAre("full"));
  stones.Skip();  // refused: a stone moves
  Pass(0.3);
  EXPECT_EQ(Saved(), "[1,3,2]");
  EXPECT_THAT(ld.HeldLocks(), IsEmpty());
  stones.Click(1);
  Pass(0.5);
  EXPECT_EQ(won, 1);
  EXPECT_EQ(Saved(), "[1,3,2]") << "the done event stands for the solution";
  EXPECT_THAT(ld.HeldLocks(), IsEmpty());

  Done("win_stones");
  Stones later(level, {});
  later.Load();
  EXPECT_THAT(later.state, ElementsAre(1, 2, 3));
}

TEST_F(RoomPuzzles, TheButtonsReachTheOneThatIsPlayed) {
  EXPECT_EQ(ld.PuzzleNow(), nullptr);
  level.cmn.MiniGameShow("stones");
  stones.Load();
  stones.Click(0);
  Pass(0.3);
  ASSERT_EQ(ld.PuzzleNow(), &stones);
  ld.PuzzleNow()->Reset();
  Pass(1);
  EXPECT_EQ(Saved(), "[3,1,2]");
  EXPECT_EQ(won, 0);
  ld.PuzzleNow()->Skip();
  Pass(1);
  EXPECT_EQ(won, 1);
  EXPECT_THAT(ld.HeldLocks(), IsEmpty());
}
