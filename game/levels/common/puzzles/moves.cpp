/*
 * Turns wishes to move, fade, turn or throw objects into keyed animations, and mostly gives back
 * an Ending to await. Flights, turns and fades read where the object is at the moment of the call
 * and work out their length from that. The throwing methods share ThrowPiece, which starts the
 * tracks of one piece and returns its end in seconds, and they wait for the latest of these.
 * Floating runs as a looping script for each object and track, and floating_ remembers the tracks
 * so that they can be stopped.
 */
#include "game/levels/common/puzzles/moves.h"

#include <cmath>

#include "game/levels/common/puzzles/key_frames.h"
#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

namespace {

// A throw, in tenths of a point a step
constexpr int THROW_SIDEWAYS = 40;
constexpr int THROW_UP_MIN = 40, THROW_UP_MAX = 80;
constexpr double TENTH = 0.1;
constexpr double THROW_TURN = 0.75;
constexpr double THROW_SCALE_TIME = 0.4;

// In each entry come the shortest and longest swing in seconds, then the least and greatest reach,
// in points or, for the angle, in radians.
const std::map<Track, Moves::Sway> GENTLE{
    {Track::X, {3.5, 5.5, 2, 4}}, {Track::Y, {4, 6, 2, 4}}, {Track::Angle, {4.5, 6.5, 0.02, 0.04}}};

Point PlaceOf(const Object& object) { return {object.x, object.y}; }

// What such a track changes, as the object has it now.
double NowOn(Track track, const Object& object) {
  switch (track) {
    case Track::X: return object.x;
    case Track::Y: return object.y;
    case Track::ScaleX: return object.scale_x;
    case Track::ScaleY: return object.scale_y;
    // Any track without a case of its own yields the angle, so a sway on another track needs a
    // case here.
    default: return object.angle;
  }
}

}  // namespace

Ending Moves::AnimPlay(const string& object, const string& function) const {
  return object.empty() && function.empty() ? Wait(0) : Play(object, function);
}

Script Moves::Need(string object, string function, string phrase) {
  // Lives as long as the coroutine, so the lock holds through the clip until the phrase has been
  // asked for.
  Locked lock(ld);
  co_await AnimPlay(object, function);
  ld.ShowBbt(phrase);
}

void Moves::PlayCheck(const string& object, const string& function, const string& sound) const {
  // Comes before the sound, so that a repeated call during the clip does not sound again.
  if (scene.IsPlaying(object)) return;
  if (!sound.empty()) ld.SoundSfx(sound);
  Play(object, function);
}

Script Moves::PlayFromStatic(string object, string action, string idle, Callback after, bool donotlock) {
  // Declared outside the if, so that a lock taken there lasts to the end of the coroutine, through
  // `after` as well.
  std::optional<Locked> lock;
  if (!donotlock) lock.emplace(ld);
  co_await Play(object, action);
  Play(object, idle);
  if (after) after();
}

Ending Moves::Light(const string& object, bool on, double alp_max, double time) const {
  // For alp_max 0.8 and time 0.3, a light at 0.2 has 0.6 to go and takes 0.6 / 0.8 * 0.3 = 0.225
  // s. alp_max must not be 0.
  const double to = on ? alp_max : 0, way = std::abs(to - Get(object).alpha);
  return Fade(object, to, way / alp_max * time, SLOWING_DOWN);
}

Ending Moves::ObjsLightWave(const vector<string>& lights, bool on, Point from, const Anim::LightWave& wave) const {
  double last = 0;
  for (const string& light : lights) {
    const double pause = Distance(from, PlaceOf(Get(light))) / wave.wave_speed;
    // Runs after this method has returned, hence the copies. Light reads the alpha only when the
    // wave arrives, so a light that is already partly lit by then gets a shorter fade.
    Wait(pause).Then([this, light, on, wave] { Light(light, on, wave.alp_max, wave.time); });
    last = std::max(last, pause);
  }
  return Wait(last + wave.time);
}

void Moves::SwitchByAlpha(const string& from, const string& to, double time, bool ease) const {
  // The first keys set both alphas outright, whatever the objects showed before.
  Animate(from, Track::Alpha, {{0, STRAIGHT, 1}, {time, ease ? SPEEDING_UP : STRAIGHT, 0}});
  Animate(to, Track::Alpha, {{0, STRAIGHT, 0}, {time, ease ? SLOWING_DOWN : STRAIGHT, 1}});
}

