#include "game/levels/level/rm_avenue/rods_lock.h"

#include <algorithm>
#include <cmath>

namespace avenue {

namespace {

constexpr int RODS = 8;
constexpr double WAY_OUT = 400;  // points, along the rod
constexpr double PAUSE = 0.1, SLIDE_TIME = 0.5, FLASH_TIME = 0.3;
constexpr Colour RED{1, 0, 0};

string Rod(int rod) { return "spr_lattice_lattice_" + std::to_string(rod + 1); }
string UpperLayer(int rod) { return "obj_lattice_lattice_tr_" + std::to_string(rod + 1); }

}  // namespace

RodsLock::RodsLock(Level& l, Callback won)
    : RoomPuzzle(l, "rods", vector<int>(RODS, 0), vector<int>(RODS, 1), std::move(won)) {}

void RodsLock::Build() {
  for (int rod = 0; rod < RODS; ++rod) {
    const Object& o = Get(Rod(rod));
    homes_.push_back({o.x, o.y});
    const string glow = Rod(rod) + "_lig";
    Create(glow, Kind::Picture,
           {.x = o.x,
            .y = o.y,
            .z = 15,
            .angle = o.angle,
            .alpha = 0,
            .width = o.width,
            .height = o.height,
            .picture = "assets/levels/level/rm_avenue/zz_lattice/lattice" + std::to_string(rod + 1),
            .blend = Blend::Add});
    Attach(glow, "obj_lattice_mmg_root");
    Piece(
        Rod(rod), [this, rod] { Press(rod); }, glow);
  }
}

void RodsLock::Place() {
  for (int rod = 0; rod < RODS; ++rod) {
    const bool out = state[rod];
    const Point at = PlaceOf(rod, out);
    Set(Rod(rod), {.x = at.x, .y = at.y, .alpha = out ? 0.0 : 1.0, .input = !out});
    Set(UpperLayer(rod), {.alpha = out ? 0.0 : 1.0});
  }
}

Point RodsLock::PlaceOf(int rod, bool out) const {
  if (!out) return homes_[rod];
  const double angle = Get(Rod(rod)).angle;
  return homes_[rod] + Point{WAY_OUT * std::sin(angle), WAY_OUT * std::cos(angle)};
}

Script RodsLock::Press(int rod) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  if (std::count(state.begin(), state.begin() + rod, 1) < rod) {
    co_await Refuse(rod);
    co_return;
  }
  co_await Slide(rod, true);
  FinishMove();
}

Script RodsLock::Slide(int rod, bool out) {
  ld.SoundSfx("aud_mmg_rods_click_avenue");
  state[rod] = out;
  co_await Wait(PAUSE);
  Set(Rod(rod), {.alpha = 1});
  if (out) Set(UpperLayer(rod), {.alpha = 0});
  co_await Move(Rod(rod), PlaceOf(rod, out), SLIDE_TIME);
  Set(Rod(rod), {.alpha = out ? 0.0 : 1.0});
  if (!out) Set(UpperLayer(rod), {.alpha = 1});
}

Script RodsLock::Refuse(int rod) {
  ld.SoundSfx("aud_mmg_rods_wrong_avenue");
  const string flash = Rod(rod) + "_light";
  Set(flash, {.colour = RED});
  co_await Animate(flash, Track::Alpha,
                   {{0, STRAIGHT, Get(flash).alpha}, {FLASH_TIME / 2, STRAIGHT, 1}, {FLASH_TIME, STRAIGHT, 0}});
  Set(flash, {.colour = Colour{}});
}

// Out from the first one, back in from the last one.
Script RodsLock::StepTowards(vector<int> target) {
  const bool out = target[0];
  const int pulled = static_cast<int>(std::ranges::count(state, 1));
  co_await Slide(out ? pulled : pulled - 1, out);
}

bool RodsLock::IsPossible(const vector<int>& saved) const {
  const bool flags = std::ranges::all_of(saved, [](int out) { return out == 0 || out == 1; });
  return flags && saved.size() == RODS && std::ranges::is_sorted(saved, std::greater());
}

}  // namespace avenue
