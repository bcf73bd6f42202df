#include "game/interface/int_dialog_task_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_dialog_task.h"

namespace {

constexpr double SHOW_ANIM_TIME = 1, HIDE_ANIM_TIME = 0.4;  // seconds
constexpr double TYPING_TIME = 1.2;
constexpr double DESCRIPTION_FADE = 0.5;

constexpr const char* ZONE = "obj_int_dialog_task";
constexpr const char* DESCRIPTION = "txt_int_dialog_task_description";

}  // namespace

int_dialog_task_impl::int_dialog_task_impl(int_dialog_task& dialog) : WidgetLook(dialog) {
  Set(root, {.alpha = 0});
  Set(ZONE, {.press = [&dialog] { dialog.Hide(); }});
}

void int_dialog_task_impl::Write(const string& header_id, const string& description_id) {
  Set("txt_int_dialog_task_header", {.text = header_id});
  description_ = description_id;
}

Script int_dialog_task_impl::ShowAnim() {
  Set(ZONE, {.input = false});
  Fade(root, 1, SHOW_ANIM_TIME, SOFT);
  Play("anm_int_task_show", "task");
  Animate(DESCRIPTION, Track::Alpha, {{0, STRAIGHT, 0}, {DESCRIPTION_FADE, STRAIGHT, 1}});
  co_await Until([this](Callback typed) { ld.PrintText(DESCRIPTION, description_, TYPING_TIME, typed); });
  Set(ZONE, {.input = true});
}

Script int_dialog_task_impl::HideAnim() {
  ld.ShowText(DESCRIPTION);  // a conversation may send it away while it is still being typed
  Set(ZONE, {.input = false});
  co_await Fade(root, 0, HIDE_ANIM_TIME, SOFT);
}
