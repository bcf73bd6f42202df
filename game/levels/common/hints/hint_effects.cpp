/*
 * Draws the marks of a hint and takes them away again. HintShowAnm sorts the targets: inventory
 * items get a sparkle, other things a ring laid in the frame of the view, close-up or room they
 * lie in. Each effect hangs on one anchor named after its target, and whether that anchor exists
 * tells whether the effect still runs. The list of targets can hold names whose effect has ended,
 * so its readers go by the anchor.
 */
#include "game/levels/common/hints/hint_effects.h"

#include <numbers>

#include "game/interface/dormant/int_cube.h"
#include "game/levels/common/dormant/companion.h"
#include "game/levels/common/puzzles/maths.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

// The ring: sparks fly inwards to it, it turns, and goes.
constexpr int SPARKS = 8, TURNS = 2;
constexpr double START_RADIUS = 200, START_RADIUS_IN_CLOSE_UP = 120, END_RADIUS = 30;
// A whole ring takes 1 + 2 + 0.3 = 3.3 seconds.
constexpr double FLIGHT = 1, LIT = 2, FADE = 0.3;  // seconds

// A spark is gone after 1 + 1.5 = 2.5 seconds, before the anchor begins to fade at 3.
constexpr double SPARK_LINGERS = 1.5, SPARKLE_LIT = 2.5;  // seconds
constexpr double GLOW_SCALE = 1.6;
constexpr double IN_FRONT = 1000;

constexpr const char* SPARK = "assets/interface/resources/fx/hint/fx_hint01";
constexpr const char* RING = "assets/interface/resources/fx/hint/fx_hint_ring";
constexpr const char* SPARKLE = "assets/interface/resources/fx/p_hint_selection";

constexpr const char* ANCHOR = "obj_hint_";  // carries all of a target's effect; deleting it ends the effect
constexpr const char* CLOSE_UP_BUTTON = "obj_int_frame_subroom_button";

}  // namespace

void HintEffects::HintShowAnm(const string& target, bool in_item_view) {
  if (target == int_cube::BUTTON) return HintShowAnm(int_cube::ITEM);
  if (!Exists(target) || Exists(ANCHOR + target)) return;
  // Erasing before adding keeps a name in the list once and moves it to the end.
  std::erase(targets_, target);  // of an effect that has ended
  targets_.push_back(target);
  if (target.starts_with("inv_") || target == companion::DRAGGED) return SparkleOn(target);

  if (in_item_view) return CircleOn(target, "int_complex_inv_impl");
  // A close-up that takes no input is passed over, and the ring goes into the room.
  const bool in_close_up = cmn.IsInSubRoom() && Get(cmn.GetCurrentSubRoom()).input;
  CircleOn(target, in_close_up ? cmn.GetCurrentSubRoom() : level.room.GetCurrent());
}

void HintEffects::CircleOn(const string& target, const string& place) {
  Trace("target_name = " + target + "   room = " + place);
  const string anchor = ANCHOR + target;
  // For the closing button the anchor hangs on the button itself, so it needs no position of its
  // own. It also gets the wide ring, although the place may be a close-up.
  const bool on_button = target == CLOSE_UP_BUTTON;
  const bool in_close_up = place.starts_with("zz_") && !on_button;
  // The anchor becomes a child of the place, so the target's position is needed in that frame.
  const Point at = on_button ? Point{} : scene.InFrameOf(target, place);
  Create(anchor, Kind::Group, {.x = at.x, .y = at.y, .z = IN_FRONT, .alpha = 0, .input = false});
  Attach(anchor, on_button ? target : place);

  CreateRing(target, anchor, in_close_up);
  const double lit_until = FLIGHT + LIT;
  // The alpha rises during the first 0.3 seconds, holds until 3 and is down again at 3.3; then the
  // anchor goes, with what hangs on it.
  Animate(anchor, Track::Alpha, {{0}, {FADE, STRAIGHT, 1}, {lit_until, STRAIGHT, 1}, {lit_until + FADE}})
      .Then([this, anchor] { Delete(anchor); });
}

