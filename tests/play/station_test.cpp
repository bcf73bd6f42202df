#include "game/levels/level/rm_nearstation/tangle.h"
#include "tests/play/puzzles.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// To a place on the board, whose middle is 0, 0.
void DragPoint(Player& player, int point, Point to) {
  engine::Scene& scene = player.engine->scene;
  scene.Create("obj_goal", Kind::Group, {.x = to.x, .y = to.y, .width = 2, .height = 2});
  scene.Attach("obj_goal", nearstation::Tangle::BOARD);
  scene.Set("obj_goal", {.input = false});
  player.Drag("obj_bush_mmg_handle_" + std::to_string(point), "obj_goal");
  scene.Delete("obj_goal");
}
PuzzleMove Dragging(int point, Point to) {
  return {.by_hand = [=](Player& player) { DragPoint(player, point, to); }};
}

// Down the left side and along the bottom; each next post is turned to face the chip before the chip's own.
const PuzzleCase POSTS{
    .name = "onpost",
    .room = "nearstation",
    .close_up = "doorstation",
    .solution = Clicks("spr_doorstation_post_", {"5", "9", "13", "14", "14", "15", "15", "16", "16", "1",  "1",  "1",
                                                 "5", "5", "9",  "9",  "13", "13", "13", "14", "14", "15", "15", "16"}),
    .half_way = 14};
const PuzzleCase TANGLE{.name = "unraveling",
                        .room = "nearstation",
                        .close_up = "bush",
                        .solution = {{"gfx_bush_win_unraveling_zone"},
                                     Dragging(2, {230, -130}),
                                     Dragging(3, {240, -30}),
                                     Dragging(4, {230, 150}),
                                     Dragging(5, {60, 235}),
                                     Dragging(6, {-140, 235}),
                                     Dragging(7, {-235, 140}),
                                     Dragging(8, {-240, 40})},
                        .half_way = 4};

class Station : public testing::Test {
 protected:
  void Before(const string& event, const string& room) {
    player.EnterBefore(event, room);
    player.Wait(1);
    player.ClickAwayTalks();
  }
  void Click(const string& object) {
    player.Click(object);
    player.Wait(2);
  }
  Point PointAt(int point) {
    const Object& picture = player.Look("spr_bush_mmg_point_" + std::to_string(point));
    return {std::round(picture.x), std::round(picture.y)};
  }
  int ChipsPost() {
    const Object& chip = player.Look("spr_doorstation_chip");
    for (int post = 1; post <= 16; ++post)
      if (const Object& at = player.Look("spr_doorstation_post_" + std::to_string(post));
          at.x == chip.x && at.y == chip.y)
        return post;
    return 0;
  }

  Follower player;
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Station, PuzzlesByHand, testing::Values(POSTS, TANGLE), PuzzleName);

TEST(StationTangle, LinesThatTouchOrOverlapOnAHorizontalCross) {
  nearstation::TanglePoints ring{100,  -200, 200,  -100, 200,  0, 200,  100,  100,  200,
                                 -100, 200,  -200, 100,  -200, 0, -200, -100, -100, -200};
  EXPECT_THAT(nearstation::CrossingLines(ring), IsEmpty());
  ring[14] = 200;  // the eighth point touches the line from the second to the third
  ring[15] = -50;
  EXPECT_THAT(nearstation::CrossingLines(ring), ElementsAre(1, 6, 7));

  // The first line and the third lie on each other, the second folds back between them.
  nearstation::TanglePoints folded{-200, -240, 100, -240, -100, -240, 200,  -240, 200,  0,
                                   200,  200,  0,   200,  -200, 200,  -220, 100,  -220, 0};
  EXPECT_THAT(nearstation::CrossingLines(folded), ElementsAre(0, 2));
  for (std::size_t x = 0; x < folded.size(); x += 2) std::swap(folded[x], folded[x + 1]);
  EXPECT_THAT(nearstation::CrossingLines(folded), IsEmpty());
}

