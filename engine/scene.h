#pragma once
// The scene: every named object of the running level, what moves them and what the pointer does to them.
//
// Names: all objects share one name space, shown, parked or detached. Reading a missing object gives
// defaults, writing to it or deleting it does nothing. An object created under an existing name replaces it.
//
// Time: one Update drives everything, in this order: pointer, property animations, clips and videos,
// timers. What is started during an update first advances in the next one, so no end is ever reported
// inside the call that started it. Time stands still for an object while it or one above it is inactive.
//
// Pointer: the topmost object under it gets the press: attached, `input` and `active` on, and so all above
// it. Neither visibility nor alpha matters. What is dragged lets the pointer through to what lies below.
#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/object.h"
#include "engine/script.h"

namespace engine {

class Scene;
class Texts;
class Trace;

// Everything that is shown hangs under SCREEN; a level hangs its scenes and widgets under the other two.
inline constexpr const char* SCREEN = "screen";
inline constexpr const char* LEVEL_ROOT = "level_root";
inline constexpr const char* INTERFACE_ROOT = "interface_root";

// How an animated value comes to a key: the kind of the arriving key shapes the way to it.
enum Way { STRAIGHT = 0, SPEEDING_UP = 1, SLOWING_DOWN = 2, SOFT = 3 };

// What an animation moves. x and y are two properties; an animation of the pair replaces both.
enum class Track { X, Y, Position, ScaleX, ScaleY, Scale, Angle, Alpha, Colour, Z };

// Two keys at one time are a jump. The first key's value holds at once, the last one's is set exactly.
struct Key {
  double time = 0;
  int way = STRAIGHT;
  double value = 0, value2 = 0, value3 = 0;  // Position: x and y; Colour: r, g, b
};

// The end of something that was started: await it, or say what comes then. Unused, nothing happens.
class Ending {
 public:
  Ending(Scene& scene, std::uint64_t run) : scene_(&scene), run_(run) {}
  void Then(Callback next) const;
  Ending Idly() const;  // nobody is kept waiting by it: whoever waits only passes the time

  bool await_ready() const { return false; }
  OUTLIVES_SCRIPT void await_suspend(std::coroutine_handle<> script) const { Then(WakeUp(script)); }
  void await_resume() const {}

 private:
  Scene* scene_;
  std::uint64_t run_;
};

class Scene {
 public:
  Scene(Texts& texts, Trace& trace);
  ~Scene();
  Scene(const Scene&) = delete;

  // Objects
  void Create(const std::string& name, Kind kind, const Changes& changes = {});
  void Copy(const std::string& from, const std::string& name);  // all but the name, the place in the tree and what runs
  void Delete(const std::string& name);  // with all below it; whatever runs on them ends silently
  bool Exists(const std::string& name) const;
  const Object& Get(const std::string& name) const;
  void Set(const std::string& name, const Changes& changes);
  void Tell(const std::string& name, SceneFacts facts);
  // Keeps the object's own numbers and puts it last among equal z.
  void Attach(const std::string& name, const std::string& parent);
  void Detach(const std::string& name);
  bool IsShown(const std::string& name) const;  // hangs under SCREEN
  std::vector<std::string> Children(const std::string& name) const;
  std::string ParentOf(const std::string& name) const;

  // Places: worked out when asked, with everything above the object.
  Matrix ToScreen(const std::string& name) const;
  Point OnScreen(const std::string& name) const;
  Point InFrameOf(const std::string& name, const std::string& frame) const;
  Point FromScreen(Point point, const std::string& frame) const;
  double AngleInFrameOf(const std::string& name, const std::string& frame) const;

  // Moving. A new animation of a property replaces the old one, whose end is never reported.
  Ending Animate(const std::string& name, Track track, std::vector<Key> keys, bool loop = false);
  void StopAnimation(const std::string& name, Track track);
  void StopAnimations(const std::string& name);
  bool IsAnimated(const std::string& name, Track track) const;
  bool MovesIdly(const Object& object) const;  // what floats or changes, as long as it is there

  // Playing: a clip's function, a video, particles. Without a file it takes the length that the scene data
  // gives, else one second. A new play on an object replaces the old one.
  Ending Play(const std::string& name, const std::string& function = "");
  void Pose(const std::string& name, const std::string& function, int frame = 0);
  void Stop(const std::string& name);  // rewinds
  bool IsPlaying(const std::string& name) const;

  void Pause(const std::string& name);
  void Resume(const std::string& name);

  // Timers are objects. A stopped one keeps its time left.
  Ending StartTimer(const std::string& name, double seconds);
  void StopTimer(const std::string& name) { Pause(name); }
  void ResumeTimer(const std::string& name) { Resume(name); }
  double TimeLeft(const std::string& name) const;

  // A wait that hangs on an object, and dies with it. The next update is Wait(owner, 0).
  Ending Wait(const std::string& owner, double seconds);

  // The level pause: on while anybody holds it, over all that freezes with the level. Logic pauses through the
  // engine, which tells everybody.
  void FreezesWithLevel(const std::string& name);
  void PauseLevel(const std::string& owner);
  void ResumeLevel(const std::string& owner);
  bool IsLevelPaused() const { return !pause_owners_.empty(); }

