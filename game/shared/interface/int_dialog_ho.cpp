#include "game/shared/interface/int_dialog_ho.h"

void int_dialog_ho::Show(const string& won_picture) {
  look_.Frame(won_picture);
  Settle(HIDDEN);
  Appear();
}

void int_dialog_ho::MouseDown() {
  if (GetState() != SHOWN) return;
  Vanish();
  engine.messages.Send(Event_DialogHo_Hide);
}