TEST_F(Station, APointKeepsToTheBoardAndOffTheOthersUntilAReset) {
  Before("win_unraveling", "rm_nearstation");
  Click("gzz_nearstation_bush");
  Click("gfx_bush_win_unraveling_zone");
  DragPoint(player, 8, {330, 50});
  EXPECT_EQ(PointAt(8), (Point{240, 50}));
  DragPoint(player, 8, {200, 100});
  EXPECT_GT(std::hypot(PointAt(8).x - 200, PointAt(8).y - 100), 31);

  player.game->level->ld.PuzzleNow()->Reset();
  player.Wait(2);
  EXPECT_EQ(PointAt(8), (Point{200, 0}));
}

TEST_F(Station, TheChipStepsBackUnlessItsPostIsTurnedAway) {
  Before("win_onpost", "rm_nearstation");
  Click("gzz_nearstation_doorstation");
  for (const auto& [post, chip] : {std::pair{2, 1}, {2, 2}, {11, 1}, {11, 2}, {2, 2}}) {
    Click("spr_doorstation_post_" + std::to_string(post));
    EXPECT_EQ(ChipsPost(), chip);
  }
  player.game->level->ld.PuzzleNow()->Reset();
  player.Wait(2);
  EXPECT_EQ(ChipsPost(), 1);
}

TEST_F(Station, TheSecondTokenMayComeFirst) {
  Before("use_token1", "rm_poststation");
  for (const char* event : {"get_flint", "use_metalrod", "clk_untying", "dlg_poststation_zoduriro", "get_token2"})
    player.game->level->cmn.SetEventDone(event);
  player.Reload();
  player.Wait(1);
  player.ClickAwayTalks();
  Click("gzz_poststation_luggagestorage");
  player.Drag("inv_token2", "gfx_luggagestorage_token2_zone");
  player.Wait(3);
  EXPECT_TRUE(player.Look("spr_poststation_zz_disk_2").visible);
  EXPECT_FALSE(player.CanReach("gfx_luggagestorage_woodamulet"));
  player.Drag("inv_token1", "gfx_luggagestorage_token1_zone");
  player.Wait(4);
  Click("gfx_luggagestorage_woodamulet");
  EXPECT_TRUE(player.IsDone("get_woodamulet"));
}

TEST_F(Station, AFarewellThatIsBrokenOffLeavesTheFans) {
  Before("use_fans", "rm_poststation");
  player.Drag("inv_fans", "gfx_poststation_fans_zone");
  player.Wait(5);
  player.Reload();
  player.Wait(2);
  player.ClickAwayTalks();
  EXPECT_FALSE(player.IsDone("use_fans"));

  player.Drag("inv_fans", "gfx_poststation_fans_zone");
  player.Wait(30);
  for (const char* event : {"use_fans", "clk_goodbyeklod", "get_cursestone"})
    EXPECT_TRUE(player.IsDone(event)) << event;
  EXPECT_TRUE(player.game->level->ld.IsTalking());
}

TEST_F(Station, TheFarewellIsAnsweredInSight) {
  Before("use_fans", "rm_poststation");
  player.Drag("inv_fans", "gfx_poststation_fans_zone");
  ASSERT_TRUE(player.WaitToReach("obj_int_dialog_video_skip", 20));
  player.Click("obj_int_dialog_video_skip");
  for (double waited = 0; !player.game->level->ld.IsTalking(); waited += 0.05) {
    ASSERT_LT(waited, 2);
    for (const char* answering : {"gfx_poststation_matis_zone", "inv_cursestone", "obj_int_button_menu"})
      EXPECT_FALSE(player.CanReach(answering)) << answering << " after " << waited << " s";
    player.Wait(0.05);
  }
  EXPECT_FALSE(player.Look("int_dialog_video").visible);
  EXPECT_GT(player.Look("rm_poststation").colour.r, 0.9);
}
