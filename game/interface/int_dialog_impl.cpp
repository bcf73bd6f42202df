#include "game/interface/int_dialog_impl.h"

#include "game/shared/interface/int_dialog.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr Frame BOX{.width = {.corner = 102, .border = 80, .least = 220, .greatest = 440},
                    .height = {.corner = 88, .border = 80, .least = 150, .greatest = 500}};

constexpr Frame STRIP{.width = {.corner = 20, .least = 756}, .height = {.corner = 20, .border = 20, .least = 88}};
constexpr double BOX_FONT = 22, BOX_TEXT_WIDTH = 350;
constexpr double STRIP_FONT = 17, STRIP_TEXT_WIDTH = 680;

constexpr const char* FRAME = "grd_int_dialog";
constexpr const char* TEXT = "txt_int_dialog";
constexpr const char* CLICK_ZONE = "obj_dialog_transpanent";

}  // namespace

int_dialog_impl::int_dialog_impl(int_dialog& box) : WidgetLook(box) {
  Set(CLICK_ZONE, {.press = [&box] { box.Hide(); }});
}

void int_dialog_impl::Lay(const string& text_id, Point at) {
  for (const string& picture : scene.Children(FRAME)) Detach(picture);  // of the last text
  const bool flat = at.y >= FOOT.y;
  Set(TEXT, {.text = text_id,
             .font_size = flat ? STRIP_FONT : BOX_FONT,
             .max_width = flat ? STRIP_TEXT_WIDTH : BOX_TEXT_WIDTH});
  const engine::TextSize size =
      interface.FrameGridSet("int_dialog", flat ? STRIP : BOX, Get(TEXT).width, Get(TEXT).height);
  Set(CLICK_ZONE, {.input_rect = engine::Centred(size.width, size.height)});
  Set(root, {.x = at.x, .y = flat ? at.y - size.height / 2 : at.y, .alpha = 0});
}
