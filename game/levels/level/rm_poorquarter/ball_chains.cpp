#include "game/levels/level/rm_poorquarter/ball_chains.h"

#include <cmath>

#include "game/levels/common/even_glow.h"
#include "game/levels/common/puzzles/together.h"

namespace poorquarter {
namespace {

constexpr const char* SETTLING = "tmr_flowerbed_balls_moved";  // there while a move settles
constexpr double STEP_TIME = 0.1, ONE_BY_ONE = 0.1;            // seconds
constexpr Rect POINT_RECT{-5, -5, 10, 10};
constexpr double OUT_OF_SIGHT = 350;
constexpr double FALLING_OUT = 100, FALLING_IN = 30, RESTING = 5;  // layers
constexpr double ROLL_AWAY = 250, ROLL_AFTER = 0.5, ROLL_TIME = 0.3, WIN_TIME = 2.2;

string Ball(int ball) { return "spr_flowerbed_ball_" + std::to_string(ball); }
string Handle(int ball) { return "obj_flowerbed_handle_" + std::to_string(ball); }
double TurnOf(int ball) { return ONE_BY_ONE * (ball - 1); }

}  // namespace

BallChains::BallChains(Level& l, Callback won) : RoomPuzzle(l, "balls", StartBoard(), SolvedBoard(), std::move(won)) {}

void BallChains::Build() {
  if (Saved().empty()) Save(LayoutText(state));
  for (int point = 1; point <= POINTS; ++point) {
    const string object = "obj_flowerbed_point_" + std::to_string(point);
    Create(object, Kind::Group, {.x = PlaceOf(point).x, .y = PlaceOf(point).y, .input_rect = POINT_RECT});
    Attach(object, "obj_flowerbed_balls_mmg_points");
  }
  for (int ball = 1; ball <= BALLS; ++ball)
    Set(Handle(ball), {.input = true,
                       .drag = true,
                       .enter = [this, ball] { Hover(ball, true); },
                       .leave = [this, ball] { Hover(ball, false); },
                       .dragging = [this] { FollowHand(); },
                       .drop = [this, ball] { Drop(ball); }});
}

void BallChains::Place() {
  for (int ball = 1; ball <= BALLS; ++ball) {
    const Point at = PlaceOf(state.PointOf(ball));
    Set(Ball(ball), {.x = at.x, .y = at.y, .scale = 1, .angle = 0});
    if (scene.Dragged() != Handle(ball)) PlaceHandle(ball);
  }
}

void BallChains::PlaceHandle(int ball) const {
  const Point at = PlaceOf(state.PointOf(ball));
  Set(Handle(ball), {.x = at.x, .y = at.y});
}

void BallChains::Hover(int ball, bool over) const {
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  GlowEvenly(scene, Ball(ball) + "_light", over);
}

// A hand is quicker than the balls: they finish its way without it.
void BallChains::Drop(int ball) {
  dropped_ = {ball, {Get(Handle(ball)).x, Get(Handle(ball)).y}};
  PlaceHandle(ball);
  FollowHand();
}

Script BallChains::FollowHand() {
  while (!Exists(SETTLING) && !ld.LockStateNow()) {
    const auto steps = NextSteps();
    if (steps.empty()) co_return;
    const LockedCustom lock(ld, "balls");  // who left the flower bed meanwhile would miss the win
    for (const BallStep& step : steps) Roll(step);

    Create(SETTLING, Kind::Timer);
    co_await scene.StartTimer(SETTLING, STEP_TIME);
    Delete(SETTLING);
    FinishMove();
  }
}

vector<BallStep> BallChains::NextSteps() {
  if (dropped_) {
    if (auto steps = state.Approach(dropped_->ball, dropped_->at); !steps.empty()) return steps;
    dropped_.reset();
  }
  for (int ball = 1; ball <= BALLS; ++ball)
    if (scene.Dragged() == Handle(ball)) return state.Pull(ball, scene.InFrameOf(Handle(ball), Ball(ball)));
  return {};
}

void BallChains::Roll(BallStep step) {
  ld.SoundSfx("aud_mmg_balls_move_poorquarter");
  Move(Ball(step.ball), PlaceOf(step.to), STEP_TIME).Then([this, step] {
    if (IsTrackEnd(step.to)) StopDrag();
  });
}

void BallChains::StopDrag() const {
  for (int ball = 1; ball <= BALLS; ++ball) {
    if (scene.Dragged() != Handle(ball)) continue;
    scene.StopDrag();
    PlaceHandle(ball);
  }
}

// A move that still settles is not tested any more.
void BallChains::LetGo() {
  StopDrag();
  dropped_.reset();
  if (Exists(SETTLING)) Delete(SETTLING);
}

// Also from the start board, every ball falls out and in.
Script BallChains::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LetGo();
  co_await StepTowards(start);
  FinishMove();
}

Script BallChains::StepTowards(BallBoard target) {
  const auto raise = [this](int ball, double layer) {
    Wait(TurnOf(ball)).Then([this, ball, layer] { Set(Ball(ball), {.z = layer}); });
  };
  state = target;

  // Out
  vector<Ending> falls;
  for (int ball = 1; ball <= BALLS; ++ball) {
    raise(ball, FALLING_OUT - ball);
    falls.push_back(ld.ObjDrop(Ball(ball), {.y_max = OUT_OF_SIGHT, .pause = TurnOf(ball)}));
  }
  co_await Together(std::exchange(falls, {}));

  // In
  Place();
  const Handler rest = [this](const string& landed) { Set(landed, {.z = RESTING}); };
  for (int ball = 1; ball <= BALLS; ++ball) {
    raise(ball, FALLING_IN + ball);
    falls.push_back(
        ld.ObjDrop(Ball(ball), {.y_min = -OUT_OF_SIGHT, .reverse = true, .pause = TurnOf(ball), .func_end = rest}));
  }
  co_await Together(falls);
}

Script BallChains::Celebrate() {
  StopDrag();
  ld.SoundSfx("aud_mmg_balls_win_poorquarter");
  for (int ball = 1; ball <= BALLS; ++ball) {
    const double x = Get(Ball(ball)).x, sets_off = ROLL_AFTER + TurnOf(ball);
    Animate(Ball(ball), Track::X,
            {{0, STRAIGHT, x}, {sets_off, STRAIGHT, x}, {sets_off + ROLL_TIME, STRAIGHT, x - ROLL_AWAY}});
  }
  co_await Wait(WIN_TIME);
}

}  // namespace poorquarter
