// The poor quarter: the ball chains in the flower bed, and the lock on the tower.
#include <cmath>
#include <numbers>

#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/rm_poorquarter/ball_rules.h"
#include "tests/play/puzzles.h"

namespace {

constexpr const char* DISC = "spr_neartower_round";

// The hand takes hold at the first point, and rests a moment at each.
void Stroke(Player& player, const vector<Point>& points) {
  engine::Scene& scene = player.engine->scene;
  scene.MovePointer(points.front());
  scene.PressPointer();
  for (const Point point : points) {
    scene.MovePointer(point);
    player.Wait(0.4);
  }
  scene.ReleasePointer();
  player.Wait(0.1);
}

// One jump of the pointer, and it lets go at once.
void Flick(Player& player, Point from, Point to, double then_wait = 1.5) {
  engine::Scene& scene = player.engine->scene;
  scene.MovePointer(from);
  scene.PressPointer();
  scene.MovePointer(to);
  scene.ReleasePointer();
  player.Wait(then_wait);
}

void OpenFlowerBed(Follower& player) {
  player.EnterBefore("win_balls", "rm_poorquarter");
  player.Wait(1);
  player.ClickAwayTalks();
  player.Click("gzz_poorquarter_flowerbed");
  player.Wait(2);
}

Point BallAt(Player& player, int ball) {
  return player.engine->scene.OnScreen("spr_flowerbed_ball_" + std::to_string(ball));
}

// The hand follows the groove from point to point, a little ahead of its row.
PuzzleMove Lead(const vector<int>& points) {
  return {.by_hand = [points](Player& player) {
    engine::Scene& scene = player.engine->scene;
    const Point board = scene.OnScreen("obj_flowerbed_balls_mmg_points");
    for (const int point : points) {
      scene.MovePointer(board + poorquarter::PlaceOf(point));
      if (point == points.front()) scene.PressPointer();
      player.Wait(0.12);
    }
    player.Wait(0.5);
    scene.ReleasePointer();
    player.Wait(0.5);
  }};
}

// To so many sevenths of a turn, by its rim
PuzzleMove TurnTo(double sevenths) {
  return {.by_hand = [=](Player& player) {
    const double turn = sevenths * 2 * std::numbers::pi / 7 - player.Look(DISC).angle;
    const Point centre = player.engine->scene.OnScreen(DISC);
    Stroke(player, {centre + Point{280, 0}, centre + Point{270, 0},
                    centre + Point{270 * std::cos(turn), -270 * std::sin(turn)}});
  }};
}

PuzzleMove Send(int controller) { return {"obj_neartower_controller_" + std::to_string(controller)}; }

const PuzzleCase PUZZLES[] = {
    {.name = "balls",
     .room = "poorquarter",
     .close_up = "flowerbed",
     .solution = {Lead({28, 27, 26, 22, 21}), Lead({9, 10}), Lead({35, 36, 37, 30, 29}), Lead({12, 13}),
                  Lead({10, 11, 20, 19, 18, 17, 16}), Lead({21, 20, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1}),
                  Lead({16, 15, 14}), Lead({29, 28, 27, 26, 25, 24, 23}),
                  Lead({12, 11, 20, 21, 22, 26, 27, 28, 29, 30, 37, 36, 35, 34, 33, 32, 31})},
     .half_way = 5},
    // The first figure finds no place, and the disc need not stand exactly.
    {.name = "neartower",
     .room = "poorquarter",
     .solution = {Send(3), Send(5), TurnTo(1.1), Send(3), Send(7), TurnTo(3.9), Send(4), TurnTo(5), Send(1), Send(2),
                  Send(6)},
     .half_way = 4},
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(PoorQuarter, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST(PoorQuarter, ALongPullGoesOnUntilANewStartEndsIt) {
  Follower player;
  OpenFlowerBed(player);
  engine::Scene& scene = player.engine->scene;
  const Point start = BallAt(player, 1);
  scene.MovePointer(start);
  scene.PressPointer();
  player.Wait(0.1);
  scene.MovePointer(start + Point{-120, 0});
  player.Wait(1);
  EXPECT_NEAR(BallAt(player, 1).x, start.x - 84, 0.1) << "two steps for one movement of the hand";

  // A second finger
  player.game->level->ld.PuzzleNow()->Reset();
  scene.MovePointer(start + Point{-120, -200});
  EXPECT_TRUE(player.WaitForQuiet());
  scene.MovePointer(start + Point{-200, 0});
  player.Wait(1);
  EXPECT_LT(Distance(BallAt(player, 1), start), 0.1);
}

TEST(PoorQuarter, ABallRollsOnToWhereAQuickHandLetGo) {
  Follower player;
  OpenFlowerBed(player);
  const struct {
    const char* what;
    int ball;
    Point hand, rolls;
  } CASES[] = {
      {"a slip of the hand", 14, {15, 0}, {0, 0}},
      {"just onto the next hole", 14, {45, 1}, {45, 1}},
      {"a long way, up to a gate of another colour", 1, {-300, -25}, {-84, -26}},
      {"round a bend", 13, {-157, -2}, {-157, -2}},
  };
  for (const auto& [what, ball, hand, rolls] : CASES) {
    const Point start = BallAt(player, ball);
    Flick(player, start, start + hand);
    EXPECT_LT(Distance(BallAt(player, ball), start + rolls), 0.1) << what;
  }
}

TEST(PoorQuarter, NobodyTurnsAwayWhileABallStillRolls) {
  Follower player;
  OpenFlowerBed(player);
  const Point start = BallAt(player, 13);
  Flick(player, start, start + Point{-157, -2}, 0.15);
  EXPECT_FALSE(player.CanReach("obj_int_frame_subroom_button"));
  player.Wait(1);
  EXPECT_TRUE(player.CanReach("obj_int_frame_subroom_button"));
}

TEST(PoorQuarter, TheDiscTurnsAsFarAsAQuickHand) {
  Follower player;
  player.EnterBefore("win_neartower", "mg_neartower");
  player.Wait(2);
  player.ClickAwayTalks();
  const Point centre = player.engine->scene.OnScreen(DISC);
  Flick(player, centre + Point{270, 0}, centre + Point{270, 0});
  EXPECT_NEAR(std::sin(player.Look(DISC).angle), 0, 1e-6) << "a click turns nothing";
  Flick(player, centre + Point{270, 0}, centre + Point{0, -270});
  EXPECT_NEAR(std::sin(player.Look(DISC).angle), 1, 1e-6);
  for (const char* marker : {"obj_neartower_apply_path_1", "obj_neartower_apply_place_1"})
    EXPECT_EQ(player.engine->scene.ObjectAt(player.engine->scene.OnScreen(marker)), DISC) << "no dead spot";
}

TEST(PoorQuarter, TheTowerLockRefusesAWrongPlaceAndStartsAnew) {
  Follower player;
  player.EnterBefore("win_neartower", "mg_neartower");
  player.Wait(2);
  player.ClickAwayTalks();
  const auto send = [&](int controller) {
    player.Click(Send(controller).piece);
    EXPECT_TRUE(player.WaitForQuiet());
    return !player.CanReach(Send(controller).piece);
  };
  const Point start = player.engine->scene.OnScreen("obj_neartower_figure_5");
  EXPECT_FALSE(send(3)) << "another figure's place waits there";
  TurnTo(0.6).by_hand(player);
  EXPECT_FALSE(send(3)) << "between two positions";
  TurnTo(0.9).by_hand(player);
  EXPECT_TRUE(send(3));
  EXPECT_LT(Distance(player.engine->scene.OnScreen("obj_neartower_figure_5"),
                     player.engine->scene.OnScreen("spr_neartower_hollow_5")),
            0.5);

  player.Click("obj_int_button_reset");
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_NEAR(std::cos(player.Look(DISC).angle), 1, 1e-6);
  EXPECT_LT(Distance(player.engine->scene.OnScreen("obj_neartower_figure_5"), start), 0.1);
  EXPECT_TRUE(player.CanReach(Send(3).piece));
}

TEST(PoorQuarter, AfterTheFirstVisitTheTrailerLeadsToTheSquareAgain) {
  Follower player;
  player.EnterBefore("clk_anmhunchback3", "rm_circustrailer");
  player.Wait(2);
  player.Click("grm_circustrailer_circussquare");
  player.Wait(2);
  EXPECT_EQ(player.Room(), "rm_circussquare");
}
