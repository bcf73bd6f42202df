#include "game/shared/interface/int_dialog.h"

#include "game/shared/interface/interface.h"

namespace {
constexpr const char* STAY_TIMER = "tmr_int_dialog";
constexpr double NOTICE_STAYS = 5;  // seconds
}  // namespace

int_dialog::int_dialog(Level& for_level) : Widget(for_level, NAME) {
  Hear(PLACE_SHOWN, [this](const engine::Parameters&) { Hide(); });
}

void int_dialog::Show(const string& text_id, Point at) {
  look_.Lay(pictures.MakeRoom(text_id), at);
  pictures.Lay(text_id);
  is_notice_ = at.y < int_dialog_impl::FOOT.y;
  Settle(HIDDEN);  // a box that is there comes anew
  Appear();
  if (is_notice_)
    scene.StartTimer(STAY_TIMER, NOTICE_STAYS).Then([this] {
      if (is_notice_) Hide();
    });
}

void int_dialog::PlayerTouches() {
  if (is_notice_ && GetState() == SHOWN) Hide();
}
