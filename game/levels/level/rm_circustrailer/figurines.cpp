#include "game/levels/level/rm_circustrailer/figurines.h"

namespace circustrailer {
namespace {

constexpr Point PLACES[] = {{-42, -123}, {109, -99}, {-139, -62}, {110, -26}, {-42, -2}};
constexpr double LIGHT_TIME = 0.25, MOVE_TIME = 0.5, WAVE_TIME = 1.25;  // seconds
constexpr double FIRST_SWELL = 1.3, SECOND_SWELL = 1.1;                 // scale, half-way
constexpr double FIRST_LAYER = 11, SECOND_LAYER = 12;
constexpr double GLOW = 0.5, HOVER_SPEED = 3;

string Figurine(int figurine) { return "obj_souvenirs_zoom_stat_" + std::to_string(figurine); }
string Focus(int figurine) { return "spr_souvenirs_zoom_stat_" + std::to_string(figurine) + "_focus"; }
string Halo(int figurine) { return "spr_souvenirs_zoom_stat_" + std::to_string(figurine) + "_light"; }

}  // namespace

Figurines::Figurines(Level& l, Callback won)
    : SwapPuzzle(l, "figurines", {1, 4, 5, 2, 3}, {1, 2, 3, 4, 5}, std::move(won)) {}

void Figurines::Build() {
  for (const int figurine : start)
    Set(Figurine(figurine), {.input = true,
                             .press = [this, figurine] { Press(figurine); },
                             .enter = [this, figurine] { Hover(figurine, true); },
                             .leave = [this, figurine] { Hover(figurine, false); }});
}

void Figurines::Hover(int figurine, bool over) const {
  const double alpha = Get(Focus(figurine)).alpha;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  Fade(Focus(figurine), over ? GLOW : 0, (over ? 1 - alpha : alpha) / HOVER_SPEED);
}

void Figurines::Place() {
  for (std::size_t place = 0; place < state.size(); ++place)
    Set(Figurine(state[place]), {.x = PLACES[place].x, .y = PLACES[place].y, .z = place + 1.0});
}

Ending Figurines::Light(int figurine, bool on) { return Fade(Halo(figurine), on ? 1 : 0, LIGHT_TIME, SOFT); }

Ending Figurines::Select(int figurine, bool on) {
  ld.SoundSfx("aud_mmg_figurines_select");
  return Light(figurine, on);
}

double Figurines::Travel(int figurine, int other) {
  ld.SoundSfx("aud_mmg_figurines_move");
  Carry(figurine, FIRST_SWELL, FIRST_LAYER);
  Carry(other, SECOND_SWELL, SECOND_LAYER);
  return MOVE_TIME;
}

void Figurines::Carry(int figurine, double swell, double layer) const {
  const string object = Figurine(figurine);
  Set(object, {.z = layer});
  Move(object, PLACES[PlaceOf(figurine)], MOVE_TIME, SOFT);
  Animate(object, Track::Scale,
          {{0, STRAIGHT, Get(object).scale_x}, {MOVE_TIME / 2, SLOWING_DOWN, swell}, {MOVE_TIME, SPEEDING_UP, 1}});
}

Script Figurines::Celebrate() {
  ld.SoundSfx("aud_mmg_figurines_win");
  vector<string> glows;
  for (const int figurine : state) glows.push_back(Focus(figurine));
  Wave(glows, WAVE_TIME);
  co_await Wait(WAVE_TIME);  // not for the wave: the pointer may take a glow over
}

}  // namespace circustrailer
