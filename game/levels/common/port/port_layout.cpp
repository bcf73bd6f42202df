// How the phone's buttons and overlays fit their labels and the screen.
#include <algorithm>

#include "game/levels/common/port/port_common.h"
#include "game/shared/level.h"

namespace {

// Fits buttons, rows of objects and overlays to their contents and to the screen. Buttons of both
// kinds go through FitButton, which measures what hangs under the grid and sizes the frame and the
// hit area from it. GetAppSize gives the landscape size on which both GetRescaleParam and
// CoverScreen rest.
constexpr double BUTTON_HEIGHT = 70, BUTTON_RIM = 24;  // the rim does not stretch
constexpr double GAP = 10, BORDER = 60;                // after each thing on a button, and around them all
constexpr Point SHADOW_OFFSET{1.75, 2.5};
constexpr double OUTLINE = 1;
constexpr double BACK_SIZE = 32;  // of the picture behind an overlay
constexpr double DESIGN_WIDTH = 1024, NOTCHED_DESIGN_WIDTH = 1140, DESIGN_HEIGHT = 768;

struct Style {
  const char* picture;
  Colour shadow, outline;
};
const std::map<port_common::ButtonColor, Style> STYLES{
    {port_common::RED, {"grd_button_red", {0.41568, 0.12156, 0.12156}, {0.6, 0.05882, 0.05882}}},
    {port_common::GREEN, {"grd_button_green", {0.0745, 0.2941, 0.0706}, {0.0706, 0.4039, 0.0392}}},
    {port_common::GRAY, {"grd_button_gray", {0.12549, 0.18039, 0.3294}, {0.2392, 0.25098, 0.5492}}},
    {port_common::BLUE, {"grd_button_blue", {0.1176, 0.2, 0.4156}, {0.047, 0.25882, 0.45882}}},
};

string ShadowOf(const string& button) { return "txt_" + button + "_behind"; }

}  // namespace

void port_common::SetButtonColor(const string& button_name, ButtonColor color) {
  // `at` throws for a colour that has no row, so a new ButtonColor needs its entry in STYLES.
  const Style& style = STYLES.at(color);
  const string grid = "grd_" + button_name, label = "txt_" + button_name, shadow = ShadowOf(button_name);
  Set(grid, {.picture = string("assets/levels/common/port/common/") + style.picture});
  Set(label, {.outline = OUTLINE, .outline_colour = style.outline});
  // The shadow is a copy of the label as it is now, text included, so a text set later does not
  // reach it.
  scene.Copy(label, shadow);
  Set(shadow, {.z = -1, .colour = style.shadow, .draw_x = SHADOW_OFFSET.x, .draw_y = SHADOW_OFFSET.y, .outline = 0});
  Attach(shadow, grid);
}

void port_common::SetButtonWidth(const string& button_name, double width) {
  FitButton(button_name, {.corner = 64, .least = 240, .hit_inset = 35}, width);
}

void port_common::SetButtonWhiteWidth(const string& button_name, double width) {
  FitButton(button_name, {.corner = 32, .least = 100, .hit_inset = 0}, width);
}

void port_common::FitButton(const string& button_name, const ButtonShape& shape, double width) {
  double content = 0;
  // The shadow lies behind the label and takes no room of its own; counted, it would double the
  // label's width. A label of 120 and an icon of 40 give 120 + 10 + 40 + 10 = 180.
  for (const string& child : scene.Children("grd_" + button_name))
    if (child != ShadowOf(button_name)) content += WidthOf(child) + GAP;
  const Frame frame{.width = {.corner = shape.corner, .border = BORDER, .least = std::max(shape.least, width)},
                    .height = {.corner = BUTTON_RIM}};
  const engine::TextSize size = interface.FrameGridSet(button_name, frame, content, BUTTON_HEIGHT);
  // The inset is taken off on both sides: a coloured button 240 wide takes taps on 240 - 2 * 35 =
  // 170.
  if (const string hit = "but_" + button_name; Exists(hit))
    Set(hit, {.input_rect = engine::Centred(size.width - 2 * shape.hit_inset, size.height)});
}

void port_common::SetObjectsCentered(const vector<string>& objects, double diff) {
  // Starting at -diff leaves gaps between the objects only. Widths 100 and 50 with a gap of 15
  // make 165, so `left` starts at -82.5 and the centres fall at -32.5 and 57.5.
  double total = -diff;
  for (const string& object : objects) total += WidthOf(object) + diff;
  double left = -total / 2;
  for (const string& object : objects) {
    Set(object, {.x = left + WidthOf(object) / 2});
    left += WidthOf(object) + diff;
  }
}

// On a phone the application has the whole screen.
engine::TextSize port_common::GetAppSize() const {
  const engine::Device& device = engine.device;
  const double one = device.IsPhone() ? device.screen_width : device.application_width;
  const double other = device.IsPhone() ? device.screen_height : device.application_height;
  return {std::max(one, other), std::min(one, other)};
}

Point port_common::GetRescaleParam() const {
  const engine::TextSize size = GetAppSize();
  const double x = (port.IsNotched() ? NOTCHED_DESIGN_WIDTH : DESIGN_WIDTH) / size.width;
  const double y = DESIGN_HEIGHT / size.height;
  // Dividing by the larger scale leaves that one at 1 and only shrinks the other. A screen of 2048
  // x 1024 gives 0.5 and 0.75, hence 0.667 and 1: the field's stretch of 2 across becomes 1.333,
  // the same as down.
  return {x / std::max(x, y), y / std::max(x, y)};
}

void port_common::CoverScreen(const string& back) {
  // The width is the longer side, so one scale for both directions covers the height too. A width
  // of 1024 gives 1024 / 32 = 32.
  Set(back, {.scale = std::max(GetAppSize().width, engine.device.application_width) / BACK_SIZE});
}
