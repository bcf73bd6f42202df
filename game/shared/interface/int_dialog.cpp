#include "game/shared/interface/int_dialog.h"

#include "game/shared/interface/interface.h"

int_dialog::int_dialog(Level& for_level) : Widget(for_level, NAME) {
  Hear(PLACE_SHOWN, [this](const engine::Parameters&) { Hide(); });
}

void int_dialog::Show(const string& text_id, Point at) {
  look_.Lay(pictures.MakeRoom(text_id), at);
  pictures.Lay(text_id);
  Settle(HIDDEN);  // a box that is there comes anew
  Appear();
}
