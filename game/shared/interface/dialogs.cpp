// Everything that speaks to the player, for everybody who does not know whether the chapter has it.
#include "game/shared/interface/int_dialog.h"
#include "game/shared/interface/int_dialog_character.h"
#include "game/shared/interface/int_dialog_hint.h"
#include "game/shared/interface/int_dialog_ho.h"
#include "game/shared/interface/int_dialog_story.h"
#include "game/shared/interface/int_dialog_video.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_map.h"
#include "game/shared/interface/int_panel_notification.h"
#include "game/shared/interface/int_strategy_guide.h"
#include "game/shared/interface/int_tutorial.h"
#include "game/shared/level.h"

void interface::DialogShow(const string& text_id, Point at) {
  if (auto* box = Added<int_dialog>()) box->Show(text_id, at);
}

void interface::DialogHide() {
  if (auto* box = Added<int_dialog>()) box->Hide();
}

void interface::DialogHoShow(string scene_name) {
  if (scene_name.empty()) scene_name = GetObjectName(cmn.GetShownRoom());
  if (auto* box = Added<int_dialog_ho>()) box->Show("spr_" + scene_name + "_win");
}

// Films, flashbacks and conversations: the inventory keeps still meanwhile.

void interface::DialogVideoShow(const string& video, bool block_input, const Callback& skip, double skip_after) {
  PlayerMovesOn();
  WidgetSetInput(int_inventory::NAME, false);
  if (auto* film = Added<int_dialog_video>()) film->Show(video, block_input, skip, skip_after);
}

void interface::DialogVideoHide() {
  WidgetSetInput(int_inventory::NAME, true);
  ld.VideoSubtitleVocStop();
  if (auto* film = Added<int_dialog_video>()) film->Hide();
}

void interface::DialogVideoSubtitleShow(const string& text_id) {
  if (auto* film = Added<int_dialog_video>()) film->ShowSubtitle(text_id);
}

void interface::DialogVideoSubtitleHide() {
  if (auto* film = Added<int_dialog_video>()) film->HideSubtitle();
}

void interface::DialogStoryShow(const string& object, const string& text_id, const Callback& click,
                                const Callback& skip, double skip_after, const string& portrait) {
  PlayerMovesOn();
  WidgetSetInput(int_inventory::NAME, false);
  if (auto* story = Added<int_dialog_story>()) story->Show(object, text_id, click, skip, skip_after, portrait);
}

void interface::DialogStoryHide() {
  WidgetSetInput(int_inventory::NAME, true);
  if (auto* story = Added<int_dialog_story>()) story->Hide();
}

void interface::DialogCharacterShow(const string& conversation, const string& text_id) {
  if (auto* talk = Added<int_dialog_character>()) talk->Show(conversation, text_id);
}

void interface::DialogCharacterHide() {
  if (auto* talk = Added<int_dialog_character>()) talk->Hide();
}

// Help and notices

void interface::TutorialShow(const string& text_id, bool block_input, Point at, vector<TutorialArrow> arrows,
                             bool force) {
  auto* tutorial = Added<int_tutorial>();
  if (!tutorial) return;
  if (auto kept = tutorial_arrows_show.extract(text_id); kept && arrows.empty()) arrows = kept.mapped();
  if (force) TutorialHide(true);
  tutorial->Show(text_id, block_input, at, arrows);
  if (force) tutorial->ForceShowEnd();
}

void interface::TutorialHide(bool force) {
  auto* tutorial = Added<int_tutorial>();
  if (!tutorial) return;
  tutorial->Hide();
  if (force) tutorial->ForceHideEnd();
}

void interface::PanelNotificationShow(const AchievementNotice& notice) {
  if (auto* panel = Added<int_panel_notification>()) panel->Show(notice);
}

void interface::PanelNotificationHide() {
  if (auto* panel = Added<int_panel_notification>()) panel->Hide();
}

void interface::StrategyGuideShow(std::optional<int> page) {
  if (auto* guide = Added<int_strategy_guide>()) guide->Show(page.value_or(profile.strategy_guide_page));
}

void interface::MapShow() {
  if (auto* map = Added<int_map>()) map->Show();
}

void interface::LockMapRm(const string& room, bool locked) {
  if (auto* map = Added<int_map>()) map->LockRoom(room, locked);
}

void interface::DialogHintShow(const string& room) {
  if (auto* offer = Added<int_dialog_hint>()) offer->Show(room);
}

void interface::DialogHintHide() {
  if (auto* offer = Added<int_dialog_hint>()) offer->Hide();
}