double Moves::FlightTime(double distance, const Anim::Flight& flight) {
  // With the default flight 500 points take 0.25 ^ 0.5 = 0.5 s and 2000 points 1 s: four times the
  // way in twice the time.
  return std::pow(distance / flight.speed, flight.speed_pow);
}

Ending Moves::Fly(const string& object, Point to, const Anim::Flight& flight) const {
  const Point from = PlaceOf(Get(object));
  const double landing = flight.pause + FlightTime(Distance(from, to), flight);
  // The second key repeats the first place, which holds the object still during the pause; without
  // it the movement would begin at 0.
  return Animate(object, Track::Position,
                 {{0, STRAIGHT, from.x, from.y},
                  {flight.pause, STRAIGHT, from.x, from.y},
                  {landing, flight.interpolation, to.x, to.y}});
}

double Moves::AngNormTime(const string& object, double angle, const Anim::Turning& turning) const {
  // The same two angles as in AngNorm, so the time fits the turn as long as the object has not
  // moved in between.
  const double to = Math::AngNorm(angle), from = Math::AngCloser(Math::AngNorm(Get(object).angle), to);
  return turning.t.value_or(std::pow(std::abs(to - from) / turning.speed, turning.speed_pow));
}

Ending Moves::AngNorm(const string& object, double angle, const Anim::Turning& turning) const {
  const double to = Math::AngNorm(angle), from = Math::AngCloser(Math::AngNorm(Get(object).angle), to);
  // The first key may rewrite the angle as one a whole turn away, which looks the same. The object
  // ends with an angle from 0 to 2 pi.
  return Animate(object, Track::Angle,
                 {{0, STRAIGHT, from}, {AngNormTime(object, angle, turning), turning.interpolation, to}});
}

Ending Moves::ObjPath(const string& object, const vector<Point>& path, double speed) const {
  vector<Key> keys;
  for (const Point corner : path) {
    // The last key serves as the previous corner, and times add up: legs of 300 and 400 points at
    // speed 100 give keys at 0, 3 and 7 s. The first corner has time 0, so the path should begin
    // where the object stands.
    const double leg = keys.empty() ? 0 : Distance({keys.back().value, keys.back().value2}, corner);
    keys.push_back({(keys.empty() ? 0 : keys.back().time) + leg / speed, STRAIGHT, corner.x, corner.y});
  }
  return Animate(object, Track::Position, keys);
}

// Waits on the clock, not on the piece: a board may delete what has fallen out, and still hears the end.
Ending Moves::ObjDrop(const string& piece, const Anim::Drop& drop) const { return Wait(ThrowPiece(piece, drop)); }

Ending Moves::ObjsDrop(const vector<string>& pieces, Anim::Drop drop, double step_wait) const {
  double last = 0;
  // The steps replace the pause that the caller gave. The first piece waits one step too: with 0.1
  // they start at 0.1, 0.2, 0.3 s.
  drop.pause = 0;
  for (const string& piece : pieces) {
    drop.pause += step_wait;
    last = std::max(last, ThrowPiece(piece, drop));
  }
  return Wait(last);
}

Ending Moves::ObjsDropWave(const vector<string>& pieces, Point from, Anim::Drop drop, double wave_speed) const {
  double last = 0;
  for (const string& piece : pieces) {
    // Replaces the given pause as well; at speed 1000 a piece 500 points away starts after 0.5 s.
    drop.pause = Distance(from, PlaceOf(Get(piece))) / wave_speed;
    last = std::max(last, ThrowPiece(piece, drop));
  }
  return Wait(last);
}

