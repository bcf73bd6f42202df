#include "game/interface/int_frame_subroom_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_frame_subroom.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr Frame FRAME{.width = {.corner = 114, .border = 10}, .height = {.corner = 114, .border = 10}};

constexpr const char* BUTTON = "obj_int_frame_subroom_button";
// Beside the close-up
constexpr const char* TOP = "obj_int_frame_subroom_top";
constexpr const char* BOTTOM = "obj_int_frame_subroom_bot";
constexpr const char* LEFT_SIDE = "obj_int_frame_subroom_left";
constexpr const char* RIGHT_SIDE = "obj_int_frame_subroom_right";

}  // namespace

int_frame_subroom_impl::int_frame_subroom_impl(int_frame_subroom& frame) : WidgetLook(frame) {
  const Callback close = [&frame] { frame.ButtonCloseClick(); };
  Set(BUTTON, {.press = close});
  interface.LightOnHover(BUTTON);
  for (const char* zone : {TOP, BOTTOM, LEFT_SIDE, RIGHT_SIDE})
    Set(zone, {.press = close,
               .enter = [this] { ld.SetCursor(CURSOR_DOWN); },
               .leave = [this] { ld.SetCursor(CURSOR_DEFAULT); }});
}

engine::TextSize int_frame_subroom_impl::Fit(double width, double height) {
  for (const char* zone : {TOP, BOTTOM}) {
    Rect rect = Get(zone).InputRect();
    rect.x = -width / 2;
    rect.w = width;
    Set(zone, {.y = zone == TOP ? -height / 2 : height / 2, .input_rect = rect});
  }
  Set(LEFT_SIDE, {.x = -width / 2});
  Set(RIGHT_SIDE, {.x = width / 2});
  return interface.FrameGridSet("int_frame_subroom", FRAME, width, height);
}

Script int_frame_subroom_impl::ShowAnim() {
  Animate(root, Track::Position, zoom.position);
  Animate(root, Track::Scale, zoom.scale);
  co_await Animate(root, Track::Alpha, zoom.alpha);
}
