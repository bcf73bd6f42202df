// The cathedral: the glass hall's door with its gears, and Reze's cufflink.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "tests/play/puzzles.h"

namespace {

PuzzleMove Fit(int gear, int place) {
  return {"spr_glasshalldoor_detail_" + std::to_string(gear), "spr_glasshalldoor_place_" + std::to_string(place)};
}

// The first two drops are refused: a turned holder, and another gear's place.
const PuzzleCase GEARS{
    .name = "details",
    .room = "cathedral",
    .close_up = "glasshalldoor",
    .solution = {Fit(1, 1), Fit(3, 6), Fit(6, 6), Fit(2, 2), Fit(4, 4), Fit(5, 5), Fit(3, 3), Fit(1, 1)},
    .half_way = 4,
    .zone = "gfx_glasshalldoor_win_details_zone"};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Cathedral, PuzzlesByHand, testing::Values(GEARS), PuzzleName);

TEST(Cathedral, ANewStartTakesTheGearsOutAndLeavingTakesTheirPanelAway) {
  Follower player;
  player.EnterBefore("win_details", "rm_cathedral");
  player.Wait(1);
  player.ClickAwayTalks();
  for (const char* nearer : {"gzz_cathedral_glasshalldoor", "gfx_glasshalldoor_win_details_zone"}) {
    player.Click(nearer);
    player.Wait(2);
  }
  player.Drag(Fit(3, 3).piece, Fit(3, 3).onto);
  player.WaitForQuiet();
  EXPECT_FALSE(player.CanReach("spr_glasshalldoor_detail_3"));

  player.game->level->ld.PuzzleNow()->Reset();
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(player.CanReach("spr_glasshalldoor_detail_3"));
  EXPECT_EQ(player.game->level->cmn.Record("win_details")->state,
            R"({"parts_rotate":[3,1,0,2,1,0],"parts_seted":[false,false,false,false,false,false]})");

  player.game->level->cmn.CloseSubRoom();  // as the map closes it, the puzzle included
  player.Wait(2);
  player.Click("gzz_cathedral_confessional");
  player.Wait(2);
  EXPECT_FALSE(player.engine->scene.IsShown("obj_glasshalldoor_win_details_interface"));
}

// What the room shows small beside the door, and what the door's close-up shows of it.
TEST(Cathedral, TheWallBesideTheDoorLooksTheSameInItsCloseUp) {
  const std::pair<const char*, const char*> TWINS[] = {
      {"spr_cathedral_trash_lockcover", "spr_glasshalldoor_tabernacle"},
      {"spr_cathedral_keyed_lockcover", "spr_glasshalldoor_tabernacle_keyed"},
      {"spr_cathedral_op_lockcover", "spr_glasshalldoor_tabernacle_open"},
      {"spr_cathedral_tr_portrait2", "spr_glasshalldoor_portrait2"},
      {"spr_cathedral_trash_daggerhandle", "spr_glasshalldoor_daggerhandle"},
      {"spr_cathedral_trash_cover1", "spr_glasshalldoor_plaster"},
      {"spr_cathedral_tr_op_freska", "spr_glasshalldoor_plaster_open"},
      {"spr_cathedral_trash_imagecathedral", "spr_glasshalldoor_imagecathedral"},
  };
  for (const char* next : {"use_goldenkey", "clk_goldenkey", "get_portrait2", "use_portrait2", "get_imagecathedral",
                           "use_imagecathedral"}) {
    Player player;
    player.EnterBefore(next, "rm_cathedral");
    player.Wait(1);
    for (const auto& [small, large] : TWINS)
      EXPECT_EQ(player.Look(small).visible, player.Look(large).visible) << large << " before " << next;
  }
}

TEST(Cathedral, RezeSpeaksByHimselfAfterTheEmblemAndASkipStillBringsTheCufflink) {
  Player player;
  player.EnterBefore("dlg_cathedral_reze2", "rm_cathedral");
  player.Wait(4);
  ASSERT_TRUE(player.game->level->ld.IsTalking());
  player.game->level->ld.SkipClick();
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(player.IsDone("get_cufflink"));
  EXPECT_TRUE(player.engine->scene.IsShown("inv_cufflink"));
  EXPECT_FALSE(player.CanReach("spr_cathedral_cufflink"));
}

TEST(Cathedral, OneClickTooManyOnTheLastLineDoesNotLeadOut) {
  Player player;
  player.EnterBefore("dlg_cathedral_reze1", "rm_cathedral");
  ASSERT_TRUE(player.WaitForQuiet());
  player.Click("gfx_cathedral_dlg_cathedral_reze1_zone");
  for (int phrase = 1; phrase <= 2; ++phrase) {
    player.Wait(1.2);
    player.Click("obj_int_dialog_character_input");
  }
  player.Wait(1.2);
  EXPECT_FALSE(player.CanReach("grm_cathedral_forest"));
  EXPECT_TRUE(player.WaitToReach("grm_cathedral_forest", 1));
}
