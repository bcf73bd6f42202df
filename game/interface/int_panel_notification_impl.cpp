#include "game/interface/int_panel_notification_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_panel_notification.h"

namespace {

constexpr double IN_SIGHT = 146, OUT_OF_SIGHT = -221;  // x
constexpr double SLIDE = 0.6;                          // seconds
constexpr double BUTTON_FONT = 15;

constexpr const char* CARD = "obj_int_panel_notification_achievement";
constexpr const char* TEXT = "txt_int_panel_notification_achievement";
constexpr const char* ICON = "spr_int_panel_notification_achievement_icon";
constexpr const char* BUTTON = "btn_int_panel_notification_achievement_goto";
constexpr const char* BUTTON_TEXT = "txt_int_panel_notification_achievement_goto";
constexpr const char* ICONS = "assets/interface/int_achievements/img_achiev/std/";

}  // namespace

int_panel_notification_impl::int_panel_notification_impl(int_panel_notification& panel)
    : WidgetLook(panel, LEFT), panel_(panel) {
  BindButton();
}

void int_panel_notification_impl::BindButton() {
  Set(Part(BUTTON), {.press = [this] { panel_.MouseDown(); }});
  interface.LightOnHover(Part(BUTTON), {.label = Part(BUTTON_TEXT)});
  ld.SetButtonTextColor({Part(BUTTON_TEXT)}, {.size = BUTTON_FONT});
}

string int_panel_notification_impl::Part(const string& part) const {
  constexpr std::string_view USUAL = "achievement";
  const auto place = part.find(USUAL);
  if (kind_ == AchievementNotice::ACHIEVEMENT || place == string::npos) return part;
  return string(part).replace(place, USUAL.size(), "coin");
}

// No chapter gives coins: their card is made when it is first asked for, and looks like the other.
void int_panel_notification_impl::MakeCoinCard(const string& part, const string& parent) {
  if (Part(part) == part) return;
  scene.Copy(part, Part(part));
  Attach(Part(part), parent);
  for (const string& child : scene.Children(part)) MakeCoinCard(child, Part(part));
}

void int_panel_notification_impl::SetExtended(AchievementNotice::Card kind, const NoticeCard& card) {
  kind_ = kind;
  if (!Exists(Part(CARD))) {
    MakeCoinCard(CARD, root);
    BindButton();
  }
  Set(Part(TEXT), {.text = card.text_id, .param0 = std::to_string(card.found), .param1 = std::to_string(card.in_all)});
  Set(Part(ICON), {.picture = ICONS + card.icon});
  Set(Part(BUTTON), {.visible = !card.leads_to.empty(), .input = !card.leads_to.empty()});
}

Script int_panel_notification_impl::ShowAnim() {
  ld.SoundSfx("aud_achievement_show");
  co_await Animate(Part(CARD), Track::X, {{0, STRAIGHT, OUT_OF_SIGHT}, {SLIDE, SLOWING_DOWN, IN_SIGHT}});
}

Script int_panel_notification_impl::HideAnim() {
  ld.SoundSfx("aud_achievement_hide");
  co_await Animate(Part(CARD), Track::X, {{0, STRAIGHT, IN_SIGHT}, {SLIDE, SPEEDING_UP, OUT_OF_SIGHT}});
}
