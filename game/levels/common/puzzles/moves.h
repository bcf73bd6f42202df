#pragma once
// Ready-made movements of puzzle pieces. Await their end, or let them run.
#include <map>
#include <optional>

#include "game/shared/stagehand.h"

enum Throw { OUT, BACK_IN };

class Moves : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A clip's function; with two empty names a step without a picture, which ends at the next update all the same.
  Ending AnimPlay(const string& object, const string& function) const;

  // The nearer to its goal, the shorter: `time` is that of the whole way between dark and `alp_max`.
  Ending Light(const string& object, bool on, double alp_max = 1, double time = 0.3) const;
  // Spreads from a point, and ends with the last light.
  Ending ObjsLightWave(const vector<string>& lights, bool on, Point from) const;
  void SwitchByAlpha(const string& from, const string& to, double time = 0.5) const;

  // The farther, the faster.
  Ending Fly(const string& object, Point to) const;
  static double FlightTime(double distance);
  // Turns the shorter way round, in a time of its own unless one is given.
  Ending AngNorm(const string& object, double angle, std::optional<double> time = {}) const;
  // From corner to corner at one speed.
  Ending ObjPath(const string& object, const vector<Point>& path, double speed) const;

  // Pieces are thrown up and fall out of the field, or the same backwards into the places where they stand. A
  // board is reset by throwing its pieces out, putting them in their places and throwing them back in. Several
  // pieces start one after the other, or in a wave from a point; the end is that of the last one.
  Ending ObjDrop(const string& piece, Throw which = OUT, double pause = 0) const;
  Ending ObjsDrop(const vector<string>& pieces, Throw which = OUT, double step_wait = 0) const;
  Ending ObjsDropWave(const vector<string>& pieces, Point from, Throw which = OUT, double wave_speed = 1000) const;

  // Gentle floating about its place, until it is stopped.
  struct Sway {
    double t_min, t_max, delta_min, delta_max;  // seconds of a swing there and back, and how far it goes
  };
  void ObjLevitationStart(const string& object, const std::map<Track, Sway>& sways);
  void ObjLevitationStart(const string& object);
  void ObjLevitationStop(const string& object) const;

 private:
  double ThrowPiece(const string& piece, Throw which, double pause) const;
  Script Float(string object, Track track, Sway sway);
};
