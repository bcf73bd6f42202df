// The glass hall, the cathedral's roof, and the two pictures in pieces.
#include "game/levels/level/mg_philipdiary/diary_layout.h"
#include "game/levels/level/mg_stainedglassmg/glass_layout.h"
#include "tests/play/puzzles.h"

namespace {

string Bird(int bird) { return "spr_dovecote_pigeon_bird_" + std::to_string(bird); }

// A bird reaches the middle whether the hand rests there (even birds) or lets go at once.
PuzzleMove Slide(int bird, double to) {
  return {.by_hand = [bird, to](Player& player) {
    engine::Scene& scene = player.engine->scene;
    const Point from = scene.OnScreen(Bird(bird));
    scene.MovePointer(from);
    player.Wait(0.1);
    scene.PressPointer();
    player.Wait(0.1);
    scene.MovePointer({from.x - player.Look(Bird(bird)).x + to, from.y});
    if (bird % 2 == 0) player.Wait(3);
    scene.ReleasePointer();
    player.Wait(0.2);
  }};
}

string Glass(int piece) { return "spr_stainedglassmg_piece" + std::to_string(piece); }
PuzzleMove SetGlass(int piece, int place) {
  return {Glass(piece), "obj_stainedglassmg_piece" + std::to_string(place) + "_place"};
}

// All pieces after the first four come through the fourth controller.
vector<PuzzleMove> WindowSolution() {
  vector<PuzzleMove> moves{SetGlass(1, 1), SetGlass(2, 3)};  // refused: turned, and in a wrong place
  for (int step = 0; step < stainedglassmg::PIECES; ++step) {
    const int piece = (step + 3) % stainedglassmg::PIECES + 1;
    const string controller = std::to_string(std::min(piece, 4));
    const bool mirrored = piece % 3 == 0;
    if (mirrored) moves.push_back({"spr_stainedglassmg_button_mirror_" + controller});
    const int upright_at = mirrored && piece % 2 == 0 ? 0 : 2;
    for (int turns = piece % 4; turns != upright_at; turns = (turns + 3) % 4)
      moves.push_back({"spr_stainedglassmg_button_rotation_" + controller});
    moves.push_back(SetGlass(piece, piece));
  }
  return moves;
}

vector<PuzzleMove> DiarySolution() {
  vector<PuzzleMove> moves{{"spr_philipdiary_a1", "obj_philipdiary_a1"},   // refused: turned,
                           {"spr_philipdiary_a4", "obj_philipdiary_a8"}};  // and in a wrong place
  for (const string page : {"a", "b"}) {
    for (int part = 1; part <= philipdiary::PARTS; ++part) {
      const string scrap = "philipdiary_" + page + std::to_string(part);
      moves.insert(moves.end(), part % 4, {"spr_" + scrap, "spr_philipdiary_push"});
      moves.push_back({"spr_" + scrap, "obj_" + scrap});
    }
    moves.push_back({"obj_philipdiary_win_step_click"});
  }
  return moves;
}

const PuzzleCase PUZZLES[] = {
    {.name = "pigeon",
     .room = "roofcathedral",
     .close_up = "dovecote",
     .solution = {Slide(3, 0), Slide(1, 0), Slide(2, 0), Slide(4, 0)},
     .half_way = 2},
    {.name = "stainedglassmg", .room = "glasshall", .solution = WindowSolution(), .half_way = 30},
    {.name = "philipdiary", .room = "housephilip", .solution = DiarySolution(), .half_way = 52},
};

void GoTo(Player& player, const string& scene) {
  player.game->level->cmn.GotoRoom(scene);
  player.Wait(3);
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(GlassAndRoof, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST(GlassAndRoof, TheOrgansGlassMakesTheRosetteWhole) {
  Follower player;
  player.EnterBefore("opn_organho", "rm_glasshall");
  player.Wait(3);
  EXPECT_FALSE(player.Look("inv_piecestainedglass").drag);
  GoTo(player, "ho_organho");
  ASSERT_TRUE(player.FollowHintsTo("win_organho"));
  player.Wait(2);
  player.ClickAwayTalks();  // the box that shows the reward
  player.Wait(5);
  EXPECT_TRUE(player.Look("inv_piecestainedglass4").visible);
  EXPECT_EQ(player.Look("txt_piecestainedglass_parts").text.id, "4/4");
  EXPECT_TRUE(player.Look("inv_piecestainedglass").drag);
}

TEST(GlassAndRoof, AWonWindowIsNotPlayedAgainAfterLoading) {
  Follower player;
  player.EnterBefore("get_woodenkey", "rm_glasshall");
  player.Wait(3);
  player.Click("gmg_glasshall_stainedglassmg");
  player.Wait(3);
  for (int piece = 1; piece <= stainedglassmg::PIECES; ++piece) {
    EXPECT_EQ(player.engine->scene.ParentOf(Glass(piece)), SetGlass(piece, piece).onto);
    EXPECT_FALSE(player.CanReach(Glass(piece)));
  }
  player.Click("gfx_stainedglassmg_woodenkey");
  player.Wait(3);
  EXPECT_EQ(player.Room(), "rm_glasshall");
  EXPECT_FALSE(player.CanReach("gmg_glasshall_stainedglassmg"));
}

TEST(GlassAndRoof, TheWholeWindowIsSeenFromTheHallWhileItsKeyStillLiesThere) {
  Player player;
  player.EnterBefore("get_woodenkey", "rm_glasshall");
  player.Wait(3);
  for (const char* seen : {"spr_glasshall_mmg_end", "spr_glasshall_woodenkey"})
    EXPECT_TRUE(player.engine->scene.IsShown(seen)) << seen;
  player.Click("gmg_glasshall_stainedglassmg");
  player.Wait(3);
  player.Click("gfx_stainedglassmg_woodenkey");
  player.Wait(3);
  EXPECT_TRUE(player.engine->scene.IsShown("spr_glasshall_mmg_end"));
  EXPECT_FALSE(player.engine->scene.IsShown("spr_glasshall_woodenkey"));
}

// What lies on the lectern is seen from the stairs, too.
TEST(GlassAndRoof, TheLecternLooksTheSameBesideTheStairs) {
  for (const char* next :
       {"get_stairspart4", "use_jewel", "clk_book_cathedra", "get_piecestainedglass3", "use_organpipe1"}) {
    Player player;
    player.EnterBefore(next, "rm_glasshall");
    player.Wait(1);
    for (const string thing : {"stairspart4", "book_jewelled", "book_open", "piecestainedglass3"})
      EXPECT_EQ(player.Look("spr_glasshall_" + thing).visible, player.Look("spr_onroof_" + thing).visible)
          << thing << " before " << next;
  }
}

TEST(GlassAndRoof, ANewStartTakesEveryPieceOut) {
  Follower player;
  player.EnterBefore("win_stainedglassmg", "rm_glasshall");
  GoTo(player, "mg_stainedglassmg");
  player.Drag(Glass(2), SetGlass(2, 2).onto);
  ASSERT_TRUE(player.WaitForQuiet());
  ASSERT_TRUE(player.CanReach(Glass(5)));
  player.Click("obj_int_button_reset");
  ASSERT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(player.CanReach(Glass(2)));
  EXPECT_FALSE(player.CanReach(Glass(5)));
}

TEST(GlassAndRoof, LayoutsThatCannotBeTrueAreRefused) {
  auto window = stainedglassmg::Layout::Start();
  EXPECT_TRUE(stainedglassmg::Layout::Read(window.Text()));
  EXPECT_TRUE(stainedglassmg::Layout::Read(R"({"controllers": [0, 0, 0, 0]})"));
  window.controllers[0] = 7;  // and in the chain too
  EXPECT_FALSE(stainedglassmg::Layout::Read(window.Text()));

  auto diary = philipdiary::Layout::Start(2);
  EXPECT_TRUE(philipdiary::Layout::Read(diary.Text()));
  diary.IsIn(1) = true;  // though it is turned
  EXPECT_FALSE(philipdiary::Layout::Read(diary.Text()));
  EXPECT_FALSE(philipdiary::Layout::Read(philipdiary::Layout::Start(3).Text()));
}

TEST(GlassAndRoof, TheDiarysButtonsStandAtTheLeftEdge) {
  Follower player;
  player.EnterBefore("win_philipdiary", "rm_housephilip");
  player.Wait(3);
  GoTo(player, "mg_philipdiary");
  const double left_edge = (1024 - player.engine->device.application_width) / 2.0;
  for (const char* button : {"obj_int_button_reset", "obj_int_button_info"})
    EXPECT_NEAR(player.engine->scene.OnScreen(button).x, left_edge + 68, 1) << button;
}

TEST(GlassAndRoof, TheWayDownOpensOnlyWithTheWeb) {
  for (const auto& [next, open] : {std::pair("use_attickey", false), std::pair("get_blackfigure1", true)}) {
    Follower player;
    player.EnterBefore(next, "rm_roofcathedral");
    player.Wait(3);
    EXPECT_EQ(player.CanReach("grm_roofcathedral_behindcathedral"), open) << next;
  }
}

TEST(GlassAndRoof, AGameLeftDuringTheLastFilmHasTheKeyAgain) {
  Follower player;
  player.EnterBefore("use_attickey", "rm_roofcathedral");
  player.Wait(3);
  player.Click("gzz_roofcathedral_atticbox");
  player.Wait(2);
  player.game->level->Find("rm_roofcathedral")->Call("use_attickey", "inv_attickey");
  player.Wait(4);
  ASSERT_TRUE(player.engine->scene.IsPlaying("vid_roofcathedral_vid_outro_h2"));
  player.Reload();
  EXPECT_FALSE(player.IsDone("use_attickey"));
  EXPECT_TRUE(player.FollowHintsTo("clk_outro2"));
  EXPECT_TRUE(player.IsDone("use_attickey"));
}

TEST(GlassAndRoof, TheMapLeadsNobodyOutOfTheWeb) {
  Player player;
  player.EnterBefore("win_branches", "mg_branches");
  player.Wait(3);
  player.Click("obj_int_button_map");
  player.Wait(1);
  EXPECT_TRUE(player.CanReach("obj_map_btn_close"));
  for (const char* way : {"spr_map_impl_roofcathedral2", "spr_map_arrow_2_1"})
    EXPECT_FALSE(player.CanReach(way)) << way;
}

TEST(GlassAndRoof, WhoHasGotPastTheWebCanGoBackUp) {
  Player player;
  player.EnterBefore("win_branches", "rm_behindcathedral");
  EXPECT_TRUE(player.WaitToReach("grm_behindcathedral_roofcathedral"));
}

TEST(GlassAndRoof, WhoHasLeftTheWebFindsBackFromTheRoof) {
  Follower player;
  player.EnterBefore("win_branches", "rm_glasshall");
  player.Wait(3);
  for (int hints = 0; hints < 3 && player.Room() != "mg_branches"; ++hints) {
    player.TakeHint();
    player.Wait(3);
    if (player.Room() == "rm_roofcathedral") EXPECT_FALSE(player.CanReach("grm_roofcathedral_behindcathedral"));
  }
  EXPECT_EQ(player.Room(), "mg_branches");
  EXPECT_FALSE(player.IsDone("opn_behindcathedral"));
}
