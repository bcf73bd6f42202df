#include "game/levels/level/rm_roofcathedral/pigeon_sliders.h"

#include <algorithm>
#include <cmath>

#include "game/levels/common/puzzles/blink_in_turn.h"

namespace roofcathedral {
namespace {

constexpr int BIRDS = 4, LIGHTS = 6;  // a light for each rail, and the two lamps
const vector<double> START{0, 50, -35, -140}, SOLVED{0, 0, 0, 0};
const vector<int> DRAWS_AGAINST_IT[BIRDS] = {{2, 4}, {4}, {1}, {}};

constexpr double STEP = 5, SLACK = 20, RAIL_END = 150, MIDDLE = 10;  // points
constexpr double STEP_TIME = 0.02, CHECK_DELAY = 0.01;               // seconds
constexpr double VICTORY = 1.6;
constexpr double HOVER_BRIGHTNESS = 0.5, HOVER_TIME = 1.0 / 3;

string Bird(int bird) { return "spr_dovecote_pigeon_bird_" + std::to_string(bird); }
string Handle(int bird) { return "obj_dovecote_pigeon_handle_" + std::to_string(bird); }
string RailLight(int rail) { return "spr_dovecote_pigeon_line_" + std::to_string(rail) + "_light"; }
bool IsAtMiddle(double x) { return std::abs(x) < MIDDLE; }

}  // namespace

PigeonSliders::PigeonSliders(Level& l, Callback won) : RoomPuzzle(l, "pigeon", START, SOLVED, std::move(won)) {}

void PigeonSliders::Build() {
  for (int bird = 1; bird <= BIRDS; ++bird) {
    state[bird - 1] = std::clamp(state[bird - 1], -RAIL_END, RAIL_END);
    const auto hover = [this, glow = Handle(bird) + "_light"](bool over) {
      return Handler([this, glow, over] {
        ld.ShCur(over ? CURSOR_GET : CURSOR_DEFAULT);
        const double alpha = Get(glow).alpha;
        Fade(glow, over ? HOVER_BRIGHTNESS : 0, (over ? 1 - alpha : alpha) * HOVER_TIME);
      });
    };
    Set(Handle(bird), {.input = true, .drag = true, .enter = hover(true), .leave = hover(false)});
    Set(Handle(bird), {.drag_start = Handler([this] { FollowHandles(); }), .drop = [this, bird] { Drop(bird); }});
  }
  LightRails();
  Save(LayoutText(state));
}

void PigeonSliders::Place() {
  for (int bird = 1; bird <= BIRDS; ++bird) {
    Set(Bird(bird), {.x = state[bird - 1]});
    Set(Handle(bird), {.x = state[bird - 1], .y = Get(Bird(bird)).y});
  }
}

// One script follows whichever handle is held, and so the board is found solved only once.
Script PigeonSliders::FollowHandles() {
  if (std::exchange(following_, true)) co_return;
  do {
    for (int bird = 1; bird <= BIRDS; ++bird)
      if (scene.Dragged() == Handle(bird)) Pull(bird, SLACK);
    co_await Wait(CHECK_DELAY);
    const vector<double> before = state;
    for (int bird = 1; bird <= BIRDS; ++bird) state[bird - 1] = Get(Bird(bird)).x;
    if (state == before) continue;
    LightRails();
    if (IsSolved()) break;
    Save(LayoutText(state));
  } while (!scene.Dragged().empty() || AnyBirdMoves());
  following_ = false;
  Place();
  if (!IsSolved()) co_return;
  scene.StopDrag();
  Skip();  // the birds glide to the very middle
}

// All the steps at once, so that a quick hand gets as far as a slow one.
void PigeonSliders::Pull(int bird, double slack) const {
  const double away = scene.InFrameOf(Handle(bird), Bird(bird)).x;
  if (std::abs(away) <= slack) return;
  const int way = away > 0 ? 1 : -1;
  const double rail_left = RAIL_END - way * Get(Bird(bird)).x;
  const double steps = std::max(1.0, std::ceil(std::min(std::abs(away) - slack, rail_left) / STEP));
  Slide(bird, way * steps);
  for (int other : DRAWS_AGAINST_IT[bird - 1]) Slide(other, -way * steps);
}

// The slack is wider than the middle: a bird that is let go there would otherwise stop short of it.
void PigeonSliders::Drop(int bird) const {
  const double hand = Get(Bird(bird)).x + scene.InFrameOf(Handle(bird), Bird(bird)).x;
  Pull(bird, IsAtMiddle(hand) ? STEP / 2 : SLACK);
}

void PigeonSliders::Slide(int bird, double steps) const {
  const double x = Get(Bird(bird)).x;
  ld.SoundSfx("aud_mmg_pigeon_move");
  Animate(Bird(bird), Track::X,
          {{0, STRAIGHT, x}, {STEP_TIME, STRAIGHT, std::clamp(x + STEP * steps, -RAIL_END, RAIL_END)}});
}

bool PigeonSliders::AnyBirdMoves() const {
  for (int bird = 1; bird <= BIRDS; ++bird)
    if (scene.IsAnimated(Bird(bird), Track::X)) return true;
  return false;
}

void PigeonSliders::LightRails() const {
  for (int bird = 1; bird <= BIRDS; ++bird) Set(RailLight(bird), {.alpha = IsAtMiddle(state[bird - 1]) ? 1 : 0});
}

bool PigeonSliders::IsSolved() const { return std::ranges::all_of(state, IsAtMiddle); }

// All birds glide at the pace of a step.
Script PigeonSliders::StepTowards(vector<double> target) {
  double longest = 0;
  for (int bird = 1; bird <= BIRDS; ++bird) {
    const double x = Get(Bird(bird)).x, seconds = std::abs(target[bird - 1] - x) / STEP * STEP_TIME;
    Animate(Bird(bird), Track::X, {{0, STRAIGHT, x}, {seconds, STRAIGHT, target[bird - 1]}});
    longest = std::max(longest, seconds);
  }
  co_await Wait(longest);
  state = target;
}

Script PigeonSliders::Celebrate() {
  ld.SoundSfx("aud_mmg_pigeon_win");
  vector<string> glows;
  for (int light = 1; light <= LIGHTS; ++light) glows.push_back(RailLight(light));
  BlinkInTurn(scene, glows, {.brightness = 1, .seconds = 0.8, .dark_after = 1});
  co_await Wait(VICTORY);
}

}  // namespace roofcathedral
