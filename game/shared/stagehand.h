#pragma once
// Every piece of the game's logic is a stagehand: it knows the hubs and moves what stands on the scene.
#include <string>
#include <vector>

#include "engine/engine.h"
#include "game/shared/game_tables.h"
#include "game/shared/interface_messages.h"
#include "game/shared/profile_state.h"
#include "game/shared/trace_text.h"

struct Level;
struct RunningProgress;
class common;
class common_impl;
class interface;
class interface_impl;
class port;
class room;
class subroom;

using engine::Align;
using engine::Blend;
using engine::Callback;
using engine::Changes;
using engine::Colour;
using engine::Ending;
using engine::Handler;
using engine::Key;
using engine::Kind;
using engine::LAST_FRAME;
using engine::Object;
using engine::Point;
using engine::Rect;
using engine::Script;
using engine::SLOWING_DOWN;
using engine::SOFT;
using engine::SPEEDING_UP;
using engine::STRAIGHT;
using engine::Track;
using engine::Until;
using engine::WHOLE;
using std::string;
using std::vector;

class Stagehand {
 public:
  explicit Stagehand(Level& level);
  Stagehand(const Stagehand&) = delete;
  Stagehand& operator=(const Stagehand&) = delete;
  virtual ~Stagehand() = default;

  engine::Trace& ScriptTrace() const { return engine.trace; }

 protected:
  // The hubs
  Level& level;
  common& cmn;                           // story events, progress, the way from scene to scene
  common_impl& ld;                       // the level-design library
  class interface& interface;            // everything on the screen that is not the scene
  class interface_impl& interface_impl;  // achievements and collectibles
  class port& port;                      // touch fixes of the scenes, in force everywhere
  RunningProgress& prg;
  GameTables& game;
  ProfileState& profile;
  engine::Engine& engine;
  engine::Scene& scene;

  // The scene, in short words. Missing objects read as defaults and swallow what is written.
  const Object& Get(const string& object) const { return scene.Get(object); }
  bool Exists(const string& object) const { return scene.Exists(object); }
  void Set(const string& object, const Changes& changes) const { scene.Set(object, changes); }
  void Create(const string& object, Kind kind, const Changes& changes = {}) const {
    scene.Create(object, kind, changes);
  }
  void Delete(const string& object) const { scene.Delete(object); }
  void Attach(const string& object, const string& parent) const { scene.Attach(object, parent); }
  void Detach(const string& object) const { scene.Detach(object); }

  Ending Animate(const string& object, Track track, vector<Key> keys, bool loop = false) const {
    return scene.Animate(object, track, std::move(keys), loop);
  }
  // From where it is now.
  Ending Fade(const string& object, double alpha, double seconds, int way = STRAIGHT) const;
  Ending Move(const string& object, Point to, double seconds, int way = STRAIGHT) const;
  Ending Grow(const string& object, double scale, double seconds, int way = STRAIGHT) const;
  Ending Turn(const string& object, double angle, double seconds, int way = STRAIGHT) const;
  Ending Recolour(const string& object, Colour to, double seconds, int way = STRAIGHT) const;
  // A light that goes the shorter way in shorter time: `full` seconds from dark to lit.
  Ending Glow(const string& object, bool lit, double full = 0.3) const;

  Ending Play(const string& object, const string& function = "") const { return scene.Play(object, function); }
  void Pose(const string& object, const string& function, int frame = 0) const { scene.Pose(object, function, frame); }
  // Runs on while rooms come and go, and ends with the level. Wait(0) is the next update.
  Ending Wait(double seconds) const;

  string Text(const string& id) const { return engine.texts.Get(id); }
  void Trace(const string& line) const { engine.trace(line); }
  // Any values as one entry of the trace: LogTrace("moved", piece, 3), LogTrace(board).
  template <class... Values>
  void LogTrace(const Values&... values) const {
    Trace(TraceEntry({TraceValue(values)...}));
  }
};

// "rm_avenue": the prefix is "rm", the name "avenue"; "" for a text without "_".
string GetObjectPrefix(const string& object);
string GetObjectName(const string& object);
// Every part between the "_", empty ones too; the first is the prefix. The empty text has none.
vector<string> StringDivide(const string& text);
