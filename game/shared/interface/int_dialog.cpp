#include "game/shared/interface/int_dialog.h"

#include "game/shared/interface/interface.h"

int_dialog::int_dialog(Level& for_level) : Widget(for_level, NAME) {
  Hear(PLACE_SHOWN, [this](const engine::Parameters&) { Hide(); });
}

void int_dialog::Show(const string& text_id, Point at) {
  look_.Lay(pictures.MakeRoom(text_id), at);
  pictures.Lay(text_id);
  is_notice_ = at.y < int_dialog_impl::FOOT.y;
  Settle(HIDDEN);  // a box that is there comes anew
  Appear();
}

void int_dialog::PlayerTouches() {
  if (is_notice_ && GetState() == SHOWN) Hide();
}
