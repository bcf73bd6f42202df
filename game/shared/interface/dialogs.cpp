// Everything that speaks to the player, for everybody who does not know whether the chapter has it.
#include "game/shared/interface/interface.h"

// Filled in as the widgets land.
void interface::DialogShow(const string&, Point) {}
void interface::DialogHide() {}
void interface::DialogHoShow(string) {}
void interface::DialogVideoShow(const string&, bool, Callback, double) { WidgetSetInput("int_inventory", false); }
void interface::DialogVideoHide() { WidgetSetInput("int_inventory", true); }
void interface::DialogVideoSubtitleShow(const string&) {}
void interface::DialogVideoSubtitleHide() {}
void interface::DialogStoryShow(const string&, const string&, Callback, Callback, double, const string&) {
  WidgetSetInput("int_inventory", false);
}
void interface::DialogStoryHide() { WidgetSetInput("int_inventory", true); }
void interface::DialogCharacterShow(const string&, const string&) {}
void interface::DialogCharacterHide() {}
void interface::TutorialShow(const string&, bool, Point, vector<TutorialArrow>, bool) {}
void interface::TutorialHide(bool) {}
void interface::PanelNotificationShow(const string&, const AchievementNotice&) {}
void interface::PanelNotificationHide() {}
void interface::StrategyGuideShow(std::optional<int>) {}
void interface::DialogHintShow(const string&) {}
void interface::DialogHintHide() {}