void HintEffects::CreateRing(const string& target, const string& anchor, bool in_close_up) {
  const double radius = in_close_up ? START_RADIUS_IN_CLOSE_UP : START_RADIUS;
  for (int i = 0; i < SPARKS; ++i) {
    // Eight sparks stand 45 degrees apart, and each lands one place further on. Spark 0 starts at
    // 0 degrees on the radius of 200 and ends at 45 degrees on that of 30; the last one ends where
    // the circle began.
    const auto on_circle = [](int place_on_it, double r) {
      return Math::Polar({}, place_on_it * 2 * std::numbers::pi / SPARKS, r);
    };
    const string spark = "pfx_hint_" + target + "_" + std::to_string(i + 1);
    SparkFliesIn(spark, anchor, on_circle(i, radius), on_circle(i + 1, END_RADIUS));
  }
  scene.Wait(anchor, FLIGHT).Then([this, target, anchor] { LightMiddle(target, anchor); });
  // The anchor makes two full turns while the sparks fly, so their straight paths look like
  // spirals.
  Animate(anchor, Track::Angle, {{0}, {FLIGHT, STRAIGHT, -TURNS * 2 * std::numbers::pi}});
}

void HintEffects::LightMiddle(const string& target, const string& anchor) {
  const string ring = "pfx_hint_" + target + "_center";
  Create(ring, Kind::Particles, {.scale = GLOW_SCALE, .picture = RING, .playing = true, .loop = true});
  Attach(ring, anchor);
}

void HintEffects::SparkFliesIn(const string& spark, const string& anchor, Point from, Point to) {
  Create(spark, Kind::Particles, {.x = from.x, .y = from.y, .picture = SPARK, .playing = true, .loop = true});
  Attach(spark, anchor);
  // The spark was created to loop, so it has to be paused and deleted here.
  Move(spark, to, FLIGHT, SLOWING_DOWN).Then([this, spark] {
    scene.Pause(spark);
    scene.Wait(spark, SPARK_LINGERS).Then([this, spark] { Delete(spark); });
  });
}

void HintEffects::SparkleOn(const string& item) {
  // On an open bar the same call would ask it to close.
  if (auto* bar = interface.Added<int_inventory>(); bar && !bar->IsOpen() && item != companion::DRAGGED)
    bar->Show(true);
  interface.InventoryShowObject(item);
  const string anchor = ANCHOR + item, sparkle = "pfx_hint_" + item;
  // Hung on the item and not on the scene, so the sparkle stays with the item. Unlike the ring it
  // has no fade at the start.
  Create(anchor, Kind::Group, {.z = IN_FRONT, .input = false});
  Attach(anchor, item);
  Create(sparkle, Kind::Particles, {.scale = GLOW_SCALE, .picture = SPARKLE, .playing = true, .loop = true});
  Attach(sparkle, anchor);
  Animate(anchor, Track::Alpha, {{0, STRAIGHT, 1}, {SPARKLE_LIT, STRAIGHT, 1}, {SPARKLE_LIT + FADE}})
      .Then([this, anchor] { Delete(anchor); });
}

void HintEffects::DeleteHintFx() {
  for (const string& target : targets_) Delete(ANCHOR + target);
  targets_.clear();
  // HintButton makes no new offer while jump_offered is filled, so it has to be emptied together
  // with the dialog.
  ld.jump_offered.clear();
  interface.DialogHintHide();
}

void HintEffects::DeleteZzHintFx(const string& close_up) {
  // The names stay in targets_; HintedNow leaves them out because their anchors are gone.
  for (const string& child : scene.Children(close_up))
    if (child.starts_with(ANCHOR)) Delete(child);
}

vector<string> HintEffects::HintedNow() const {
  vector<string> shown;
  for (const string& target : targets_)
    if (Exists(ANCHOR + target)) shown.push_back(target);
  return shown;
}
