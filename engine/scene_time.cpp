// Time: animations, clips, videos, particles and timers, and the level pause.
#include <algorithm>
#include <cmath>

#include "engine/scene.h"
#include "engine/trace.h"

namespace engine {

namespace {

// Moves things in time through runs, kept in separate lists for animations, clips and timers; a
// run points at its object and holds the callbacks waiting for its end. Begin adds a run and takes
// away what it replaces, Update steps the lists, and End calls what waited. A run begun during an
// update waits for the next one, and stands still while its object or a parent stands. Dropped
// runs lose their object at once but leave the list later, so handlers may drop runs while a list
// is walked.
constexpr double LENGTH_WITHOUT_FILE = 1;
// Steps add up inexactly: ten of 0.1 give a little less than 1, and without this the end would
// come an update late.
constexpr double ROUNDING = 1e-9;

// Bits, so that one run can hold a pair of properties and lose one of them to another run.
enum Property : unsigned {
  X = 1,
  Y = 2,
  SCALE_X = 4,
  SCALE_Y = 8,
  ANGLE = 16,
  ALPHA = 32,
  COLOUR = 64,
  Z = 128,
  OWN_TIMER = 256  // the one that a new start replaces; waits on the object run beside it
};

unsigned PropertiesOf(Track track) {
  switch (track) {
    case Track::X: return X;
    case Track::Y: return Y;
    case Track::Position: return X | Y;
    case Track::ScaleX: return SCALE_X;
    case Track::ScaleY: return SCALE_Y;
    case Track::Scale: return SCALE_X | SCALE_Y;
    case Track::Angle: return ANGLE;
    case Track::Alpha: return ALPHA;
    case Track::Colour: return COLOUR;
    case Track::Z: return Z;
  }
  return 0;
}

// At share 0.25 the cases give 0.0625, 0.4375, 0.15625 and 0.25 in the order below; 0 and 1 stay
// as they are.
double Shape(int way, double share) {
  switch (way) {
    case SPEEDING_UP: return share * share;
    case SLOWING_DOWN: return share * (2 - share);
    case SOFT: return share * share * (3 - 2 * share);
    default: return share;
  }
}

Key Between(const std::vector<Key>& keys, double time) {
  if (time <= keys.front().time) return keys.front();
  for (std::size_t i = 1; i < keys.size(); ++i) {
    const Key &from = keys[i - 1], &to = keys[i];
    // Of keys with equal time the later one counts, which makes a jump, and the division below
    // cannot be by zero.
    if (time >= to.time) continue;
    const double share = Shape(to.way, (time - from.time) / (to.time - from.time));
    const auto mix = [share](double a, double b) { return a + (b - a) * share; };
    return {time, to.way, mix(from.value, to.value), mix(from.value2, to.value2), mix(from.value3, to.value3)};
  }
  return keys.back();
}

}  // namespace

// Takes the callback even when the run has already ended: it then hangs on a wait of no length on
// SCREEN.
void Ending::Then(Callback next) const {
  auto* run = scene_->FindRun(run_);
  if (!run) {
    if (run_ == 0) scene_->trace_("Nothing to wait for: the object is missing");
    run = scene_->FindRun(scene_->Wait(SCREEN, 0).run_);  // the next update
  }
  if (run) run->then.push_back(std::move(next));
}

Ending Ending::Idly() const {
  if (auto* run = scene_->FindRun(run_)) run->idle = true;
  return *this;
}

Ending Scene::Animate(const std::string& name, Track track, std::vector<Key> keys, bool loop) {
  Object* object = Wanted(name);
  if (!object || keys.empty()) return {*this, 0};
  Run run{.type = Run::Animation, .object = object, .properties = PropertiesOf(track), .track = track};
  // Between needs times that do not fall, so a key is lifted to the one before it: 0, 2, 1 becomes
  // 0, 2, 2.
  for (std::size_t i = 1; i < keys.size(); ++i) keys[i].time = std::max(keys[i].time, keys[i - 1].time);
  run.length = std::max(0.0, keys.back().time);
  run.keys = std::move(keys);
  // A loop of no length would take a remainder by zero in Advance.
  run.loop = loop && run.length > 0;
  // The first key shows at once, because Advance skips the run in the update it was begun in.
  Show(run, run.keys.front());
  return Begin(std::move(run));
}

void Scene::Show(const Run& run, const Key& now) {
  Object& o = *run.object;
  const bool pair = run.track == Track::Position;
  if (run.properties & X) o.x = now.value;
  if (run.properties & Y) o.y = pair ? now.value2 : now.value;
  if (run.properties & SCALE_X) o.scale_x = now.value;
  if (run.properties & SCALE_Y) o.scale_y = now.value;
  if (run.properties & ANGLE) o.angle = now.value;
  if (run.properties & ALPHA) o.alpha = now.value;
  if (run.properties & COLOUR) o.colour = {now.value, now.value2, now.value3};
  if ((run.properties & Z) && o.z != now.value) {
    o.z = now.value;
    if (o.parent) Link(o, *o.parent);
  }
}

void Scene::StopAnimation(const std::string& name, Track track) {
  // Outlives the loop: what the callbacks hold may start runs when it goes, which must not happen
  // while the list is walked. The callbacks are not called.
  Dropped dropped;
  const Object* object = Wanted(name);
  for (Run& run : runs_[Run::Animation]) {
    if (!object || run.object != object) continue;
    // Stopping X of a Position run leaves Y moving, with its callbacks.
    run.properties &= ~PropertiesOf(track);
    if (!run.properties) Drop(run, dropped);
  }
}

void Scene::StopAnimations(const std::string& name) {
  Dropped dropped;
  const Object* object = Wanted(name);
  for (Run& run : runs_[Run::Animation])
    if (object && run.object == object) Drop(run, dropped);
}

bool Scene::IsAnimated(const std::string& name, Track track) const {
  const Object* object = Find(name);
  return object && std::any_of(runs_[Run::Animation].begin(), runs_[Run::Animation].end(), [&](const Run& run) {
           return run.object == object && (run.properties & PropertiesOf(track));
         });
}

bool Scene::MovesIdly(const Object& object) const {
  if (object.player.playing && object.player.loop) return true;
  return std::ranges::any_of(runs_[Run::Animation], [&](const Run& run) { return run.object == &object && run.idle; });
}

Ending Scene::Play(const std::string& name, const std::string& function) {
  Object* object = Wanted(name);
  return object ? StartClip(*object, function) : Ending{*this, 0};
}

Ending Scene::StartClip(Object& object, const std::string& function) {
  AskForClip(object.name, function);
  const auto length = object.facts.lengths.find(function);
  Run run{.type = Run::Clip, .object = &object};
  run.length = length == object.facts.lengths.end() ? LENGTH_WITHOUT_FILE : length->second;
  run.loop = object.player.loop && run.length > 0;
  // Built whole before it is assigned, so function may refer to the old player's own, as it does
  // when Apply calls. Frame and share fall back to their defaults.
  object.player = {.function = function, .playing = true, .loop = object.player.loop};
  return Begin(std::move(run));
}

void Scene::Pose(const std::string& name, const std::string& function, int frame) {
  // Stop sets the frame to 0, so it must come before Set.
  Stop(name);
  Set(name, {.function = function, .frame = frame});
}

void Scene::Stop(const std::string& name) {
  Dropped dropped;
  Object* object = Wanted(name);
  if (!object) return;
  object->player.playing = false;
  object->player.frame = 0;
  object->player.share = 0;
  if (Run* run = RunOf(*object, Run::Clip)) Drop(*run, dropped);
}

bool Scene::IsPlaying(const std::string& name) const {
  const Object* object = Find(name);
  return object && object->player.playing;
}

Ending Scene::StartTimer(const std::string& name, double seconds) {
  Object* object = Wanted(name);
  if (!object) return {*this, 0};
  object->player.playing = true;
  // OWN_TIMER makes Begin replace the object's earlier timer, whose callbacks are dropped
  // uncalled.
  Run run{.type = Run::Timer, .object = object, .properties = OWN_TIMER};
  run.length = std::max(0.0, seconds);
  return Begin(std::move(run));
}

// Tells whether there was a clip or own timer to halt or resume; Apply may start a clip when there
// was none.
bool Scene::Halt(Object& object, bool halted) {
  bool plays = false;
  for (auto type : {Run::Clip, Run::Timer}) {
    Run* run = RunOf(object, type);
    if (!run) continue;
    run->stopped = halted;
    object.player.playing = !halted;
    plays = true;
  }
  return plays;
}

void Scene::Pause(const std::string& name) {
  if (Object* object = Wanted(name)) Halt(*object, true);
}

void Scene::Resume(const std::string& name) {
  if (Object* object = Wanted(name)) Halt(*object, false);
}

double Scene::TimeLeft(const std::string& name) const {
  const Object* object = Find(name);
  const Run* run = object ? RunOf(*object, Run::Timer) : nullptr;
  return run ? std::max(0.0, run->length - run->time) : 0;
}

Ending Scene::Wait(const std::string& owner, double seconds) {
  Object* object = Wanted(owner);
  if (!object) return {*this, 0};
  // Without properties it overlaps nothing in Begin, so several waits can run on one owner. They
  // go with the owner, and their callbacks are then not called.
  Run run{.type = Run::Timer, .object = object};
  run.length = std::max(0.0, seconds);
  return Begin(std::move(run));
}

void Scene::FreezesWithLevel(const std::string& name) {
  if (Object* object = Wanted(name)) object->freezes_with_level = true;
}

void Scene::PauseLevel(const std::string& owner) { pause_owners_.insert(owner); }
// One call takes the owner out however often it paused; other owners stay in.
void Scene::ResumeLevel(const std::string& owner) { pause_owners_.erase(owner); }

// Asks the object alone; TimeRuns climbs the parents, and Topmost comes down through them.
bool Scene::Stands(const Object& object) const {
  return !object.active || (object.freezes_with_level && IsLevelPaused()) || late_films.contains(object.name);
}

bool Scene::TimeRuns(const Object& object) const {
  for (const Object* above = &object; above; above = above->parent)
    if (Stands(*above)) return false;
  return true;
}

Scene::Run* Scene::FindRun(std::uint64_t id) {
  for (auto& runs : runs_)
    for (auto run = runs.rbegin(); run != runs.rend(); ++run)
      if (run->id == id && run->object) return &*run;
  return nullptr;
}

const Scene::Run* Scene::RunOf(const Object& object, Run::Type type) const {
  // Waits are passed over: a timer counts as the object's own only with OWN_TIMER.
  for (const Run& run : runs_[type])
    if (run.object == &object && (type != Run::Timer || run.properties)) return &run;
  return nullptr;
}

Scene::Run* Scene::RunOf(const Object& object, Run::Type type) {
  return const_cast<Run*>(std::as_const(*this).RunOf(object, type));
}

Ending Scene::Begin(Run run) {
  Dropped dropped;
  auto& runs = runs_[run.type];
  for (Run& old : runs) {
    if (old.object != run.object) continue;
    // A clip replaces the object's clip whole. Otherwise properties decide: a Position run holds
    // 3, a new X run takes 1, and the old one goes on with 2.
    if (run.type != Run::Clip) {
      if (!(old.properties & run.properties)) continue;
      old.properties &= ~run.properties;
      if (old.properties) continue;  // of a pair, the other half goes on
    }
    Drop(old, dropped);
  }
  run.id = next_run_++;
  run.born = update_;
  runs.push_back(std::move(run));
  // The id is read before dropped goes, since what it lets go may add runs.
  return {*this, runs.back().id};
}

void Scene::Drop(Run& run, Dropped& dropped) {
  run.object = nullptr;
  std::move(run.then.begin(), run.then.end(), std::back_inserter(dropped.callbacks));
  run.then.clear();
}

void Scene::Advance(Run::Type type, double seconds) {
  auto& runs = runs_[type];
  // By index: an end may start new ones, which wait for the next update, or drop them all.
  for (std::size_t i = 0, count = runs.size(); i < std::min(count, runs.size()); ++i) {
    Run& run = runs[i];
    if (!run.object || run.born == update_) continue;
    if (run.stopped || !TimeRuns(*run.object)) {
      run.still += seconds;
      continue;
    }
    run.still = 0;
    run.time += seconds;
    const bool due = run.time >= run.length - ROUNDING;
    // A loop of 2 seconds at 2.3 goes on from 0.3, so the overshoot is not lost.
    if (due && run.loop) run.time = std::fmod(run.time, run.length);
    const bool over = due && !run.loop;
    if (type == Run::Animation) Show(run, over ? run.keys.back() : Between(run.keys, run.time));
    if (type == Run::Clip) run.object->player.share = over ? 1 : run.time / run.length;
    // Comes last: End calls handlers that may add runs and move the list, after which run is no
    // longer valid.
    if (over) End(type, i);
  }
  std::erase_if(runs, [](const Run& run) { return !run.object; });
}

void Scene::End(Run::Type type, std::size_t index) {
  Run& run = runs_[type][index];
  Object& object = *run.object;
  // The callbacks are taken out and the run given up before a handler is called, so a handler may
  // start the same clip or timer again.
  const auto then = std::move(run.then);
  const bool own = type == Run::Clip || (type == Run::Timer && run.properties);
  run.object = nullptr;
  if (own) object.player.playing = false;
  if (type == Run::Clip) object.player.frame = LAST_FRAME;
  if (type == Run::Clip && object.kind == Kind::Clip && on_clip_end) on_clip_end(object, run.length);
  const std::string name = object.name;
  if (type == Run::Timer && own) Call(object.end, name);
  for (const Callback& next : then)
    if (next) trace_.Guard(next);
}

void Scene::Update(double seconds) {
  ++update_;
  now_ += seconds;
  // Holds what was deleted since the last update began until this one returns.
  const auto gone = std::exchange(buried_, {});

  AdvanceDrag();
  Hover();
  pointer_moved_ = false;

  Advance(Run::Animation, seconds);
  Advance(Run::Clip, seconds);
  Advance(Run::Timer, seconds);
}

void Scene::CancelWaiting() {
  on_clip_end = nullptr;
  on_touch = nullptr;
  comes_next = nullptr;
  {
    Dropped dropped;
    dropped.handlers.reserve(objects_.size());
    // Gathered first and let go at the end of the block, as their going may change the objects
    // being walked.
    for (auto& [name, object] : objects_) dropped.handlers.push_back(std::exchange<Handlers>(*object, {}));
    last_leaves_.clear();
  }
  // What a dropped script held may start something again when it goes: until nothing is left.
  for (int round = 0; round < 100; ++round) {
    Dropped dropped;
    for (auto& runs : runs_) {
      for (Run& run : runs) Drop(run, dropped);
      runs.clear();
    }
    // A round that finds no callbacks is the last; a chain that keeps starting new ones is given
    // up after a hundred.
    if (dropped.callbacks.empty()) break;
  }
}

std::vector<std::string> Scene::MovingNow() const {
  std::vector<std::string> names;
  for (const auto& runs : runs_)
    for (const Run& run : runs)
      if (run.object && !run.loop && !run.stopped && TimeRuns(*run.object)) names.push_back(run.object->name);
  return names;
}

// For an object with several awaited runs the longest standstill counts: 2 and 5 seconds give 5.
// Those not held up are listed with 0.
std::map<std::string, double> Scene::Awaited() const {
  std::map<std::string, double> awaited;
  for (const auto& runs : runs_)
    for (const Run& run : runs)
      if (run.object && !run.idle && !run.then.empty())
        awaited[run.object->name] = std::max(awaited[run.object->name], run.still);
  return awaited;
}

void Scene::Call(const Handler& handler, const std::string& sender) {
  trace_.Guard([&] { handler(sender); });
}

}  // namespace engine
