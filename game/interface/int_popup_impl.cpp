#include "game/interface/int_popup_impl.h"

#include <array>

#include "game/shared/interface/int_popup.h"

namespace {

constexpr Frame FRAME{.width = {.corner = 25, .border = 70}, .height = {.corner = 22, .border = 30}};
constexpr double GAP_X = 20, GAP_Y = 20;  // between pointer and frame
constexpr double POINTER = 32;            // its width
constexpr double GROW_TIME = 0.2;

constexpr const char* TEXT = "txt_int_popup";

}  // namespace

int_popup_impl::int_popup_impl(int_popup& popup) : WidgetLook(popup) {}

void int_popup_impl::Write(const string& text_id, const vector<string>& parameters) {
  std::array<string, 5> p;
  std::copy_n(parameters.begin(), std::min(parameters.size(), p.size()), p.begin());
  Set(TEXT, {.text = text_id, .param0 = p[0], .param1 = p[1], .param2 = p[2], .param3 = p[3], .param4 = p[4]});
  const auto text = engine.texts.Measure(Get(TEXT).text);
  size_ = interface.FrameGridSet("int_popup", FRAME, text.width, text.height);
}

void int_popup_impl::GrowFrom(Point start) {
  start_ = start;
  end_ = TooltipPlace(start, size_, engine.device.WideMargin());
}

Script int_popup_impl::ShowAnim() {
  Animate(root, Track::Position, {{0, STRAIGHT, start_.x, start_.y}, {GROW_TIME, SPEEDING_UP, end_.x, end_.y}});
  Animate(root, Track::Scale, {{0, STRAIGHT, 0}, {GROW_TIME, SPEEDING_UP, 1}});
  co_await Animate(root, Track::Alpha, {{0, STRAIGHT, 0}, {GROW_TIME, SPEEDING_UP, 1}});
}

Script int_popup_impl::HideAnim() {
  Grow(root, 0, GROW_TIME, SLOWING_DOWN);
  co_await Fade(root, 0, GROW_TIME, SLOWING_DOWN);
}

Point TooltipPlace(Point pointer, engine::TextSize size, double margin) {
  const double half = size.width / 2, left = -margin, right = 1024 + margin;
  if (pointer.y < size.height) {
    const bool to_the_right = pointer.x < left + size.width;
    return {to_the_right ? pointer.x + half + GAP_X + POINTER : pointer.x - half - GAP_X,
            pointer.y + size.height / 2 + GAP_Y};
  }
  Point place{pointer.x, pointer.y - size.height / 2 - GAP_Y};
  if (pointer.x < left + half) place.x = left + half + GAP_X;
  if (pointer.x > right - half) place.x = right - half - GAP_X;
  return place;
}
