// The way to the widgets that no chapter adds, for everybody who does not know whether they are there.
#include "game/interface/dormant/int_button_providence.h"
#include "game/interface/dormant/int_deploy_inv.h"
#include "game/interface/dormant/int_diary.h"
#include "game/shared/level.h"

void interface::BtnProvideShow() {
  if (auto* button = Added<int_button_providence>()) button->Show();
}

void interface::BtnProvideHide() {
  if (auto* button = Added<int_button_providence>()) button->Hide();
}

void interface::DiaryShow() {
  auto* diary = Added<int_diary>();
  if (!diary) return;
  // The same call opens and closes, which lets one button do both.
  if (diary->IsOnScreen()) return DiaryHide();
  diary->Show();
}

void interface::DiaryHide() {
  // The check matters because Hide plays its click each time it is called.
  if (auto* diary = Added<int_diary>(); diary && diary->IsOnScreen()) diary->Hide();
}

void interface::DeployInvShow(const string& item) {
  auto* view = Added<int_deploy_inv>();
  if (!view) return;
  // Hints and an open subroom are cleared away before the picture comes up; the subroom is closed
  // only in the "std" progress. With no such widget, none of this happens.
  ld.DeleteHintFx();
  cmn.CallRoomEventHandlers(item);
  if (prg.current == "std") cmn.CloseSubRoom();
  view->Show(item);
}

void interface::DeployInvHide() {
  if (auto* view = Added<int_deploy_inv>()) view->Hide();
}
