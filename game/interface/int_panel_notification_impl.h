#pragma once
// How the card that announces an achievement looks and moves.
#include "game/shared/interface/interface.h"

class int_panel_notification;

// What is written on the card, and what comes with it.
struct NoticeCard {
  string text_id;
  int found = 0, in_all = 0;  // fill in the text
  string icon;
  string leads_to;  // the collection that its button opens; "" for a card without a button
  string tutorial;
};

class int_panel_notification_impl : public WidgetLook {
 public:
  explicit int_panel_notification_impl(int_panel_notification& panel);

  void SetExtended(AchievementNotice::Card kind, const NoticeCard& card);
  Script ShowAnim() override;
  Script HideAnim() override;

 private:
  string Part(const string& part) const;  // of the card that is shown
  void MakeCoinCard(const string& part, const string& parent);
  void BindButton();

  int_panel_notification& panel_;
  AchievementNotice::Card kind_ = AchievementNotice::ACHIEVEMENT;
};
