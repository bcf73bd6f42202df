/*
 * Gives the game's logic its common ground: references to the level's hubs, short animations and
 * the splitting of object names. Each animation reads the object's present state as its first key
 * and hands the keys to the scene through Animate, so it starts without a jump.
 */
#include "game/shared/stagehand.h"

#include <cmath>

#include "game/shared/level.h"

// Binds references and copies nothing, so the level and its run must outlive the stagehand.
Stagehand::Stagehand(Level& l)
    : level(l),
      cmn(l.cmn),
      ld(l.ld),
      interface(l.interface),
      interface_impl(l.interface_impl),
      port(l.port),
      prg(l.prg),
      game(l.game),
      profile(l.run.profile),
      engine(l.run.engine),
      scene(l.run.engine.scene) {}

Ending Stagehand::Fade(const string& object, double alpha, double seconds, int way) const {
  return Animate(object, Track::Alpha, {{0, STRAIGHT, Get(object).alpha}, {seconds, way, alpha}});
}

Ending Stagehand::Move(const string& object, Point to, double seconds, int way) const {
  const Object& o = Get(object);
  return Animate(object, Track::Position, {{0, STRAIGHT, o.x, o.y}, {seconds, way, to.x, to.y}});
}

Ending Stagehand::Grow(const string& object, double scale, double seconds, int way) const {
  // Only scale_x is read as the start, and one number is given for the whole scale.
  return Animate(object, Track::Scale, {{0, STRAIGHT, Get(object).scale_x}, {seconds, way, scale}});
}

Ending Stagehand::Turn(const string& object, double angle, double seconds, int way) const {
  return Animate(object, Track::Angle, {{0, STRAIGHT, Get(object).angle}, {seconds, way, angle}});
}

Ending Stagehand::Recolour(const string& object, Colour to, double seconds, int way) const {
  const Colour from = Get(object).colour;
  return Animate(object, Track::Colour, {{0, STRAIGHT, from.r, from.g, from.b}, {seconds, way, to.r, to.g, to.b}});
}

Ending Stagehand::Glow(const string& object, bool lit, double full) const {
  const double to = lit ? 1 : 0;
  // With full at 0.3, lighting from alpha 0.4 takes 0.6 * 0.3 = 0.18 seconds; an object already
  // there takes none.
  return Fade(object, to, std::abs(to - Get(object).alpha) * full, lit ? SLOWING_DOWN : SPEEDING_UP);
}

Ending Stagehand::Wait(double seconds) const { return scene.Wait("cmn_timers", seconds); }

string GetObjectPrefix(const string& object) {
  const auto end = object.find('_');
  return end == string::npos ? "" : object.substr(0, end);
}

string GetObjectName(const string& object) {
  const auto end = object.find('_');
  // Only the first "_" divides: "mg_old_clock" gives "old_clock".
  return end == string::npos ? "" : object.substr(end + 1);
}

vector<string> StringDivide(const string& text) {
  if (text.empty()) return {};
  // Starts with one empty part so that back() is valid from the first letter; "a__b" gives "a", ""
  // and "b".
  vector<string> parts{""};
  for (const char c : text) {
    if (c == '_')
      parts.emplace_back();
    else
      parts.back() += c;
  }
  return parts;
}
