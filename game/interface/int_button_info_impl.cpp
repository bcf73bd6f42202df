#include "game/interface/int_button_info_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_button_info.h"

namespace {

constexpr const char* HINT = "spr_int_button_info_hint";
constexpr double HINT_FADE = 0.4;

}  // namespace

int_button_info_impl::int_button_info_impl(int_button_info& button)
    : ButtonLook(button, RIGHT, [&button] { button.MouseDown(); }) {
  interface.LightOnHover(HINT, {.glows = {"spr_int_button_info_hint_focus"}});
  Set(HINT, {.alpha = 0, .input = false});
}

void int_button_info_impl::ShowAnimHint(Callback hint) {
  ld.ButtonInfoHintFunc = std::move(hint);
  Set(HINT, {.input = true, .press = [this] { ld.ButtonInfoHint_Click(); }});
  Fade(HINT, 1, HINT_FADE);
}

void int_button_info_impl::HideAnimHint() {
  Set(HINT, {.input = false});
  Fade(HINT, 0, HINT_FADE);
}
