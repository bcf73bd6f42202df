#include "game/shared/interface/int_panel_notification.h"

#include "game/shared/level.h"

namespace {

constexpr double CARD_STAYS = 2.5;  // seconds

const string PREFIX = "str_achievement_";

string WithCount(const string& name, std::optional<int> count) {
  return count ? name + "_" + std::to_string(*count) : name;
}

}  // namespace

NoticeCard CardFor(const AchievementNotice& notice, const Achievements& earned) {
  const auto counted = [&notice](const auto& collection, const string& icon, const string& leads_to,
                                 const string& tutorial) {
    return NoticeCard{notice.text, notice.count.value_or(0), static_cast<int>(collection.size()), icon, leads_to,
                      tutorial};
  };
  const string what = notice.text.substr(PREFIX.size());
  if (what == "card") return counted(earned.card, "card", "card", "tutorial_card");
  if (what == "puzzle") return counted(earned.puzzle, "puzzle", "puzzle", "tutorial_puzzle");
  if (what == "morphtrash") return counted(earned.morphtrash, "simple", "", "tutorial_morph");
  if (what == "morphing")
    return counted(earned.miniature, "mouse_" + std::to_string(notice.num), "morphing", "tutorial_morph");
  return {.text_id = WithCount(notice.text, notice.count),
          .icon = WithCount(what, notice.count),
          .leads_to = "achievement",
          .tutorial = "tutorial_ach"};
}

int_panel_notification::int_panel_notification(Level& for_level) : Widget(for_level, NAME) { StopsWhilePaused(); }

void int_panel_notification::Show(const AchievementNotice& notice) {
  waiting_.push_back(notice);
  GoOn();
}

void int_panel_notification::GoOn() {
  if (GetState() == HIDDEN && !covered_) ShowAll();
}

void int_panel_notification::Cover(bool covered) {
  covered_ = covered;
  if (!covered) return GoOn();
  if (GetState() != SHOWING && GetState() != SHOWN) return;
  waiting_.push_front(shown_);
  leave_ = {};
  scene.StartTimer(STAY_TIMER, 0);  // takes the script with it that waits for the card to leave
  Vanish().Then([this] { GoOn(); });
}

Script int_panel_notification::ShowAll() {
  while (!waiting_.empty() && !covered_) {
    shown_ = waiting_.front();
    waiting_.pop_front();
    card_ = CardFor(shown_, profile.achievements);
    look_.SetExtended(shown_.card, card_);
    Explain();
    co_await Appear();
    co_await Until([this](Callback leave) {
      leave_ = leave;
      scene.StartTimer(STAY_TIMER, CARD_STAYS).Then(leave);
    });
    leave_ = {};
    co_await Vanish();
  }
}

void int_panel_notification::Hide() {
  if (const Callback leave = std::exchange(leave_, {})) leave();
}

void int_panel_notification::MouseDown() {
  if (GetState() != SHOWN) return;
  Hide();
  engine.messages.Send(Event_PanelNotification_Click, {{"notification_type", card_.leads_to}});
}

// In the main chapter a tutorial comes with the first notice of each kind.
void int_panel_notification::Explain() const {
  if (prg.current == "std") level.OfferTutorial(card_.tutorial);
}
