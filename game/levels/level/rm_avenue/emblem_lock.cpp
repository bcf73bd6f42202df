#include "game/levels/level/rm_avenue/emblem_lock.h"

#include <algorithm>

#include "game/levels/common/puzzles/key_frames.h"

namespace {

constexpr int EMBLEMS = 6;
constexpr Point PLACES[EMBLEMS] = {{81, -43}, {81, 50}, {0, 96}, {-80, 50}, {-80, -43}, {0, -89}};
// The way of a swap leads outside the ring: past the middle of two neighbours, or past the place between two.
constexpr Point PAST_NEIGHBOURS[EMBLEMS] = {{184, 4}, {91, 158}, {-91, 158}, {-184, 4}, {-91, -158}, {90, -158}};
constexpr Point PAST_ONE_BETWEEN[EMBLEMS] = {{196, 116}, {4, 224}, {-196, 116}, {-196, -116}, {4, -224}, {196, -116}};

constexpr double NEAR_TIME = 0.5, FAR_TIME = 0.7;
constexpr double NEAR_TURN = 0.05, FAR_TURN = 0.2;  // of a full turn
constexpr int WAY_STEPS = 100;
constexpr double SWAP_PAUSE = 0.1, LIGHT_TIME = 0.25, WAVE_TIME = 1.25, GLOW = 0.3;
constexpr double DARK_BEFORE_END = 0.15;  // of a swap
constexpr double UNDER_POINTER = 1.1;     // scale
// Under the pointer, glow and scale take as long as they would on their way to these aims.
constexpr double GLOW_AIM = 0.5, SCALE_AIM = 2, HOVER_SPEED = 3;

string Emblem(int emblem) { return "spr_circusgate_mmg_sc_" + std::to_string(emblem); }
string Light(int emblem) { return "spr_circusgate_mmg_light_" + std::to_string(emblem); }

// Steps clockwise from one place to another.
int Steps(int from, int to) { return (to - from + EMBLEMS) % EMBLEMS; }

vector<Key> Way(int from, int to, double time) {
  const int steps = Steps(from, to);
  const bool clockwise = steps < EMBLEMS / 2;
  const int first = clockwise ? from : to, apart = std::min(steps, EMBLEMS - steps);
  const Point middle{(PLACES[from].x + PLACES[to].x) / 2, (PLACES[from].y + PLACES[to].y) / 2};
  const Point past = apart == 1 ? PAST_NEIGHBOURS[first] : apart == 2 ? PAST_ONE_BETWEEN[first] : middle;
  const double turns = (apart == 1 ? NEAR_TURN : apart == 2 ? FAR_TURN : 0) * (clockwise ? -1 : 1);

  vector<Key> way = KeyFrames::Spiral(PLACES[from], past, turns, time / 2, WAY_STEPS);
  for (Key key : KeyFrames::Spiral(past, PLACES[to], turns, time / 2, WAY_STEPS)) {
    key.time += time / 2;
    way.push_back(key);
  }
  return way;
}

}  // namespace

EmblemLock::EmblemLock(Level& l, Callback won)
    : RoomPuzzle(l, "circus", {3, 2, 6, 1, 5, 4}, {1, 3, 5, 4, 2, 6}, std::move(won)) {}

void EmblemLock::Build() {
  for (int emblem = 1; emblem <= EMBLEMS; ++emblem)
    Set(Emblem(emblem), {.input = true,
                         .press = [this, emblem] { Press(emblem); },
                         .enter = [this, emblem] { Hover(emblem, true); },
                         .leave = [this, emblem] { Hover(emblem, false); }});
}

void EmblemLock::Hover(int emblem, bool over) const {
  const string glow = Emblem(emblem) + "_lig";
  const double alpha = Get(glow).alpha, scale = Get(Emblem(emblem)).scale_x;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  Fade(glow, over ? GLOW : 0, (over ? GLOW_AIM - alpha : alpha) / HOVER_SPEED);
  Grow(Emblem(emblem), over ? UNDER_POINTER : 1, (over ? SCALE_AIM - scale : scale) / HOVER_SPEED);
}

void EmblemLock::Place() {
  for (int place = 0; place < EMBLEMS; ++place) Set(Emblem(state[place]), {.x = PLACES[place].x, .y = PLACES[place].y});
}

int EmblemLock::PlaceOf(int emblem) const { return static_cast<int>(std::ranges::find(state, emblem) - state.begin()); }

Script EmblemLock::Press(int emblem) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const int before = std::exchange(selected_, 0);
  const int apart = before ? Steps(PlaceOf(before), PlaceOf(emblem)) : 0;
  if (!before) {
    selected_ = emblem;
    co_await Select(emblem, true);
  } else if (apart == 0 || apart == EMBLEMS / 2) {  // itself, or the one opposite
    co_await Select(before, false);
  } else {
    co_await Swap(before, emblem);
    FinishMove();
  }
}

Ending EmblemLock::Select(int emblem, bool on) {
  ld.SoundSfxGame("aud_mmg_circus_click_avenue");
  return Fade(Light(emblem), on ? 1 : 0, LIGHT_TIME, SOFT);
}

Script EmblemLock::Swap(int emblem, int other) {
  const int from = PlaceOf(emblem), to = PlaceOf(other);
  const int steps = Steps(from, to), apart = std::min(steps, EMBLEMS - steps);
  const double time = apart == 2 ? FAR_TIME : NEAR_TIME;
  std::swap(state[from], state[to]);
  Select(emblem, true);
  Select(other, true);
  co_await Wait(SWAP_PAUSE);

  if (apart < 3) ld.SoundSfx(apart == 1 ? "aud_mmg_circus_short_avenue" : "aud_mmg_circus_long_avenue");
  Set(Emblem(emblem), {.z = 5});
  Set(Emblem(other), {.z = 4});
  Animate(Emblem(emblem), Track::Position, Way(from, to, time));
  Animate(Emblem(other), Track::Position, Way(to, from, time));
  Wait((1 - DARK_BEFORE_END) * time).Then([this, emblem, other] {
    Select(emblem, false);
    Select(other, false);
  });
  co_await Wait(time);
  for (int moved : {emblem, other}) Set(Emblem(moved), {.z = 3});
}

// The first wrong place gets its emblem, wherever that stands.
Script EmblemLock::StepTowards(vector<int> target) {
  const auto place = std::ranges::mismatch(state, target).in1 - state.begin();
  co_await Swap(state[place], target[place]);
}

void EmblemLock::LetGo() {
  if (const int emblem = std::exchange(selected_, 0)) Select(emblem, false);
}

Script EmblemLock::Celebrate() {
  ld.SoundSfx("aud_mmg_circus_win_avenue");
  vector<string> lights;
  for (int emblem : state) lights.push_back(Light(emblem));
  co_await Wave(lights, WAVE_TIME);
}
