#include "game/levels/common/scene_effects.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr double FIND_STAYS = 0.3, FIND_GONE = 0.6, SPARKLE_GONE = 5;  // seconds
constexpr double SPARKLE_LAYER = 14;  // over the bars and buttons; under the map, the tips, films and windows

constexpr double GATE_AFTER_GATE = 1, GATE_FADE = 0.5;  // seconds

constexpr const char* GATE_SPARKLE = "assets/levels/common/fx/p_ho_gate";
constexpr double MASK_SIZE = 64, MASK_SHARE = 0.8;  // of the gate
constexpr double GATE_TOP = 100;                    // points at the top of a gate that its sparkle keeps clear of

}  // namespace

Script SceneEffects::FxAnmObj(string object, string particles) {
  // Lifts off
  const Point place = scene.InFrameOf(object, InterfaceWidget_Top_Name);
  Set(object, {.x = place.x, .y = place.y, .z = 1, .input = false});
  Attach(object, InterfaceWidget_Top_Name);

  // Sparkles
  const string sparkle = "fx_item_name_collect_" + object;
  const Object& find = Get(object);
  Create(sparkle, Kind::Particles,
         {.x = place.x + find.draw_x,
          .y = place.y + find.draw_y,
          .z = SPARKLE_LAYER,
          .input = false,
          .picture = particles,
          .blend = Blend::Add,
          .mask = object,
          .playing = true});
  Attach(sparkle, engine::INTERFACE_ROOT);
  scene.Wait(sparkle, SPARKLE_GONE).Then([this, sparkle] { Delete(sparkle); });

  // Is gone
  co_await Animate(object, Track::Alpha, {{0, STRAIGHT, 1}, {FIND_STAYS, STRAIGHT, 1}, {FIND_GONE, STRAIGHT, 0}});
  Set(object, {.visible = false, .input = false, .active = false});
}

void SceneEffects::AnimRoomGmfx(const string& room) {
  if (!visited_.insert(room).second) return;
  double start = 0;
  for (const string& child : scene.Children(room)) {
    const string kind = GetObjectPrefix(child);
    if (kind != "gzz" && kind != "gmg" && kind != "gfx") continue;
    if (!Get(child).visible) continue;                              // its turn would be a second in which nothing comes
    if (kind == "gfx" && !scene.Children(child).empty()) continue;  // a curtain that hangs there from the first look
    start += GATE_AFTER_GATE;
    Animate(child, Track::Alpha, {{0, STRAIGHT, 0}, {start, STRAIGHT, 0}, {start + GATE_FADE, STRAIGHT, 1}});
  }
}

void SceneEffects::SetGHOMask() {
  for (const string& scene_name : game.room_names) {
    const auto record = ld.hint.find("win_" + GetObjectName(scene_name));
    if (!scene_name.starts_with("ho_") || record == ld.hint.end()) continue;
    const string gate = record->second.zz_gate;
    const string mask = "spr_" + GetObjectName(gate) + "_ghomask";
    if (!Exists(gate) || Exists(mask)) continue;
    const Rect rect = Get(gate).InputRect();
    const double top = std::min(GATE_TOP, rect.h / 2);
    scene.Copy("spr_common_ghomask", mask);
    Set(mask, {.x = rect.x + rect.w / 2,
               .y = rect.y + (rect.h + top) / 2,
               .scale_x = MASK_SHARE * rect.w / MASK_SIZE,
               .scale_y = MASK_SHARE * (rect.h - top) / MASK_SIZE});
    Attach(mask, gate);
    const string sparkle = "fx_" + gate;
    Create(sparkle, Kind::Particles,
           {.x = rect.x + rect.w / 2,
            .y = rect.y + rect.h / 2,
            .picture = GATE_SPARKLE,
            .mask = mask,
            .playing = true,
            .loop = true});
    Attach(sparkle, gate);
    sparkling_gates_.insert(sparkle);
  }
  SparkleAtHoGates(sparkle_at_ho_gates_);
}

void SceneEffects::SparkleAtHoGates(bool on) {
  sparkle_at_ho_gates_ = on;
  for (const string& sparkle : sparkling_gates_) Set(sparkle, {.visible = on});
}

string SceneEffects::GetMinibackPostfixForRoom(const string& room, const string& progress_type) const {
  const auto rooms = profile.minibackpostfix.find(progress_type);
  if (rooms == profile.minibackpostfix.end()) return "";
  const auto postfix = rooms->second.find(room);
  return postfix == rooms->second.end() ? "" : postfix->second;
}

void SceneEffects::SetMinibackPostfixForRoom(const string& room, const string& postfix, const string& progress_type) {
  profile.minibackpostfix[progress_type][room] = postfix;
}
