#pragma once
// Ready-made movements of puzzle pieces. Await their end, or let them run.
#include <map>
#include <optional>

#include "game/shared/stagehand.h"

// What a movement may be told; a caller names only what differs: ld.Fly(piece, home, {.speed = 300}).
namespace Anim {

// It takes (distance / speed) ^ speed_pow seconds.
struct Flight {
  double speed = 2000, speed_pow = 0.5;  // points a second
  int interpolation = SLOWING_DOWN;
  double pause = 0;  // seconds before it starts
};

struct Turning {
  double speed = 8, speed_pow = 0.75;  // radians a second
  int interpolation = SOFT;
  std::optional<double> t;  // seconds, whatever the angle
};

struct Drop {
  std::optional<double> v_x, v_y;      // tenths of a point in a step of 0.05 s; by chance unless told
  std::optional<double> v_a;           // radians in all, to one side or the other
  double g = 40;                       // what v_y gains with each step
  double y_min = -1000, y_max = 1000;  // beyond these it is out
  double scale = 1.1;
  bool reverse = false;  // from outside into the place where it stands
  double pause = 0;
  Handler func_end;  // for each piece, with its name
};

struct LightWave {
  double alp_max = 1, time = 0.3;
  double wave_speed = 1000;  // points a second
};

}  // namespace Anim

class Moves : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A clip's function; with two empty names a step without a picture, which ends at the next update all the same.
  Ending AnimPlay(const string& object, const string& function) const;
  // Shows that something is still missing, and then says so.
  Script Need(string object, string function, string phrase);
  void PlayCheck(const string& object, const string& function, const string& sound = "") const;  // unless it plays
  // Breaks into an idle clip, which then goes on.
  Script PlayFromStatic(string object, string action, string idle, Callback after = {}, bool donotlock = false);

  // Fades a light in or out. The nearer to its goal, the shorter: `time` is that of the whole way between dark and
  // `alp_max`.
  Ending Light(const string& object, bool on, double alp_max = 1, double time = 0.3) const;
  // Spreads from a point, and ends with the last light.
  Ending ObjsLightWave(const vector<string>& lights, bool on, Point from, const Anim::LightWave& wave = {}) const;
  // One object fades out while the other fades in.
  void SwitchByAlpha(const string& from, const string& to, double time = 0.5, bool ease = true) const;

  // The farther, the faster.
  Ending Fly(const string& object, Point to, const Anim::Flight& flight = {}) const;
  static double FlightTime(double distance, const Anim::Flight& flight = {});  // without the pause
  // Turns an object to this angle, the shorter way round; and the seconds that it takes.
  Ending AngNorm(const string& object, double angle, const Anim::Turning& turning = {}) const;
  double AngNormTime(const string& object, double angle, const Anim::Turning& turning = {}) const;
  // Moves from corner to corner at one speed.
  Ending ObjPath(const string& object, const vector<Point>& path, double speed) const;

  // Pieces are thrown up and fall out of the field, or the same backwards into the places where they stand. A
  // board is reset by throwing its pieces out, putting them in their places and throwing them back in. Several
  // pieces start one after the other, or in a wave from a point; the end is that of the last one.
  Ending ObjDrop(const string& piece, const Anim::Drop& drop = {}) const;
  Ending ObjsDrop(const vector<string>& pieces, Anim::Drop drop = {}, double step_wait = 0) const;
  Ending ObjsDropWave(const vector<string>& pieces, Point from, Anim::Drop drop = {}, double wave_speed = 1000) const;

  // Gentle floating about its place, size or angle, until it is stopped.
  struct Sway {
    double t_min, t_max, delta_min, delta_max;  // seconds of a swing there and back, and how far it goes
  };
  void ObjLevitationStart(const string& object, const std::map<Track, Sway>& sways);
  void ObjLevitationStart(const string& object);
  bool ObjLevitationStop(const string& object) const;  // false: it was never set floating

 private:
  double ThrowPiece(const string& piece, const Anim::Drop& drop) const;
  Script Float(string object, Track track, Sway sway);

  std::map<string, std::map<Track, Sway>> floating_;  // by object
};
