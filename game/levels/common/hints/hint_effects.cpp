#include "game/levels/common/hints/hint_effects.h"

#include <numbers>

#include "game/interface/dormant/int_cube.h"
#include "game/levels/common/dormant/companion.h"
#include "game/levels/common/puzzles/maths.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr struct {
  const char* res = "assets/interface/resources/fx/hint/fx_hint01";  // a spark
  const char* res_center = "assets/interface/resources/fx/hint/fx_hint_ring";
  const char* res_inv = "assets/interface/resources/fx/p_hint_selection";
  int partsys_count = 8;
  double big_R = 200, big_R_zz = 120, small_R = 30;  // the sparks fly inwards
  double time_fly = 1;                               // seconds
  int circle_cnt = 2;
  double time_circle = 1, tme_show = 0.3, tme_hide = 0.3;  // seconds
} for_hint;

constexpr double SPARK_LINGERS = 1.5, SPARKLE_LIT = 2.5;  // seconds
constexpr double GLOW_SCALE = 1.6;
constexpr double IN_FRONT = 1000;

constexpr const char* ANCHOR = "obj_hint_";  // carries all of a target's effect; deleting it ends the effect
constexpr const char* CLOSE_UP_BUTTON = "obj_int_frame_subroom_button";

}  // namespace

void HintEffects::HintShowAnm(const string& target, bool in_item_view) {
  if (target == int_cube::BUTTON) return HintShowAnm(int_cube::ITEM);
  if (!Exists(target) || Exists(ANCHOR + target)) return;
  std::erase(targets_, target);  // of an effect that has ended
  targets_.push_back(target);
  if (target.starts_with("inv_") || target == companion::DRAGGED) return CreateInvHintPartSys(target);

  if (in_item_view) return CreateHintObj(target, "int_complex_inv_impl");
  const bool in_close_up = cmn.IsInSubRoom() && Get(cmn.GetCurrentSubRoom()).input;
  CreateHintObj(target, in_close_up ? cmn.GetCurrentSubRoom() : level.room.GetCurrent());
}

void HintEffects::CreateHintObj(const string& target, const string& place) {
  Trace("target_name = " + target + "   room = " + place);
  const string anchor = ANCHOR + target;
  const bool on_button = target == CLOSE_UP_BUTTON;
  const bool in_close_up = place.starts_with("zz_") && !on_button;
  const Point at = on_button ? Point{} : scene.InFrameOf(target, place);
  Create(anchor, Kind::Group, {.x = at.x, .y = at.y, .z = IN_FRONT, .alpha = 0, .input = false});
  Attach(anchor, on_button ? target : place);

  CreateRing(target, anchor, in_close_up);
  const double lit_until = for_hint.time_fly + for_hint.time_circle * for_hint.circle_cnt;
  Animate(anchor, Track::Alpha,
          {{0}, {for_hint.tme_show, STRAIGHT, 1}, {lit_until, STRAIGHT, 1}, {lit_until + for_hint.tme_hide}})
      .Then([this, anchor] { Delete(anchor); });
}

void HintEffects::CreateRing(const string& target, const string& anchor, bool in_close_up) {
  const double radius = in_close_up ? for_hint.big_R_zz : for_hint.big_R;
  for (int i = 0; i < for_hint.partsys_count; ++i) {
    const auto on_circle = [](int place_on_it, double r) {
      return Math::Polar({}, place_on_it * 2 * std::numbers::pi / for_hint.partsys_count, r);
    };
    const string spark = "pfx_hint_" + target + "_" + std::to_string(i + 1);
    CreateSinglePartySys(spark, anchor, on_circle(i, radius), on_circle(i + 1, for_hint.small_R));
  }
  scene.Wait(anchor, for_hint.time_fly).Then([this, target, anchor] { CreateCenterPartSys(target, anchor); });
  Animate(anchor, Track::Angle, {{0}, {for_hint.time_fly, STRAIGHT, -for_hint.circle_cnt * 2 * std::numbers::pi}});
}

void HintEffects::CreateCenterPartSys(const string& target, const string& anchor) {
  const string ring = "pfx_hint_" + target + "_center";
  Create(ring, Kind::Particles, {.scale = GLOW_SCALE, .picture = for_hint.res_center, .playing = true, .loop = true});
  Attach(ring, anchor);
}

void HintEffects::CreateSinglePartySys(const string& spark, const string& anchor, Point from, Point to) {
  Create(spark, Kind::Particles, {.x = from.x, .y = from.y, .picture = for_hint.res, .playing = true, .loop = true});
  Attach(spark, anchor);
  Move(spark, to, for_hint.time_fly, SLOWING_DOWN).Then([this, spark] {
    scene.Pause(spark);
    scene.Wait(spark, SPARK_LINGERS).Then([this, spark] { Delete(spark); });
  });
}

void HintEffects::CreateInvHintPartSys(const string& item) {
  // On an open bar the same call would ask it to close.
  if (auto* bar = interface.Added<int_inventory>(); bar && !bar->IsOpen() && item != companion::DRAGGED)
    bar->Show(true);
  interface.InventoryShowObject(item);
  const string anchor = ANCHOR + item, sparkle = "pfx_hint_" + item;
  Create(anchor, Kind::Group, {.z = IN_FRONT, .input = false});
  Attach(anchor, item);
  Create(sparkle, Kind::Particles, {.scale = GLOW_SCALE, .picture = for_hint.res_inv, .playing = true, .loop = true});
  Attach(sparkle, anchor);
  Animate(anchor, Track::Alpha, {{0, STRAIGHT, 1}, {SPARKLE_LIT, STRAIGHT, 1}, {SPARKLE_LIT + for_hint.tme_hide}})
      .Then([this, anchor] { Delete(anchor); });
}

void HintEffects::DeleteHintFx() {
  for (const string& target : targets_) Delete(ANCHOR + target);
  targets_.clear();
  ld.jump_offered.clear();
  interface.DialogHintHide();
}

void HintEffects::DeleteZzHintFx(const string& close_up) {
  for (const string& child : scene.Children(close_up))
    if (child.starts_with(ANCHOR)) Delete(child);
}

vector<string> HintEffects::HintedNow() const {
  vector<string> shown;
  for (const string& target : targets_)
    if (Exists(ANCHOR + target)) shown.push_back(target);
  return shown;
}
