#include "game/interface/int_blackbartext_impl.h"

#include "game/shared/interface/int_blackbartext.h"
#include "game/shared/interface/int_dialog_video.h"

namespace {

constexpr double TEXT_WIDTH = 930;      // clear of the mark that closes it
constexpr double PORTRAIT_WIDTH = 100;  // taken from the text
constexpr double FILM_FADES = 0.6;      // seconds

constexpr const char* TEXT = "txt_int_blackbartext";
constexpr const char* PORTRAIT_PLACE = "obj_int_blackbartext_character_root";

}  // namespace

int_blackbartext_impl::int_blackbartext_impl(int_blackbartext& bar) : WidgetLook(bar) {
  Set("obj_int_blackbartext_transpanent", {.press = [&bar] { bar.Hide(); }});
}

// What is said after a film waits until that has faded.
Script int_blackbartext_impl::ShowAnim() {
  const auto* film = interface.Added<int_dialog_video>();
  if (film && film->GetState() == Widget::HIDING) co_await Fade(root, 0, FILM_FADES);
  co_await WidgetLook::ShowAnim();
}

void int_blackbartext_impl::Write(const string& text_id, const string& portrait) {
  for (const string& old : scene.Children(PORTRAIT_PLACE)) Detach(old);
  const string picture = "spr_int_blackbartext_character_" + portrait;
  const double taken = Exists(picture) ? PORTRAIT_WIDTH : 0;
  if (taken > 0) Attach(picture, PORTRAIT_PLACE);
  Set(TEXT, {.x = -taken / 2, .text = text_id, .max_width = TEXT_WIDTH - taken});
}
