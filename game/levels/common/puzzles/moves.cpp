#include "game/levels/common/puzzles/moves.h"

#include <cmath>

#include "game/levels/common/puzzles/key_frames.h"
#include "game/levels/common/puzzles/maths.h"

namespace {

// Speeds: points or radians a second
constexpr double FLIGHT_SPEED = 2000;
constexpr double TURN_SPEED = 8;
constexpr double LIGHT_WAVE_SPEED = 1000;
constexpr double LIGHT_TIME = 0.3;

// A throw, in tenths of a point a step
constexpr int THROW_SIDEWAYS = 40;
constexpr int THROW_UP_MIN = 40, THROW_UP_MAX = 80;
constexpr int GRAVITY = 40;
constexpr double TENTH = 0.1;
constexpr double THROW_TURN = 0.75;
constexpr double THROW_SCALE = 1.1, THROW_SCALE_TIME = 0.4;

const std::map<Track, Moves::Sway> GENTLE{
    {Track::X, {3.5, 5.5, 2, 4}}, {Track::Y, {4, 6, 2, 4}}, {Track::Angle, {4.5, 6.5, 0.02, 0.04}}};

Point PlaceOf(const Object& object) { return {object.x, object.y}; }

}  // namespace

Ending Moves::AnimPlay(const string& object, const string& function) const {
  return object.empty() && function.empty() ? Wait(0) : Play(object, function);
}

Ending Moves::Light(const string& object, bool on, double alp_max, double time) const {
  const double to = on ? alp_max : 0, way = std::abs(to - Get(object).alpha);
  return Fade(object, to, way / alp_max * time, SLOWING_DOWN);
}

Ending Moves::ObjsLightWave(const vector<string>& lights, bool on, Point from) const {
  double last = 0;
  for (const string& light : lights) {
    const double pause = Distance(from, PlaceOf(Get(light))) / LIGHT_WAVE_SPEED;
    Wait(pause).Then([this, light, on] { Light(light, on, 1, LIGHT_TIME); });
    last = std::max(last, pause);
  }
  return Wait(last + LIGHT_TIME);
}

void Moves::SwitchByAlpha(const string& from, const string& to, double time) const {
  Animate(from, Track::Alpha, {{0, STRAIGHT, 1}, {time, SPEEDING_UP, 0}});
  Animate(to, Track::Alpha, {{0, STRAIGHT, 0}, {time, SLOWING_DOWN, 1}});
}

double Moves::FlightTime(double distance) { return std::sqrt(distance / FLIGHT_SPEED); }

Ending Moves::Fly(const string& object, Point to) const {
  return Move(object, to, FlightTime(Distance(PlaceOf(Get(object)), to)), SLOWING_DOWN);
}

Ending Moves::AngNorm(const string& object, double angle, std::optional<double> time) const {
  const double to = Math::AngNorm(angle), from = Math::AngCloser(Math::AngNorm(Get(object).angle), to);
  const double own_time = std::pow(std::abs(to - from) / TURN_SPEED, 0.75);
  return Animate(object, Track::Angle, {{0, STRAIGHT, from}, {time.value_or(own_time), SOFT, to}});
}

Ending Moves::ObjPath(const string& object, const vector<Point>& path, double speed) const {
  vector<Key> keys;
  for (const Point corner : path) {
    const double leg = keys.empty() ? 0 : Distance({keys.back().value, keys.back().value2}, corner);
    keys.push_back({(keys.empty() ? 0 : keys.back().time) + leg / speed, STRAIGHT, corner.x, corner.y});
  }
  return Animate(object, Track::Position, keys);
}

// Waits on the clock, not on the piece: a board may delete what has fallen out, and still hears the end.
Ending Moves::ObjDrop(const string& piece, Throw which, double pause) const {
  return Wait(ThrowPiece(piece, which, pause));
}

Ending Moves::ObjsDrop(const vector<string>& pieces, Throw which, double step_wait) const {
  double last = 0, pause = 0;
  for (const string& piece : pieces) last = std::max(last, ThrowPiece(piece, which, pause += step_wait));
  return Wait(last);
}

Ending Moves::ObjsDropWave(const vector<string>& pieces, Point from, Throw which, double wave_speed) const {
  double last = 0;
  for (const string& piece : pieces)
    last = std::max(last, ThrowPiece(piece, which, Distance(from, PlaceOf(Get(piece))) / wave_speed));
  return Wait(last);
}

// Gives the second at which the piece is out, or back in its place.
double Moves::ThrowPiece(const string& piece, Throw which, double pause) const {
  auto& random = engine.random;
  const Object& home = Get(piece);
  const double sideways = TENTH * random.Whole(-THROW_SIDEWAYS, THROW_SIDEWAYS);
  const double upwards = -TENTH * random.Whole(THROW_UP_MIN, THROW_UP_MAX);
  // Backwards it comes down from above.
  const double gravity = TENTH * (which == OUT ? GRAVITY : -GRAVITY);

  auto flight = KeyFrames::Fall(PlaceOf(home), sideways, upwards, gravity, pause);
  const double end = flight.back().time, grown = std::min(pause + THROW_SCALE_TIME, end);

  const auto run = [&](Track track, double in_place, double away, double until) {
    const double from = which == OUT ? in_place : away, to = which == OUT ? away : in_place;
    Animate(piece, track, {{0, STRAIGHT, from}, {pause, STRAIGHT, from}, {until, SLOWING_DOWN, to}});
  };
  run(Track::ScaleX, home.scale_x, std::copysign(THROW_SCALE, home.scale_x), grown);
  run(Track::ScaleY, home.scale_y, std::copysign(THROW_SCALE, home.scale_y), grown);
  run(Track::Angle, home.angle, home.angle + random.Between(-THROW_TURN, THROW_TURN), end);

  if (which == BACK_IN) {
    for (std::size_t a = 1, b = flight.size() - 1; a < b; ++a, --b) {
      std::swap(flight[a].value, flight[b].value);
      std::swap(flight[a].value2, flight[b].value2);
    }
    flight.front() = {0, STRAIGHT, flight[1].value, flight[1].value2};
  }
  Animate(piece, Track::Position, flight);
  return end;
}

void Moves::ObjLevitationStart(const string& object) { ObjLevitationStart(object, GENTLE); }

void Moves::ObjLevitationStart(const string& object, const std::map<Track, Sway>& sways) {
  for (const auto& [track, sway] : sways) Float(object, track, sway);
}

// Every swing draws its own length and reach, and ends where it began. The first starts anywhere on the way.
Script Moves::Float(string object, Track track, Sway sway) {
  const Object& now = Get(object);
  const double home = track == Track::X ? now.x : track == Track::Y ? now.y : now.angle;
  for (int skipped = engine.random.Whole(0, 3); Exists(object); skipped = 0) {
    const double quarter = engine.random.Between(sway.t_min, sway.t_max) / 4;
    const double reach = engine.random.Between(sway.delta_min, sway.delta_max);
    vector<Key> swing{{0, STRAIGHT, home},
                      {quarter, SLOWING_DOWN, home + reach},
                      {2 * quarter, SPEEDING_UP, home},
                      {3 * quarter, SLOWING_DOWN, home - reach},
                      {4 * quarter, SPEEDING_UP, home}};
    swing.erase(swing.begin(), swing.begin() + skipped);
    for (Key& key : swing) key.time -= skipped * quarter;
    co_await Animate(object, track, swing);
  }
}

void Moves::ObjLevitationStop(const string& object) const {
  for (const auto& [track, sway] : GENTLE) scene.StopAnimation(object, track);
}
