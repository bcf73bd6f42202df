#include "game/shared/interface/int_dialog_ho.h"

#include "game/shared/interface/int_panel_notification.h"

void int_dialog_ho::Show(const string& won_picture) {
  look_.Frame(won_picture);
  Settle(HIDDEN);
  Appear();
  CoverNotices(true);
}

void int_dialog_ho::MouseDown() {
  if (GetState() != SHOWN) return;
  Vanish().Then([this] { CoverNotices(false); });
  engine.messages.Send(Event_DialogHo_Hide);
}

void int_dialog_ho::CoverNotices(bool covered) const {
  if (auto* notices = interface.Added<int_panel_notification>()) notices->Cover(covered);
}
