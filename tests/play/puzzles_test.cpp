// The puzzles that lie in the rooms, solved by hand. Each solution begins with a move that the puzzle must refuse.
#include "tests/play/player.h"

namespace {

// A piece to click, or one to drag onto another.
struct PuzzleMove {
  string piece, onto;
};

struct PuzzleCase {
  string name, room, close_up;
  vector<PuzzleMove> solution;
  std::size_t half_way;  // the player leaves after so many moves
  string zone;           // brings the puzzle near; "" when it lies open in the close-up
};

vector<PuzzleMove> Clicks(const string& prefix, const vector<string>& pieces) {
  vector<PuzzleMove> moves;
  for (const string& piece : pieces) moves.push_back({prefix + piece, ""});
  return moves;
}

const PuzzleCase PUZZLES[] = {
    {.name = "suitcase",
     .room = "seafront",
     .close_up = "boat",
     .solution = Clicks("", {"spr_boat_mmg_part_2", "obj_boat_mmg_key_1", "spr_boat_mmg_part_2", "obj_boat_mmg_key_2",
                             "spr_boat_mmg_part_6", "obj_boat_mmg_key_1", "spr_boat_mmg_part_3", "obj_boat_mmg_key_2",
                             "spr_boat_mmg_part_2", "obj_boat_mmg_key_1", "obj_boat_mmg_key_2"}),
     .half_way = 6},
    {.name = "mouse",
     .room = "housemari",
     .close_up = "ship",
     .solution = {{"spr_ship_mouse_part_2", "obj_ship_mouse_zone_2"},
                  {"spr_ship_mouse_part_1", "obj_ship_mouse_zone_1"},
                  {"spr_ship_mouse_part_3", "obj_ship_mouse_zone_3"},
                  {"spr_ship_mouse_part_2", "obj_ship_mouse_zone_2"},
                  {"spr_ship_mouse_part_4", "obj_ship_mouse_zone_4"}},
     .half_way = 3},
    {.name = "rods",
     .room = "avenue",
     .close_up = "lattice",
     .solution = Clicks("spr_lattice_lattice_", {"2", "1", "2", "3", "4", "5", "6", "7", "8"}),
     .half_way = 5},
    {.name = "circus",
     .room = "avenue",
     .close_up = "circusgate",
     .solution = Clicks("spr_circusgate_mmg_sc_", {"3", "1", "3", "2", "2", "6", "2", "5", "1", "4", "6", "1"}),
     .half_way = 6,
     .zone = "gfx_circusgate_win_circus_zone"},
};

class PuzzleSolver : public Player {
 public:
  explicit PuzzleSolver(const PuzzleCase& played) : puzzle(played) {
    EnterBefore("win_" + puzzle.name, "rm_" + puzzle.room);
  }
  void GoToPuzzle() {
    EXPECT_TRUE(WaitForQuiet());
    Click("gzz_" + puzzle.room + "_" + puzzle.close_up);
    Wait(1);
    if (!puzzle.zone.empty()) Click(puzzle.zone);
    EXPECT_TRUE(WaitForQuiet());
  }
  void Move(std::size_t from, std::size_t to) {
    for (std::size_t i = from; i < to; ++i) {
      const auto& [piece, onto] = puzzle.solution[i];
      onto.empty() ? Click(piece) : Drag(piece, onto);
      EXPECT_TRUE(WaitForQuiet()) << piece;
    }
  }

  const PuzzleCase& puzzle;
};

}  // namespace

class PuzzlesByHand : public testing::TestWithParam<PuzzleCase> {};
INSTANTIATE_TEST_SUITE_P(Play, PuzzlesByHand, testing::ValuesIn(PUZZLES),
                         [](const auto& puzzle) { return puzzle.param.name; });

TEST_P(PuzzlesByHand, SolvedWithAReloadHalfWay) {
  PuzzleSolver player(GetParam());
  const std::size_t half_way = GetParam().half_way, end = GetParam().solution.size();
  player.GoToPuzzle();
  player.Move(0, half_way);
  player.Enter("level");
  player.GoToPuzzle();
  player.Move(half_way, end - 1);
  EXPECT_FALSE(player.IsDone("win_" + GetParam().name));
  player.Move(end - 1, end);
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(player.IsDone("win_" + GetParam().name));
}
