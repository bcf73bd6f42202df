#include "game/levels/menu/rm_sequel/rm_sequel.h"

#include "game/shared/level.h"
#include "game/shared/web_pages.h"

namespace {

constexpr int SCREENSHOTS = 3;
constexpr struct {
  Point at;
  double z, marker_x;
} RESTING[SCREENSHOTS] = {{{230, 640}, 3, -48}, {{230, 400}, 2, 0}, {{230, 160}, 1, 47}};
constexpr Point MIDDLE{512, 384};
constexpr double SMALL = 0.3, COMES_FROM = 0.4, IN_FRONT = 11, LEAVES_BY = 1100, VEIL_ALPHA = 0.6;
constexpr double ZOOM_TIME = 0.3, VEIL_TIME = 0.2, ZOOM_TAPS = 0.7, LEAVE_TIME = 1, TURN_TIME = 1.3;  // seconds
constexpr double LAYER_TIME = 0.1, STAYS_IN_FRONT = 0.8;

constexpr const char* VEIL = "spr_sequel_screen_black";
constexpr const char* ARROWS = "obj_sequel_btn_screen_hub";
constexpr const char *DOTS = "spr_sequel_circles", *MARKER = "spr_sequel_circle";

string Screenshot(int number) { return "spr_sequel_screen_" + std::to_string(number); }

}  // namespace

rm_sequel::rm_sequel(Level& l) : MenuScreen(l, "rm_sequel", "rm_menu") {
  Set("txt_sequel_text", {.raw_text = Text("str_sequel_text_1") + Text("window_title_ce") + "?"});
  Set("txt_sequel_sneakpeak", {.alpha = 0});
  for (int number = 1; number <= SCREENSHOTS; ++number) {
    const auto& rest = RESTING[number - 1];
    Set(Screenshot(number),
        {.x = rest.at.x, .y = rest.at.y, .z = rest.z, .scale = SMALL, .input = true, .press = [this, number] {
           ClickScreenshot(number);
         }});
  }
  Set(VEIL, {.press = [this] { ClickScreenshot(zoomed_); }});
  BindButton("arrow_left", [this] { Leaf(-1); });
  BindButton("arrow_right", [this] { Leaf(1); });
  BindButton("button_rate", [this] { OpenPage("rating"); });
  BindButton("button_feedback", [this] { OpenPage("feedback"); });
  ShowWebButtons(level, {{"spr_sequel_button_rate", "rating"}, {"spr_sequel_button_feedback", "feedback"}});
  BindButton("button_back", [this] { Exit(); });
}

void rm_sequel::OpenPage(const string& page) {
  Exit();
  OpenWebPage(level, page);
}

void rm_sequel::ClickScreenshot(int number) {
  if (std::exchange(screenshot_moves_, true)) return;
  Click();
  port.TapDown(ZOOM_TAPS);
  zoomed_ = number;
  (Get(Screenshot(number)).scale_x == 1 ? ZoomOut() : ZoomIn()).Then([this] { screenshot_moves_ = false; });
}

Script rm_sequel::ZoomIn() {
  const string shot = Screenshot(zoomed_);
  Set(VEIL, {.input = true});
  Fade(VEIL, VEIL_ALPHA, VEIL_TIME);
  Set(ARROWS, {.visible = true, .input = true, .active = true});
  Animate(ARROWS, Track::Alpha, {{0, STRAIGHT, 0}, {0.1, STRAIGHT, 0}, {0.4, STRAIGHT, 1}});
  Set(MARKER, {.x = RESTING[zoomed_ - 1].marker_x});
  Animate(shot, Track::Z, {{0, STRAIGHT, Get(shot).z}, {LAYER_TIME, STRAIGHT, IN_FRONT}});
  Move(shot, MIDDLE, ZOOM_TIME, SOFT);
  Grow(shot, 1, ZOOM_TIME, SOFT);
  co_await Fade(DOTS, 1, ZOOM_TIME);
}

Script rm_sequel::ZoomOut() {
  const string shot = Screenshot(zoomed_);
  Set(VEIL, {.input = false});
  Fade(VEIL, 0, VEIL_TIME);
  Set(ARROWS, {.visible = false, .input = false, .active = false});
  Animate(shot, Track::Z, {{0, STRAIGHT, IN_FRONT}, {LAYER_TIME, STRAIGHT, RESTING[zoomed_ - 1].z}});
  Move(shot, RESTING[zoomed_ - 1].at, ZOOM_TIME, SOFT);
  Grow(shot, SMALL, ZOOM_TIME, SOFT);
  co_await Fade(DOTS, 0, ZOOM_TIME);
}

Script rm_sequel::Leaf(int way) {
  if (std::exchange(screenshot_moves_, true)) co_return;
  Click();
  port.TapDown(TURN_TIME);

  // Leaving
  const string old_shot = Screenshot(zoomed_);
  const auto old_rest = RESTING[zoomed_ - 1];
  Animate(old_shot, Track::Z,
          {{STAYS_IN_FRONT, STRAIGHT, IN_FRONT}, {STAYS_IN_FRONT + LAYER_TIME, STRAIGHT, old_rest.z}});
  Grow(old_shot, SMALL, LEAVE_TIME, SOFT);
  Move(old_shot, {MIDDLE.x + LEAVES_BY * way, MIDDLE.y}, LEAVE_TIME, SOFT).Then([this, old_shot, old_rest] {
    Set(old_shot, {.x = old_rest.at.x, .y = old_rest.at.y});
  });

  // Coming
  zoomed_ = (zoomed_ - 1 + way + SCREENSHOTS) % SCREENSHOTS + 1;
  const string shot = Screenshot(zoomed_);
  Fade(MARKER, 0, ZOOM_TIME, SOFT).Then([this] {
    Set(MARKER, {.x = RESTING[zoomed_ - 1].marker_x});
    Fade(MARKER, 1, LEAVE_TIME - ZOOM_TIME, SOFT);
  });
  Animate(ARROWS, Track::Alpha,
          {{0, STRAIGHT, 1}, {ZOOM_TIME, STRAIGHT, 0}, {LEAVE_TIME, STRAIGHT, 0}, {TURN_TIME, STRAIGHT, 1}});
  Set(shot, {.z = IN_FRONT, .scale = COMES_FROM});
  Move(shot, MIDDLE, ZOOM_TIME, SOFT);
  co_await Grow(shot, 1, TURN_TIME, SOFT);
  screenshot_moves_ = false;
}
