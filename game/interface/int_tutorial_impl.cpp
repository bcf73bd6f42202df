#include "game/interface/int_tutorial_impl.h"

#include <cmath>

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_tutorial.h"

namespace {

constexpr double WINDOW_FADE = 0.2, ARROW_FADE = 0.3;  // seconds
constexpr double SWAY = 20, SWAY_TIME = 0.7;           // of an arrow, one way
constexpr double REACH = 20;                           // it stands this much ahead, clear of the window's buttons
constexpr double FONT = 24, SKIP_FONT = 22;

constexpr Frame WINDOW{.width = {.corner = 102, .least = 500, .greatest = 500}, .height = {.corner = 88, .border = 80}};

constexpr const char* TEXT = "txt_int_tutorial";
constexpr const char* BLOCKER = "obj_int_tutorial_input";
constexpr const char* CATCHER = "obj_int_tutorial_transpanent";
constexpr const char* ARROW = "spr_int_tutorial_arrow";
constexpr const char* LEFT_TEXT = "txt_int_tutorial_buttons_left";
constexpr const char* SKIP = "obj_int_tutorial_buttons_center";
constexpr const char* QUESTION = "str_tutorial_question";

string Arrow(std::size_t number) { return ARROW + ("_" + std::to_string(number)); }

}  // namespace

int_tutorial_impl::int_tutorial_impl(int_tutorial& tutorial) : WidgetLook(tutorial, NONE, WINDOW_FADE) {
  const auto button = [&](const string& which, double font, const string& answer) {
    const string zone = "obj_int_tutorial_buttons_" + which, text = "txt_int_tutorial_buttons_" + which;
    Set(zone, {.press = [&tutorial, answer] { tutorial.MouseDown(answer); }});
    interface.LightOnHover(zone, {.label = text, .sound = "aud_guidance"});
    ld.SetButtonTextColor({text}, {.size = font});
  };
  button("left", FONT, "yes");
  button("right", FONT, "no");
  button("center", SKIP_FONT, "skip");
  Set(CATCHER, {.press = [&tutorial] { tutorial.WindowMouseDown(); }});
}

void int_tutorial_impl::Lay(const string& text_id, Point at, const vector<TutorialArrow>& arrows) {
  Set(TEXT, {.text = text_id});
  Set(LEFT_TEXT, {.text = text_id == QUESTION ? "str_int_tutorial_yes" : "str_int_tutorial_ok"});
  const engine::TextSize size = interface.FrameGridSet("int_tutorial", WINDOW, 0, Get(TEXT).height);
  Set(CATCHER, {.input_rect = engine::Centred(size.width, size.height)});
  Set(root, {.x = at.x, .y = at.y});
  for (; arrows_ > 0; --arrows_) Delete(Arrow(arrows_));
  for (const TutorialArrow& arrow : arrows) ArrowShow(Arrow(++arrows_), arrow);
}

void int_tutorial_impl::ArrowShow(const string& arrow, const TutorialArrow& where) {
  scene.Copy(ARROW, arrow);
  Set(arrow, {.x = where.x, .y = where.y, .angle = where.angle, .alpha = 0, .text_offset_y = -REACH});
  Attach(arrow, where.target.empty() ? root : where.target);
  Fade(arrow, 1, ARROW_FADE, SOFT);
  ArrowAnim(arrow);
}

void int_tutorial_impl::ArrowAnim(const string& arrow) {
  const Object& o = Get(arrow);
  const double there_x = o.x + SWAY * std::sin(o.angle), there_y = o.y + SWAY * std::cos(o.angle);
  Animate(arrow, Track::Position,
          {{0, SOFT, o.x, o.y}, {SWAY_TIME, SOFT, there_x, there_y}, {2 * SWAY_TIME, SOFT, o.x, o.y}}, true);
}

void int_tutorial_impl::HideArrows() {
  for (std::size_t number = 1; number <= arrows_; ++number) Fade(Arrow(number), 0, WINDOW_FADE, SOFT);
}

void int_tutorial_impl::OfferSkip(bool offered) { Set(SKIP, {.visible = offered, .input = offered}); }

void int_tutorial_impl::Hold() {
  Set(root, {.input = false});
  Set(BLOCKER, {.input = true});
}

void int_tutorial_impl::Listen(bool block_input) {
  Set(root, {.input = true});
  Set(BLOCKER, {.input = block_input});
  Set(CATCHER, {.input = !block_input});
}
