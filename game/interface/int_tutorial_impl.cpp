#include "game/interface/int_tutorial_impl.h"

#include <cmath>

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_tutorial.h"

namespace {

constexpr double SHOW_ANIM_TIME = 0.2, ARROW_FADE = 0.3;  // seconds
constexpr double SWAY = 20, SWAY_TIME = 0.7;              // of an arrow, one way
constexpr double FONT = 16;

constexpr Frame WINDOW{.width = {.corner = 20, .least = 716}, .height = {.corner = 20, .border = 10, .least = 46}};
constexpr Point ABOVE_THE_SCENE{658, 44};  // the middle of its upper edge: below the remark, beside the notice

constexpr const char* TEXT = "txt_int_tutorial";
constexpr const char* BLOCKER = "obj_int_tutorial_input";
constexpr const char* CATCHER = "obj_int_tutorial_transpanent";
constexpr const char* ARROW = "spr_int_tutorial_arrow";
constexpr const char* LEFT_TEXT = "txt_int_tutorial_buttons_left";
constexpr const char* SKIP = "obj_int_tutorial_buttons_center";
constexpr const char* QUESTION = "str_tutorial_question";

string Arrow(std::size_t number) { return ARROW + ("_" + std::to_string(number)); }

}  // namespace

int_tutorial_impl::int_tutorial_impl(int_tutorial& tutorial) : WidgetLook(tutorial, NONE, SHOW_ANIM_TIME) {
  const auto button = [&](const string& which, const string& answer) {
    const string zone = "obj_int_tutorial_buttons_" + which, text = "txt_int_tutorial_buttons_" + which;
    Set(zone, {.press = [&tutorial, answer] { tutorial.MouseDown(answer); },
               .enter = [this](const string& sender) { Light(sender, true); },
               .leave = [this](const string& sender) { Light(sender, false); }});
    ld.SetButtonTextColor({text}, {.size = FONT});
  };
  button("left", "yes");
  button("right", "no");
  button("center", "skip");
  Set(CATCHER, {.press = [&tutorial] { tutorial.WindowMouseDown(); }});
}

// The caption begins in the colour of the glow, and turns the faster, the brighter that is.
void int_tutorial_impl::Light(const string& button, bool lit) {
  const HoverLook hover{.sound = "aud_guidance", .linear = true};
  const string caption = "txt_" + GetObjectName(button);
  const Object& glow = Get("spr_" + GetObjectName(button) + "_focus");
  Set(caption, {.colour = glow.colour});
  Recolour(caption, lit ? ld.ButtonTextColorEnter() : ld.ButtonTextColorLeave(), (1 - glow.alpha) * hover.seconds);
  lit ? interface.ButtonMouseEnterAnim(button, hover) : interface.ButtonMouseLeaveAnim(button, hover);
}

void int_tutorial_impl::Lay(const string& text_id, Point at, const vector<TutorialArrow>& arrows) {
  Set(TEXT, {.text = text_id});
  Set(LEFT_TEXT, {.text = text_id == QUESTION ? "str_int_tutorial_yes" : "str_int_tutorial_ok"});
  const engine::TextSize size = interface.FrameGridSet("int_tutorial", WINDOW, 0, Get(TEXT).height);
  Set(CATCHER, {.input_rect = engine::Centred(size.width, size.height)});
  const Point place = text_id == QUESTION ? at : ABOVE_THE_SCENE + Point{0, size.height / 2};
  Set(root, {.x = place.x, .y = place.y});
  for (; arrows_ > 0; --arrows_) Delete(Arrow(arrows_));
  for (TutorialArrow arrow : arrows) {
    if (arrow.target.empty()) {
      arrow.x += at.x - place.x + static_cast<int>(arrow.edge) * engine.device.WideMargin();
      arrow.y += at.y - place.y;
    }
    ArrowShow(Arrow(++arrows_), arrow);
  }
}

void int_tutorial_impl::ArrowShow(const string& arrow, const TutorialArrow& where) {
  scene.Copy(ARROW, arrow);
  Set(arrow, {.x = where.x, .y = where.y, .angle = where.angle, .alpha = 0});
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
  for (std::size_t number = 1; number <= arrows_; ++number) Fade(Arrow(number), 0, SHOW_ANIM_TIME, SOFT);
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
