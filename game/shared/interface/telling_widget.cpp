#include "game/shared/interface/telling_widget.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double DOUBLE_CLICKS = 1.5;  // seconds in which a mere press takes nothing away

}  // namespace

TellingWidget::TellingWidget(Level& for_level, const string& module) : Widget(for_level, module) {
  Hear(PLACE_SHOWN, [this](const engine::Parameters&) { PlayerMovesOn(); });
}

void TellingWidget::BeginsToTell() {
  told_at_ = scene.Now();
  outlasted_touch_ = false;
}

void TellingWidget::PlayerTouches() {
  if (!told_at_) return;
  if (!IsUnread()) return Hide();
  // A click that a lock swallows begins nothing new.
  if (ld.HeldLocks().empty()) outlasted_touch_ = true;
}

bool TellingWidget::IsUnread() const {
  const bool comes = GetState() == SHOWING || GetState() == SHOWN;
  return comes && (!told_at_ || scene.Now() - *told_at_ < DOUBLE_CLICKS);
}

void TellingWidget::PlayerMovesOn() {
  if (told_at_ && outlasted_touch_) Hide();
}
