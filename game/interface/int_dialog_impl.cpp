#include "game/interface/int_dialog_impl.h"

#include "game/shared/interface/int_dialog.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr Frame BOX{.width = {.corner = 102, .border = 80, .least = 220, .greatest = 440},
                    .height = {.corner = 88, .border = 80, .least = 150, .greatest = 500}};

constexpr const char* FRAME = "grd_int_dialog";
constexpr const char* TEXT = "txt_int_dialog";
constexpr const char* CLICK_ZONE = "obj_dialog_transpanent";

}  // namespace

int_dialog_impl::int_dialog_impl(int_dialog& box) : WidgetLook(box) {
  Set(CLICK_ZONE, {.press = [&box] { box.Hide(); }});
}

void int_dialog_impl::Lay(const string& text_id, Point at) {
  for (const string& picture : scene.Children(FRAME)) Detach(picture);  // of the last text
  Set(TEXT, {.text = text_id});
  const engine::TextSize size = interface.FrameGridSet("int_dialog", BOX, Get(TEXT).width, Get(TEXT).height);
  Set(CLICK_ZONE, {.input_rect = engine::Centred(size.width, size.height)});
  Set(root, {.x = at.x, .y = at.y, .alpha = 0});
}
