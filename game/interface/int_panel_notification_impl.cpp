#include "game/interface/int_panel_notification_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_panel_notification.h"

namespace {

constexpr double IN_SIGHT = 221, OUT_OF_SIGHT = -221;  // x
constexpr double SLIDE = 0.6;                          // seconds
constexpr double BUTTON_FONT = 24;

constexpr const char* CARD = "obj_int_panel_notification_achievement";
constexpr const char* TEXT = "txt_int_panel_notification_achievement";
constexpr const char* ICON = "spr_int_panel_notification_achievement_icon";
constexpr const char* BUTTON = "btn_int_panel_notification_achievement_goto";
constexpr const char* BUTTON_TEXT = "txt_int_panel_notification_achievement_goto";
constexpr const char* ICONS = "assets/interface/int_achievements/img_achiev/std/";

}  // namespace

int_panel_notification_impl::int_panel_notification_impl(int_panel_notification& panel) : WidgetLook(panel, LEFT) {
  Set(BUTTON, {.press = [&panel] { panel.MouseDown(); }});
  interface.LightOnHover(BUTTON, {.label = BUTTON_TEXT});
  ld.SetButtonTextColor({BUTTON_TEXT}, {.size = BUTTON_FONT});
}

void int_panel_notification_impl::SetExtended(const NoticeCard& card) {
  Set(TEXT, {.text = card.text_id, .param0 = std::to_string(card.found), .param1 = std::to_string(card.in_all)});
  Set(ICON, {.picture = ICONS + card.icon});
  Set(BUTTON, {.visible = !card.leads_to.empty(), .input = !card.leads_to.empty()});
}

Script int_panel_notification_impl::ShowAnim() {
  ld.SoundSfx("aud_achievement_show");
  co_await Animate(CARD, Track::X, {{0, STRAIGHT, OUT_OF_SIGHT}, {SLIDE, SLOWING_DOWN, IN_SIGHT}});
}

Script int_panel_notification_impl::HideAnim() {
  ld.SoundSfx("aud_achievement_hide");
  co_await Animate(CARD, Track::X, {{0, STRAIGHT, IN_SIGHT}, {SLIDE, SPEEDING_UP, OUT_OF_SIGHT}});
}
