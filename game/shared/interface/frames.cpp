// Frames that fit their content, and the light on a button under the pointer.
#include <algorithm>
#include <cmath>

#include "game/levels/common/common_impl.h"
#include "game/levels/common/even_glow.h"
#include "game/shared/interface/interface.h"

namespace {

struct Anchor {
  const char* name;
  double across, down;  // in outer sizes from the middle
};
constexpr Anchor ANCHORS[]{
    {"mid", 0, 0},           {"top", 0, -0.5},       {"bot", 0, 0.5},        {"lft", -0.5, 0},      {"rgt", 0.5, 0},
    {"lft_top", -0.5, -0.5}, {"rgt_top", 0.5, -0.5}, {"lft_bot", -0.5, 0.5}, {"rgt_bot", 0.5, 0.5},
};

// The four grid lines of one axis, on whole points.
std::array<double, 4> Lines(double size, double corner) {
  const double half = std::floor(size / 2);
  return {-half, corner - half, half - corner, half};
}

vector<string> GlowsOf(const engine::Scene& scene, const string& zone, const HoverLook& look) {
  const string own = "spr_" + GetObjectName(zone) + "_focus";
  return look.glows.empty() && scene.Exists(own) ? vector{own} : look.glows;
}

}  // namespace

double FrameSide::Around(double content) const {
  double size = std::max(content + border, least);
  if (greatest > 0) size = std::min(size, greatest);
  return std::max(size, 2 * corner);
}

engine::TextSize GetParamsForGrid(const Frame& frame, double content_width, double content_height) {
  return {frame.width.Around(content_width), frame.height.Around(content_height)};
}

engine::TextSize interface::FrameGridSet(const string& name, const Frame& frame, double content_width,
                                         double content_height) {
  const auto [width, height] = GetParamsForGrid(frame, content_width, content_height);
  vector<Point> grid;
  for (const double y : Lines(height, frame.height.corner))
    for (const double x : Lines(width, frame.width.corner)) grid.push_back({x, y});
  Set("grd_" + name, {.input_rect = engine::Centred(width, height), .grid = grid});

  for (const Anchor& anchor : ANCHORS) {
    const string point = "pnt_" + name + "_" + anchor.name;
    if (Exists(point)) Set(point, {.x = anchor.across * width, .y = anchor.down * height});
  }
  return {width, height};
}

void interface::ButtonMouseEnterAnim(const string& zone, const HoverLook& look) {
  ld.SetCursor(look.cursor.value_or(CURSOR_HAND));
  LightButton(zone, look, true);
  if (!look.sound.empty()) ld.SoundSfx(look.sound);
}

void interface::ButtonMouseLeaveAnim(const string& zone, const HoverLook& look) {
  ld.SetCursor(CURSOR_DEFAULT);
  LightButton(zone, look, false);
}

void interface::LightButton(const string& zone, const HoverLook& look, bool lit) {
  const vector<string> glows = GlowsOf(scene, zone, look);
  for (const string& glow : glows) {
    if (look.linear)
      GlowEvenly(scene, glow, lit, look.seconds);
    else
      Glow(glow, lit, look.seconds);
  }

  if (look.label.empty()) return;
  const Colour colour = lit ? ld.ButtonTextColorEnter() : ld.ButtonTextColorLeave();
  const double seconds = look.label_fades && !glows.empty() ? Get(glows.front()).alpha * look.seconds : 0;
  scene.StopAnimation(look.label, Track::Colour);
  if (seconds > 0)
    Recolour(look.label, colour, seconds);
  else
    Set(look.label, {.colour = colour});
}

void interface::LightOnHover(const string& zone, const HoverLook& look) {
  Set(zone, {.enter = [this, zone, look] { ButtonMouseEnterAnim(zone, look); },
             .leave = [this, zone, look] { ButtonMouseLeaveAnim(zone, look); }});
}
