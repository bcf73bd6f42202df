#include "game/interface/int_dialog_ho_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_dialog_ho.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double SHOW_ANIM_TIME = 0.6;  // seconds
constexpr double BUTTON_FONT = 24;

constexpr const char* BOX = "obj_int_dialog_ho_root";
constexpr const char* PICTURE_HOLDER = "obj_int_dialog_ho";
constexpr const char* TITLE = "txt_int_dialog_ho_title";
constexpr const char* BUTTON = "obj_int_dialog_ho_button";
constexpr const char* BUTTON_TEXT = "txt_int_dialog_ho_button";
constexpr const char* EXIT = "obj_int_dialog_ho_exit";

}  // namespace

int_dialog_ho_impl::int_dialog_ho_impl(int_dialog_ho& box) : WidgetLook(box) {
  for (const char* zone : {BUTTON, EXIT, "spr_int_dialog_ho"}) Set(zone, {.press = [&box] { box.MouseDown(); }});
  interface.LightOnHover(BUTTON, {.label = BUTTON_TEXT});
  interface.LightOnHover(EXIT, {.cursor = CURSOR_DOWN});
  ld.SetButtonTextColor({BUTTON_TEXT}, {.size = BUTTON_FONT});
}

void int_dialog_ho_impl::Frame(const string& won_picture) {
  for (const string& last : scene.Children(PICTURE_HOLDER)) Detach(last);
  Attach(won_picture, PICTURE_HOLDER);
  Set(won_picture, {.x = 0, .y = 0, .visible = true, .input = false, .active = true});
  const string own_title = "str_" + GetObjectName(won_picture);  // "str_shop_win"
  Set(TITLE, {.text = engine.texts.Has(own_title) ? own_title : "str_int_dialog_ho_title"});
}

Script int_dialog_ho_impl::ShowAnim() {
  ld.SoundSfx("aud_ho_win");
  Animate(root, Track::Alpha, {{0}, {SHOW_ANIM_TIME / 2}, {SHOW_ANIM_TIME, SLOWING_DOWN, 1}});
  co_await Animate(BOX, Track::Scale, {{0}, {SHOW_ANIM_TIME, SLOWING_DOWN, 1}});
}

Script int_dialog_ho_impl::HideAnim() {
  Fade(root, 0, SHOW_ANIM_TIME / 2, SPEEDING_UP);
  co_await Grow(BOX, 0, SHOW_ANIM_TIME, SPEEDING_UP);
}