// Gives the second at which the piece is out, or back in its place.
double Moves::ThrowPiece(const string& piece, const Anim::Drop& drop) const {
  auto& random = engine.random;
  const Object& home = Get(piece);
  // value_or evaluates its argument either way, so a throw uses up the same number of random draws
  // whether its speeds are told or not.
  const double sideways = TENTH * drop.v_x.value_or(random.Whole(-THROW_SIDEWAYS, THROW_SIDEWAYS));
  const double downwards = TENTH * drop.v_y.value_or(-random.Whole(THROW_UP_MIN, THROW_UP_MAX));
  const double turn = drop.v_a.value_or(random.Between(0, THROW_TURN)) * (random.Whole(0, 1) ? 1 : -1);
  // Backwards it comes down from above.
  const double gravity = TENTH * (drop.reverse ? -drop.g : drop.g);

  auto flight = KeyFrames::Fall(PlaceOf(home), sideways, downwards, gravity, drop.pause, drop.y_min, drop.y_max);
  // Growing ends 0.4 s after the pause, or with the flight if that comes first: paused for 1 s and
  // out at 1.3 s, it is grown at 1.3 s.
  const double end = flight.back().time, grown = std::min(drop.pause + THROW_SCALE_TIME, end);

  const auto run = [&](Track track, double in_place, double away, double until) {
    const double from = drop.reverse ? away : in_place, to = drop.reverse ? in_place : away;
    // The middle key holds the starting value during the pause. In reverse the piece therefore
    // waits already turned and scaled.
    Animate(piece, track, {{0, STRAIGHT, from}, {drop.pause, STRAIGHT, from}, {until, SLOWING_DOWN, to}});
  };
  // copysign keeps a mirrored piece mirrored: a scale of -1 goes to -1.1, not through 0 to 1.1.
  run(Track::ScaleX, home.scale_x, std::copysign(drop.scale, home.scale_x), grown);
  run(Track::ScaleY, home.scale_y, std::copysign(drop.scale, home.scale_y), grown);
  run(Track::Angle, home.angle, home.angle + turn, end);

  if (drop.reverse) {
    // Only the places trade ends; the times stay where they are and still rise. Places A B C D in
    // keys 1 to 4 become D C B A. Key 0 is left out and then takes the place of key 1, so that the
    // piece waits outside until its flight begins.
    for (std::size_t a = 1, b = flight.size() - 1; a < b; ++a, --b) {
      std::swap(flight[a].value, flight[b].value);
      std::swap(flight[a].value2, flight[b].value2);
    }
    flight.front() = {0, STRAIGHT, flight[1].value, flight[1].value2};
  }
  Animate(piece, Track::Position, flight);
  // Copies the handler and the name, since `drop` may be gone when the wait ends.
  if (drop.func_end) Wait(end).Then([piece, landed = drop.func_end] { landed(piece); });
  return end;
}

void Moves::ObjLevitationStart(const string& object) { ObjLevitationStart(object, GENTLE); }

void Moves::ObjLevitationStart(const string& object, const std::map<Track, Sway>& sways) {
  // Replaces the object's earlier set; ObjLevitationStop knows only the tracks noted here.
  floating_[object] = sways;
  for (const auto& [track, sway] : sways) Float(object, track, sway);
}

// Every swing draws its own length and reach, and ends where it began. The first starts anywhere on the way.
Script Moves::Float(string object, Track track, Sway sway) {
  // Read once, before the first swing, so that the swings keep to one centre and do not drift.
  const double home = NowOn(track, Get(object));
  for (int skipped = engine.random.Whole(0, 3); Exists(object); skipped = 0) {
    const double quarter = engine.random.Between(sway.t_min, sway.t_max) / 4;
    const double reach = engine.random.Between(sway.delta_min, sway.delta_max);
    vector<Key> swing{{0, STRAIGHT, home},
                      {quarter, SLOWING_DOWN, home + reach},
                      {2 * quarter, SPEEDING_UP, home},
                      {3 * quarter, SLOWING_DOWN, home - reach},
                      {4 * quarter, SPEEDING_UP, home}};
    // Only the first swing is cut. With 2 skipped and a quarter of 1 s, the keys at 2, 3 and 4 s
    // remain and move to 0, 1 and 2 s, so it starts at home on its way to home - reach.
    swing.erase(swing.begin(), swing.begin() + skipped);
    for (Key& key : swing) key.time -= skipped * quarter;
    co_await Animate(object, track, swing).Idly();
  }
}

bool Moves::ObjLevitationStop(const string& object) const {
  const auto sways = floating_.find(object);
  // Entries are not removed, so a second stop gives true as well.
  if (sways == floating_.end()) return false;
  for (const auto& [track, sway] : sways->second) scene.StopAnimation(object, track);
  return true;
}
