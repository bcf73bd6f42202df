#include "game/shared/interface/dialog_widget.h"

bool DialogWidget::OpensLater(Callback show) {
  if (GetState() != HIDING) return false;
  next_ = std::move(show);
  return true;
}

void DialogWidget::Hide() {
  const Callback forgotten = std::exchange(next_, {});
  if (GetState() == SHOWING || GetState() == SHOWN) Close();
}

Script DialogWidget::Close() {
  Closing();
  co_await Vanish();
  Closed();
  if (const Callback next = std::exchange(next_, {})) next();
}
