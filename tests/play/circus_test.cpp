// The circus square, the trailer and Zoduriro's diary.
#include "game/levels/common/puzzles/maths.h"
#include "tests/play/puzzles.h"

using testing::IsEmpty;

namespace {

// Takes the ring at its right edge, and lets go so much further round.
PuzzleMove TurnRing(int ring, double by) {
  return {.by_hand = [=](Player& player) {
    engine::Scene& scene = player.engine->scene;
    const Point middle = scene.OnScreen("obj_wardrobe_ring_" + std::to_string(ring));
    scene.MovePointer(Math::Polar(middle, 0, 80));
    player.Wait(0.1);
    scene.PressPointer();
    for (const double share : {0.5, 1.0}) {
      player.Wait(0.1);
      scene.MovePointer(Math::Polar(middle, share * by, 80));
    }
    player.Wait(0.1);
    scene.ReleasePointer();
    player.Wait(0.1);
  }};
}

void HearMemory(Player& player, int page) {
  ASSERT_TRUE(player.WaitToReach("obj_int_dialog_story_continue"));
  EXPECT_EQ(player.Look("txt_int_dialog_story").text.id, "str_zodurirodiary_vid_flashback_" + std::to_string(page));
  player.Click("obj_int_dialog_story_continue");
  player.Wait(1);
  const bool plays_on = !player.engine->sounds.PlayingOn(engine::SOUNDTRACK).empty();
  EXPECT_TRUE(plays_on || page == 3) << "the next page is read in silence";
  player.Wait(1);
}

vector<PuzzleMove> ReadDiary() {
  const string piece = "spr_zodurirodiary_mmg_";
  vector<PuzzleMove> moves;
  // The page's last move brings a memory, whose picture never comes to rest.
  const auto then_remember = [&](int page) {
    moves.back() = {.by_hand = [last = moves.back(), page](Player& player) {
      const auto& items = dynamic_cast<SceneModule&>(*player.game->level->Find("level_inv"));
      EXPECT_EQ(items.Rules("zodurironote"), "ifo_zodurironote_" + std::to_string(page));
      last.onto.empty() ? player.Click(last.piece) : player.Drag(last.piece, last.onto);
      HearMemory(player, page);
    }};
  };
  moves.push_back({piece + "pasl_pasl_2", piece + "pasl_light_9"});  // not its own
  for (const char* scrap : {"2", "9", "8", "7", "6", "5", "4", "3", "1"})
    moves.push_back({piece + "pasl_pasl_" + scrap, piece + "pasl_light_" + scrap});
  then_remember(1);
  for (const char* ring : {"1", "2_twin", "3", "4_twin", "5"}) moves.push_back({piece + "differences_pic_" + ring});
  then_remember(2);
  // One colour is chosen, and put down again. The face goes once round all of them.
  moves.insert(moves.end(), {{piece + "3_colour_10"}, {piece + "3_part_1"}, {piece + "3_colour_10"}});
  const std::pair<string, int> clicks[] = {{"2", 12}, {"3_1", 6}, {"4", 11}, {"5", 9}, {"6_1", 8}};
  for (const auto& [part, count] : clicks) moves.insert(moves.end(), count, {piece + "3_part_" + part});
  then_remember(3);
  return moves;
}

const PuzzleCase PUZZLES[] = {
    {.name = "combination",
     .room = "circussquare",
     .close_up = "cashbox",
     .solution = Clicks("obj_cashbox_numbercrop_", {"1", "1", "1", "3", "3", "4", "5", "5"}),
     .half_way = 4,
     .zone = "gfx_cashbox_clk_combination_zone",
     .event = "clk_combination",
     .is_saved = false},
    {.name = "figurines",
     .room = "circustrailer",
     .close_up = "souvenirs",
     .solution = Clicks("obj_souvenirs_zoom_stat_", {"1", "1", "4", "2", "5", "3"}),
     .half_way = 4,
     .zone = "gfx_souvenirs_win_figurines_zone"},
    // The second ring is turned backwards, past 0; the first falls just short before it is near enough.
    {.name = "wardrobedoor",
     .room = "circustrailer",
     .close_up = "wardrobe",
     .solution = {TurnRing(1, 2.2), TurnRing(2, -0.77), TurnRing(3, 3.94), TurnRing(1, 0.1)},
     .half_way = 2,
     .zone = "gfx_wardrobe_win_wardrobedoor_zone"},
    {.name = "zodurironote", .room = "circustrailer", .solution = ReadDiary(), .half_way = 12, .item = "zodurirodiary"},
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Circus, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST(Circus, TheCodeWheelsCloseAloneAndOpenAgain) {
  constexpr const char *LOCK = "gfx_cashbox_clk_combination_zone", *WHEEL = "obj_cashbox_numbercrop_1";
  Player player;
  player.EnterBefore("clk_combination", "rm_circussquare");
  player.Wait(1);
  for (const char* object : {"gzz_circussquare_cashbox", LOCK, WHEEL, "obj_cashbox_clk_combination_zoom"}) {
    ASSERT_TRUE(player.WaitToReach(object)) << object;
    player.Click(object);
  }
  ASSERT_TRUE(player.WaitToReach(LOCK));
  EXPECT_FALSE(player.CanReach(WHEEL));
  player.Click(LOCK);
  ASSERT_TRUE(player.WaitToReach(WHEEL));
  player.game->level->ld.StepBackFromSubRoom();
  player.Wait(1);
  EXPECT_TRUE(player.CanReach(LOCK)) << "the close-up stays";
}

TEST(Circus, BernardPaysOnEntryEvenIfHeIsNotHeardOut) {
  Player player;
  player.EnterBefore("dlg_circussquare_bernard2", "rm_circussquare");
  ASSERT_TRUE(player.WaitToReach("obj_int_dialog_character_input"));
  player.game->level->ld.SkipClick();
  player.Wait(3);
  EXPECT_TRUE(player.IsDone("get_wagonkey"));
  EXPECT_TRUE(player.CanReach("inv_wagonkey"));
  EXPECT_FALSE(player.engine->scene.Exists("anm_circussquare_anm_bernard"));
}

TEST(Circus, TheWireIsNoRope) {
  Player player;
  player.EnterBefore("use_rope", "rm_circussquare");
  player.game->level->cmn.SetEventDone("get_wire");
  player.game->level->cmn.CallEventHandler("get_wire");
  player.Wait(3);
  player.Drag("inv_wire", "gfx_circussquare_rope_zone");
  player.Wait(1);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_wire_on_circussquare_rope_zone");
}

TEST(Circus, NeitherDoorNorMapLeadsOutOfTheTrailerUntilTheShuttersOpen) {
  Player player;
  player.EnterBefore("use_hanger", "rm_circustrailer");
  player.Wait(2);
  player.Click("grm_circustrailer_circussquare");
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_circustrailer");
  const engine::Scene& scene = player.engine->scene;
  EXPECT_TRUE(scene.IsShown("spr_int_button_map_button_lock"));
  player.Click("obj_int_button_map");
  player.Wait(1);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_shut_in");
  EXPECT_FALSE(scene.IsShown("int_map_impl"));

  player.Click("gzz_circustrailer_shutters");
  player.Wait(2);
  player.Drag("inv_hanger", "gfx_shutters_hanger_zone");
  player.Wait(4);
  EXPECT_TRUE(player.CanReach("grm_circustrailer_poorquarter"));
  player.Click("obj_int_button_map");
  player.Wait(1);
  EXPECT_TRUE(scene.IsShown("int_map_impl"));
  EXPECT_THAT(player.Faults(), IsEmpty());
}
