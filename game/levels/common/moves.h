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
  Script ObjsLightWave(vector<string> lights, bool on, Point from);
  void SwitchByAlpha(const string& from, const string& to, double time = 0.5) const;

  // The farther, the faster.
  Ending Fly(const string& object, Point to) const;
  static double FlightTime(double distance);
  // Turns the shorter way round, in a time of its own unless one is given.
  Ending AngNorm(const string& object, double angle, std::optional<double> time = {}) const;
  // From corner to corner at one speed.
  Ending ObjPath(const string& object, const vector<Point>& path, double speed) const;

  // Pieces are thrown up and fall out of the field, or the same backwards into the places where they stand. A
  // board is reset by throwing its pieces out, putting them in their places and throwing them back in.
  Script ObjDrop(string piece, Throw which = OUT, double pause = 0);
  Script ObjsDrop(vector<string> pieces, Throw which = OUT, double step_wait = 0);
  Script ObjsDropWave(vector<string> pieces, Point from, Throw which = OUT, double wave_speed = 1000);

  // Gentle floating about its place, until it is stopped.
  struct Sway {
    double t_min, t_max, delta_min, delta_max;  // seconds of a swing, and how far it goes
  };
  void ObjLevitationStart(const string& object, const std::map<Track, Sway>& sways);
  void ObjLevitationStart(const string& object);
  void ObjLevitationStop(const string& object) const;

 private:
  Script Float(string object, Track track, Sway sway);
  Script LightAfter(string object, bool on, double pause);
};
