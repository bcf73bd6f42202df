// The puzzles of the first act. Each solution begins with a move that the puzzle must refuse.
#include "tests/play/puzzles.h"

namespace {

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

}  // namespace

INSTANTIATE_TEST_SUITE_P(FirstAct, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);
