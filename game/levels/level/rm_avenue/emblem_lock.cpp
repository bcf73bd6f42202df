#include "game/levels/level/rm_avenue/emblem_lock.h"

#include <algorithm>

#include "game/levels/common/puzzles/key_frames.h"

namespace avenue {

namespace {

constexpr int EMBLEMS = 6;
constexpr Point PLACES[EMBLEMS] = {{81, -43}, {81, 50}, {0, 96}, {-80, 50}, {-80, -43}, {0, -89}};
// The way of a swap leads outside the ring: past the middle of two neighbours, or past the place between two.
constexpr Point PAST_NEIGHBOURS[EMBLEMS] = {{184, 4}, {91, 158}, {-91, 158}, {-184, 4}, {-91, -158}, {90, -158}};
constexpr Point PAST_ONE_BETWEEN[EMBLEMS] = {{196, 116}, {4, 224}, {-196, 116}, {-196, -116}, {4, -224}, {196, -116}};

constexpr double NEAR_TIME = 0.5, FAR_TIME = 0.7;
constexpr double NEAR_TURN = 0.05, FAR_TURN = 0.2;  // of a full turn
constexpr int WAY_STEPS = 100;
constexpr double LIGHT_TIME = 0.25, WAVE_TIME = 1.25, GLOW = 0.3;
constexpr double UNDER_POINTER = 1.1;  // scale
// Under the pointer, glow and scale take as long as they would on their way to these aims.
constexpr double GLOW_AIM = 0.5, SCALE_AIM = 2, HOVER_SPEED = 3;

string Emblem(int emblem) { return "spr_circusgate_mmg_sc_" + std::to_string(emblem); }
string LightOf(int emblem) { return "spr_circusgate_mmg_light_" + std::to_string(emblem); }
string TickOf(int emblem) { return "spr_circusgate_mmg_tick_" + std::to_string(emblem); }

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
    : SwapPuzzle(l, "circus", {3, 2, 6, 1, 5, 4}, {1, 3, 5, 4, 2, 6}, std::move(won)) {}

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
  for (int place = 0; place < EMBLEMS; ++place) {
    Set(Emblem(state[place]), {.x = PLACES[place].x, .y = PLACES[place].y, .z = 3});
    Set(TickOf(state[place]), {.visible = state[place] == solution[place]});
  }
}

bool EmblemLock::MaySwap(int from, int to) const { return Steps(from, to) != EMBLEMS / 2; }

void EmblemLock::Refused() { ld.ShowBbt("circus_opposite"); }

Ending EmblemLock::Light(int emblem, bool on) {
  ld.SoundSfxGame("aud_mmg_circus_click_avenue");
  return Fade(LightOf(emblem), on ? 1 : 0, LIGHT_TIME, SOFT);
}

double EmblemLock::Travel(int emblem, int other) {
  const int from = PlaceOf(other), to = PlaceOf(emblem);
  const int steps = Steps(from, to), apart = std::min(steps, EMBLEMS - steps);
  const double time = apart == 2 ? FAR_TIME : NEAR_TIME;
  if (apart < 3) ld.SoundSfx(apart == 1 ? "aud_mmg_circus_short_avenue" : "aud_mmg_circus_long_avenue");
  Set(Emblem(emblem), {.z = 5});
  Set(Emblem(other), {.z = 4});
  Animate(Emblem(emblem), Track::Position, Way(from, to, time));
  Animate(Emblem(other), Track::Position, Way(to, from, time));
  return time;
}

Script EmblemLock::Celebrate() {
  ld.SoundSfx("aud_mmg_circus_win_avenue");
  vector<string> lights;
  for (int emblem : state) lights.push_back(LightOf(emblem));
  co_await Wave(lights, WAVE_TIME);
}

}  // namespace avenue
