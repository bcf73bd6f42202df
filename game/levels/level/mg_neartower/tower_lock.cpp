/*
 * Plays the lock on one state: the disc's angle and a flag for each controller. Dragging the disc
 * rewrites and saves the angle; a click on a controller compares two markers, runs the figure down
 * its track, sets its flag and flies it home. HomeOf and FlyHome read the flags to choose their
 * target, so the state has to change before they are called. Send and SendAll hold the lock while
 * they wait, and a call that comes second returns without effect.
 */
#include "game/levels/level/mg_neartower/tower_lock.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/levels/common/puzzles/together.h"

namespace neartower {
namespace {

constexpr const char *ROOT = "obj_neartower_mg_root", *HANDLE = "obj_neartower_drag";
constexpr const char *DISC = "spr_neartower_round", *DISC_LIGHT = "spr_neartower_light_round";

// One STEP is a seventh of a turn, about 51.4 degrees, the distance between neighbouring places.
constexpr double HALF_TURN = std::numbers::pi, TURN = 2 * HALF_TURN, STEP = TURN / FIGURES;
// Rim positions count counter-clockwise; at the disc's angle 0, each figure's place stands at that of its number.
constexpr int TRACK_ENDS_AT[FIGURES] = {5, 4, 6, 1, 3, 7, 2};
// Of each figure's picture against its carrier while it is off its place, in half turns
constexpr double PICTURE_TURNS[FIGURES] = {-0.15, -0.50, -0.98, -1.31, -1.35, -1.45, -1.90};

constexpr double RUN_SPEED = 280, FLIGHT_SPEED = 350;  // points a second
constexpr double HEADING_LAG = 2;                      // a figure turns into a bend so much slower than it runs
constexpr double DISC_LAG = 0.25, DISC_SOUND_EVERY = 0.1, SETTLES_FROM = 0.35, SETTLED_AT = 2.25;
constexpr Anim::Turning DISC_RETURN{.speed = 1, .speed_pow = 0.3};
constexpr double FIGURE_HOVER = 0.5, MOVING = 1;  // alpha, layer
constexpr double WIN_TURN_TIME = 12, WIN_WAVE_TIME = 2.5;

// Controllers and figures count in opposite directions: controller 1 has figure 7, controller 4
// has figure 4. Flags, tracks and places_ go by controller, but the names of carriers and pictures
// go by figure.
int FigureOf(int controller) { return FIGURES + 1 - controller; }
string Named(const string& prefix, int number) { return prefix + std::to_string(number); }
string Controller(int controller) { return Named("obj_neartower_controller_", controller); }
string Carrier(int controller) { return Named("obj_neartower_figure_", FigureOf(controller)); }
string Picture(int controller) { return Named("spr_neartower_figure_", FigureOf(controller)); }
string PlaceMarker(int figure) { return Named("obj_neartower_apply_place_", figure); }
string RimMarker(int position) { return Named("obj_neartower_apply_path_", position); }

// Figure 1, which belongs to controller 7, stands at -0.15 half turns, or -27 degrees, until it is
// on its place.
double PictureAngle(int controller, bool on_place) {
  return on_place ? 0 : PICTURE_TURNS[FigureOf(controller) - 1] * HALF_TURN;
}

}  // namespace

SavedState LayoutText(const Layout& layout) {
  return nlohmann::json{{"round_ang", layout.disc_angle}, {"on_place", layout.on_place}}.dump();
}

// Broken text gives a discarded value instead of an exception, and fails the object test. A
// missing key reads as null and fails the type tests; this needs json to stay non-const, since
// operator[] then adds the key. By the last test layout is already overwritten, so only the result
// tells whether to use it.
bool ReadLayout(const SavedState& text, Layout& layout) {
  auto json = nlohmann::json::parse(text, nullptr, false);
  if (!json.is_object()) return false;
  const auto angle = json["round_ang"], flags = json["on_place"];
  if (!angle.is_number() || angle < 0 || angle > TURN || !flags.is_array() || flags.size() != FIGURES) return false;
  if (!std::ranges::all_of(flags, &nlohmann::json::is_boolean)) return false;
  layout = {angle, flags};
  return std::ranges::count(layout.on_place, false) > 0;  // with all on their places, nothing is left to win with
}

// The solution's angle of 0 plays no part, as IsSolved compares the flags alone and Skip keeps the
// angle of the moment.
TowerLock::TowerLock(Level& l, Callback won)
    : RoomPuzzle(l, "neartower", {}, {.on_place = {true, true, true, true, true, true, true}}, std::move(won)) {}

// The scene data has the disc at angle 0, and every figure on its place.
void TowerLock::Build() {
  for (int i = 1; i <= FIGURES; ++i) {
    // Read before the saved angle is set on the disc below: these places are only right while the
    // disc stands as in the scene data.
    places_[i - 1] = {scene.InFrameOf(Carrier(i), DISC), scene.AngleInFrameOf(Carrier(i), DISC)};
    Set(Controller(i), {.press = [this, i] { Send(i); },
                        .enter = [this, i] { Hover(i, true); },
                        .leave = [this, i] { Hover(i, false); }});
    // Plate 2 stands at angle 0, plate 1 one step before it and plate 7 five steps after.
    Set(Named("obj_neartower_plate_", i), {.angle = (i - 2) * STEP});
  }
  BindDisc();
  Set(DISC, {.angle = state.disc_angle});
}

void TowerLock::Place() {
  for (int i = 1; i <= FIGURES; ++i) {
    const bool on_place = state.on_place[i - 1];
    const auto [at, angle] = HomeOf(i);
    scene.StopAnimations(Carrier(i));
    // A landed figure goes by way of the root too, because HomeOf answers in the root's frame;
    // Hang then converts that to the disc's.
    Attach(Carrier(i), ROOT);
    Set(Carrier(i), {.x = at.x, .y = at.y, .z = 0, .angle = angle});
    if (on_place) Hang(Carrier(i), DISC);
    Set(Picture(i), {.angle = PictureAngle(i, on_place)});
    Set(Controller(i), {.input = !on_place});
  }
}

TowerLock::Stance TowerLock::HomeOf(int controller) const {
  const auto& track = TrackOf(controller);
  // The figure faces along the first leg of its track, so a track needs at least two points.
  if (!state.on_place[controller - 1]) return {track[0], Math::AngGip(track[0], track[1])};
  const auto [at, angle] = places_[controller - 1];
  // The place is stored in the disc's frame, so it goes through the screen to the root, and the
  // disc's present angle is added to its own.
  return {scene.FromScreen(scene.ToScreen(DISC) * at, ROOT), angle + Get(DISC).angle};
}

// It stays where it is seen.
void TowerLock::Hang(const string& carrier, const string& parent) const {
  // Both are taken before Attach, because afterwards x, y and angle count from the new parent.
  const Point at = scene.InFrameOf(carrier, parent);
  const double angle = scene.AngleInFrameOf(carrier, parent);
  Attach(carrier, parent);
  Set(carrier, {.x = at.x, .y = at.y, .angle = angle});
}

// The disc

void TowerLock::BindDisc() {
  const auto hover = [this](bool over) {
    return Handler([this, over] {
      ld.Light(DISC_LIGHT, over);
      ld.ShCur(over ? CURSOR_GET : CURSOR_DEFAULT);
    });
  };
  const auto grab = [this] {
    // No drag begins while a figure is on its way, so the disc stays out of the player's hand
    // until the move is over.
    if (ld.LockStateNow()) return;
    grab_ = PointerAngle() - Get(DISC).angle;  // at the press: a quick hand may be far away by its first move
    scene.StartDrag(HANDLE);
  };
  Set(DISC, {.input = true, .press = grab, .enter = hover(true), .leave = hover(false)});
  Set(HANDLE, {.dragging = [this] { TurnDisc(); }});
}

double TowerLock::PointerAngle() const {
  // Both points have to be in one frame, so the pointer is brought from the screen to the root,
  // where the disc's x and y count.
  return Math::AngGip({Get(DISC).x, Get(DISC).y}, scene.FromScreen(scene.Pointer(), ROOT));
}

void TowerLock::TurnDisc() {
  LightDisc();
  // The offset from the press stays the same for the whole drag. Gripped at 1.0 with the disc at
  // 0.4, it is 0.6, so a pointer at 1.5 asks for 0.9.
  state.disc_angle = Math::AngNorm(PointerAngle() - grab_);
  Save(LayoutText(state));
  ld.SoundSfxGame("aud_mg_neartower_ring_move", DISC_SOUND_EVERY);
  // The state has the new angle at once while the picture follows within DISC_LAG, so the light is
  // tested again on arrival.
  ld.AngNorm(DISC, state.disc_angle, {.interpolation = SLOWING_DOWN, .t = DISC_LAG}).Then([this] { LightDisc(); });
}

// Lit wherever places meet track ends, whichever figures they belong to.
void TowerLock::LightDisc() const {
  bool meet = false;
  for (int position = 1; position <= FIGURES; ++position)
    for (int figure = 1; figure <= FIGURES; ++figure) meet |= scene.Overlap(RimMarker(position), PlaceMarker(figure));
  ld.Light(DISC_LIGHT, meet);
}

// While the figure runs, its place comes exactly to the track's end.
void TowerLock::Settle(int controller) const {
  // Controller 1 sends figure 7 to rim position 5, so the disc has to stand at -2 steps, about
  // -103 degrees before AngNorm.
  const double to = Math::AngNorm((TRACK_ENDS_AT[controller - 1] - FigureOf(controller)) * STEP);
  const double from = Math::AngCloser(Math::AngNorm(Get(DISC).angle), to);
  // The disc holds still for the first 0.35 seconds and arrives at 2.25. The angle in the state
  // stays as the player left it.
  Animate(DISC, Track::Angle, {{0, STRAIGHT, from}, {SETTLES_FROM, STRAIGHT, from}, {SETTLED_AT, SOFT, to}});
}

void TowerLock::LetGo() {
  if (scene.Dragged() == HANDLE) scene.StopDrag();
}

// The figures

void TowerLock::Hover(int controller, bool over) const {
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  ld.Light(Named("spr_neartower_light_", controller), over);
  ld.Light(Picture(controller) + "_light", over, FIGURE_HOVER);
}

Script TowerLock::Send(int controller) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  // Decided before the run and before Settle moves the disc, so it is the player's own aim that
  // counts.
  const bool lands = scene.Overlap(RimMarker(TRACK_ENDS_AT[controller - 1]), PlaceMarker(FigureOf(controller)));
  if (lands) Settle(controller);
  co_await RunTrack(controller);
  // Set after the run but before the flight: FlyHome reads it for the target, the sound and the
  // picture's angle.
  state.on_place[controller - 1] = lands;
  co_await FlyHome(controller);
  FinishMove();
}

