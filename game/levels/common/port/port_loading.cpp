/*
 * Fades a spinner in over the phone layer and out again, taking input while it is wanted. Init
 * hangs it under the root of port_common, which must exist by then.
 */
#include "game/levels/common/port/port_loading.h"

#include <numbers>

#include "game/levels/common/port/port_common.h"
#include "game/shared/level.h"

namespace {

constexpr double LAYER = 99;
constexpr double FADE = 0.3, ONE_TURN = 2;  // seconds

}  // namespace

void port_loading::Init() {
  if (!Exists(port_common::NAME)) Trace("port_loading Init not obj port_common");
  Set(name, {.z = LAYER});
  Attach(name, port_common::NAME);
  if (auto* root = level.Find<port_common>()) root->CoverScreen("spr_port_loading_back");
}

void port_loading::Show() {
  Set(name, {.visible = true, .input = true, .active = true});
  Animate(name, Track::Alpha, {{0, STRAIGHT, 0}, {FADE, SLOWING_DOWN, 1}});
  // The keys span exactly one turn, so the last angle looks like the first and a repeat shows no
  // jump.
  Animate("spr_port_loading", Track::Angle, {{0, STRAIGHT, 0}, {ONE_TURN, STRAIGHT, -2 * std::numbers::pi}}, true);
}

void port_loading::Hide() {
  Set(name, {.input = false});
  Animate(name, Track::Alpha, {{0, STRAIGHT, 1}, {FADE, SLOWING_DOWN, 0}});
}
