#pragma once
// A card at the left edge that announces an achievement or a found collectible, stays a moment and goes. Notices that
// come meanwhile wait their turn.
#include <deque>

#include "game/interface/int_panel_notification_impl.h"
#include "game/shared/interface/interface.h"

NoticeCard CardFor(const AchievementNotice& notice, const Achievements& earned);

class int_panel_notification : public Widget {
 public:
  static constexpr const char* NAME = "int_panel_notification";
  // How long the card stays. A tutorial that explains it stops the timer, and resumes it when it was answered.
  static constexpr const char* STAY_TIMER = "tmr_int_panel_notification";

  explicit int_panel_notification(Level& level);

  void Show(const AchievementNotice& notice);
  void Hide();
  void MouseDown();  // the card's button
  // While something lies over it that takes its clicks, a card waits out of sight.
  void Cover(bool covered);

 private:
  void GoOn();
  Script ShowAll();
  void Explain() const;

  int_panel_notification_impl look_{*this};
  AchievementNotice shown_;
  NoticeCard card_;
  std::deque<AchievementNotice> waiting_;
  bool covered_ = false;
  Callback leave_;  // set while a card stays
};