Script TowerLock::RunTrack(int controller) {
  const string carrier = Carrier(controller);
  const auto& track = TrackOf(controller);
  Set(carrier, {.z = MOVING});
  ld.SoundSfx("aud_mg_neartower_element_move");

  // One movement for the whole way, so that no time is lost at the corners
  const Ending arrival = ld.ObjPath(carrier, track, RUN_SPEED);
  double time = 0;
  for (std::size_t i = 1; i < track.size(); ++i) {
    const double heading = Math::AngGip(track[i - 1], track[i]), leg = Distance(track[i - 1], track[i]) / RUN_SPEED;
    // The values are captured by copy, as the loop has long moved on when the timer fires. A leg
    // of 280 points takes 1 second and its turn 2, so the figure is still turning when the next
    // leg gives it a new heading.
    Wait(time).Then([this, carrier, heading, leg] {
      ld.AngNorm(carrier, heading, {.interpolation = STRAIGHT, .t = HEADING_LAG * leg});
    });
    time += leg;
  }
  co_await arrival;
}

// The time depends on how far its home lies from the disc's centre, not on the way.
Ending TowerLock::FlyHome(int controller) {
  const string carrier = Carrier(controller);
  const bool on_place = state.on_place[controller - 1];
  const auto [at, angle] = HomeOf(controller);
  // A home 175 points from the centre takes half a second.
  const double time = Distance({Get(DISC).x, Get(DISC).y}, at) / FLIGHT_SPEED;
  // The target is in the root's frame, so a figure hanging on the disc has to leave it before it
  // moves.
  Hang(carrier, ROOT);
  Set(carrier, {.z = MOVING});
  ld.SoundSfx(on_place ? "aud_mg_neartower_true" : "aud_mg_neartower_wrong");
  Move(carrier, at, time, SLOWING_DOWN);
  ld.AngNorm(carrier, angle, {.t = time});
  // All three movements get the same time, so the ending of this one can stand for the others.
  return ld.AngNorm(Picture(controller), PictureAngle(controller, on_place), {.t = time});
}

Script TowerLock::SendAll(Layout target) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  // A drag that went on would write the pointer's angle over the target's.
  LetGo();
  co_await StepTowards(target);
  FinishMove();
}

Script TowerLock::StepTowards(Layout target) {
  // Comes first, because FlyHome looks up each figure's flag here.
  state = target;
  vector<Ending> flights;
  for (int i = 1; i <= FIGURES; ++i) flights.push_back(FlyHome(i));
  flights.push_back(ld.AngNorm(DISC, state.disc_angle, DISC_RETURN));
  co_await Together(flights);
}

Script TowerLock::Celebrate() {
  // Nobody waits for this turn: it takes 12 seconds, while the script ends with the wave of
  // lights.
  Turn(DISC, Get(DISC).angle + TURN, WIN_TURN_TIME, SPEEDING_UP);
  ld.SoundSfx("aud_mg_neartower_win");
  vector<string> lights;
  for (int figure = 1; figure <= FIGURES; ++figure) lights.push_back(Named("spr_neartower_figure_", figure) + "_light");
  co_await Wave(lights, WIN_WAVE_TIME);
}

}  // namespace neartower
