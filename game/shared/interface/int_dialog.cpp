#include "game/shared/interface/int_dialog.h"

void int_dialog::Show(const string& text_id, Point at) {
  look.Lay(text_id, at);
  Settle(HIDDEN);  // a box that is there comes anew
  Appear();
}