  // Pointer. The window and the test player say what the hand does; logic reads and drags.
  void MovePointer(Point to);
  void PressPointer();
  void ReleasePointer();
  void LeavePointer();  // off the window; a drag waits for its return
  Point Pointer() const { return pointer_; }
  bool PointerMoved() const { return pointer_moved_; }  // since the last update: sounds on enter need it
  std::string ObjectAt(Point point) const;              // "" where a press would reach nothing
  // A point where a press would reach the object, near its middle; absent while all of it is covered.
  std::optional<Point> PressPoint(const std::string& name) const;
  std::string UnderPointer() const { return hovered_; }

  // A requested drag always starts, at the next update, and always ends in one drop, also when another drag
  // takes its place.
  void StartDrag(const std::string& name);
  void StopDrag();  // ends it without a drop
  const std::string& Dragged() const { return drag_.name; }
  // The transformed input rectangles meet, whatever the flags.
  bool Overlap(const std::string& one, const std::string& other) const;
  bool DroppedOn(const std::string& dragged, const std::string& zone, const std::string& parent = "") const;

  void Update(double seconds);
  double Now() const { return now_; }
  // A level ends in two steps: first everything that waits, for an end or in a handler, is dropped while all its
  // parts still stand, then the objects go.
  void CancelWaiting();
  void Clear();

  // Before what the player presses or drops has its say; "" when nothing lies there. Ends with the level.
  std::function<void(const std::string& object)> on_touch;

  // Objects that may come into sight soon: who draws the scene makes their pictures ready meanwhile. Ends with the
  // level.
  std::function<std::vector<std::string>()> comes_next;
  // Films whose shot is still being drawn: time stands still for them until it is there. Who draws the scene tells
  // them; without a window there are none.
  std::set<std::string> late_films;

  // For those who watch the game from outside.
  std::vector<std::string> AskedForButNeverThere() const;  // objects, and functions of clips: "anm_boat (open)"
  void AskForClip(const std::string& name, const std::string& function) const;
  std::vector<std::string> MovingNow() const;  // names of all that moves and will end by itself
  std::map<std::string, double> Awaited()
      const;  // by object, without what is idle: seconds that time has stood still for it
  const std::unordered_map<std::string, std::unique_ptr<Object>>& All() const { return objects_; }
  std::function<void(const Object& clip, double seconds)> on_clip_end;  // before whoever waits; ends with the level
  bool LevelLoading() const { return level_loading_; }
  void SetLevelLoading(bool loading) { level_loading_ = loading; }

 private:
  friend class Ending;

  struct Run {
    std::uint64_t id = 0;
    enum Type { Animation, Clip, Timer } type = Animation;
    Object* object = nullptr;  // null: over
    unsigned properties = 0;
    Track track = Track::X;
    std::vector<Key> keys;
    double time = 0, length = 0;
    bool loop = false, stopped = false;
    double still = 0;  // seconds that time has stood still for it
    bool idle = false;
    std::uint64_t born = 0;
    std::vector<Callback> then;
  };
  struct Drag {
    std::string name;
    Point grip;            // from the pointer to the object's place, on the screen
    Point followed;        // where the pointer was when the object last followed it,
    std::string in_frame;  // and its parent then
    bool started = false, released = false;
    std::uint64_t requested = 0;
  };
  // What waited for something that is over for another reason. It dies here, where no list is open.
  struct Dropped {
    std::vector<Callback> callbacks;
    std::vector<Handlers> handlers;
  };

  Object* Find(const std::string& name) const;
  Object* Wanted(const std::string& name) const;  // notes a name that never existed
  void Apply(Object& object, const Changes& changes);
  static void Unlink(Object& object);
  static void Link(Object& object, Object& parent);
  void Bury(Object& object, Dropped& dropped);
  static Matrix FrameOf(const Object* object);
  bool Stands(const Object& object) const;  // inactive, or frozen by the level pause
  bool TimeRuns(const Object& object) const;

  const Object* Topmost(const Object& object, Point point) const;
  std::string TouchedNow() const;
  void Hover();
  void FollowPointer();
  void AdvanceDrag();

  Run* FindRun(std::uint64_t id);
  const Run* RunOf(const Object& object, Run::Type type) const;
  Run* RunOf(const Object& object, Run::Type type);
  Ending Begin(Run run);
  static void Drop(Run& run, Dropped& dropped);
  Ending StartClip(Object& object, const std::string& function);
  bool Halt(Object& object, bool halted);  // false: nothing plays on it
  void Advance(Run::Type type, double seconds);
  void End(Run::Type type, std::size_t index);
  static void Show(const Run& run, const Key& now);
  void Call(const Handler& handler, const std::string& sender);

  Texts& texts_;
  Trace& trace_;
  std::unordered_map<std::string, std::unique_ptr<Object>> objects_;
  std::set<std::string> once_there_;  // deleted since
  mutable std::set<std::string> never_there_;
  std::vector<Run> runs_[3];
  std::vector<std::unique_ptr<Object>> buried_;  // until the next update: somebody may still read them
  std::set<std::string> pause_owners_;

  Point pointer_;
  bool pointer_here_ = false, pointer_moved_ = false, pointer_down_ = false;
  std::string hovered_, pressed_;
  std::vector<std::pair<std::string, Handler>> last_leaves_;  // of hovered objects that are gone
  Drag drag_;
  std::vector<Drag> replaced_drags_;

  std::uint64_t next_run_ = 1, update_ = 1;
  double now_ = 0;
  bool level_loading_ = false;
};

}  // namespace engine
