#include "game/levels/level/rm_circustrailer/wardrobe_rings.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"

namespace circustrailer {
namespace {

constexpr int RINGS = 3;
constexpr double TOLERANCE = 0.1;                                                                   // radians
constexpr double FOLLOW_TIME = 0.25, SOUND_GAP = 0.1, PAUSE = 0.1, TURN_TIME = 0.5, WAVE_TIME = 1;  // seconds
constexpr double GLOW = 0.3, GLOW_AIM = 0.5, HOVER_SPEED = 3;  // the glow takes as long as it would to its aim

string Ring(int ring) { return "obj_wardrobe_ring_" + std::to_string(ring); }
string Target(int ring) { return "spr_wardrobe_zoom_ring_" + std::to_string(ring); }
string Light(int ring) { return Target(ring) + "_light"; }
string Handle(int ring) { return "obj_wardrobe_drag_" + std::to_string(ring); }

}  // namespace

WardrobeRings::WardrobeRings(Level& l, Callback won)
    : RoomPuzzle(l, "wardrobedoor", {0, 0, 0}, {2.36, 5.51, 3.94}, std::move(won)) {}

void WardrobeRings::Build() {
  for (int ring = 1; ring <= RINGS; ++ring) {
    Set(Target(ring), {.input = true,
                       .press = [this, ring] { Grip(ring); },
                       .enter = [this, ring] { Hover(ring, true); },
                       .leave = [this, ring] { Hover(ring, false); }});
    Set(Handle(ring), {.input = true, .dragging = [this, ring] { Follow(ring); }, .drop = [this] { FinishMove(); }});
  }
}

void WardrobeRings::Hover(int ring, bool over) const {
  const double alpha = Get(Light(ring)).alpha;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  Fade(Light(ring), over ? GLOW : 0, std::abs(over ? GLOW_AIM - alpha : alpha) / HOVER_SPEED);
}

void WardrobeRings::Place() {
  for (int ring = 1; ring <= RINGS; ++ring) {
    scene.StopAnimation(Ring(ring), Track::Angle);
    Set(Ring(ring), {.angle = state[ring - 1]});
  }
}

// Dragging

void WardrobeRings::Grip(int ring) {
  if (ld.LockStateNow()) return;
  followed_ = scene.Pointer();
  grip_ = PointerAngle(ring) - state[ring - 1];
  scene.StartDrag(Handle(ring));
}

void WardrobeRings::Follow(int ring) {
  if (ld.LockStateNow() || scene.Pointer() == followed_) return;
  followed_ = scene.Pointer();
  state[ring - 1] = Math::AngNorm(PointerAngle(ring) - grip_);
  ld.SoundSfxGame("aud_mmg_wardrobedoor_move_circustrailer", SOUND_GAP);
  Swing(ring, FOLLOW_TIME, SLOWING_DOWN);
}

void WardrobeRings::LetGo() { scene.StopDrag(); }

double WardrobeRings::PointerAngle(int ring) const { return Math::AngGip(scene.OnScreen(Ring(ring)), scene.Pointer()); }

Ending WardrobeRings::Swing(int ring, double seconds, int way) const {
  const double to = state[ring - 1];
  Set(Ring(ring), {.angle = Math::AngCloser(Get(Ring(ring)).angle, to)});
  return Turn(Ring(ring), to, seconds, way);
}

// Rules

Script WardrobeRings::StepTowards(vector<double> target) {
  const auto wrong = std::ranges::mismatch(state, target).in1 - state.begin();
  state[wrong] = target[wrong];
  co_await Wait(PAUSE);
  co_await Swing(static_cast<int>(wrong) + 1, TURN_TIME, SOFT);
}

bool WardrobeRings::IsPossible(const vector<double>& saved) const {
  return saved.size() == RINGS &&
         std::ranges::all_of(saved, [](double angle) { return angle >= 0 && angle <= 2 * std::numbers::pi; });
}

bool WardrobeRings::IsSolved() const {
  return std::ranges::equal(state, solution,
                            [](double angle, double aim) { return std::abs(angle - aim) < TOLERANCE; });
}

Script WardrobeRings::Celebrate() {
  ld.SoundSfx("aud_mmg_wardrobedoor_win_circustrailer");
  Wave({Light(1), Light(2), Light(3)}, WAVE_TIME);
  co_await Wait(WAVE_TIME);  // not for the wave: the pointer may take a glow over
}

}  // namespace circustrailer
