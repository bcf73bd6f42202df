// The buttons of the heads-up display, the close-up frame, tooltips, windows and locks, for everybody who does not
// know whether the chapter has them.
#include "game/interface/int_panelsgm.h"
#include "game/shared/interface/int_blackbartext.h"
#include "game/shared/interface/int_button_hint.h"
#include "game/shared/interface/int_button_info.h"
#include "game/shared/interface/int_button_map.h"
#include "game/shared/interface/int_button_reset.h"
#include "game/shared/interface/int_button_skip.h"
#include "game/shared/interface/int_dialog.h"
#include "game/shared/interface/int_frame_subroom.h"
#include "game/shared/interface/int_lock.h"
#include "game/shared/interface/int_popup.h"
#include "game/shared/interface/int_window.h"

void interface::ButtonHintShow() {
  if (auto* hint = Added<int_button_hint>()) hint->Show();
}
void interface::ButtonHintHide() {
  if (auto* hint = Added<int_button_hint>()) hint->Hide();
}
void interface::ButtonHintReload(double share) {
  if (auto* hint = Added<int_button_hint>()) hint->Reload(share);
}
void interface::ButtonHintDischarge() {
  ButtonHintReload(1);
  if (auto* hint = Added<int_button_hint>()) hint->Discharge();
}
double interface::ButtonHintGetTime() const {
  const auto* hint = Added<int_button_hint>();
  return hint ? hint->GetTime() : 0;
}

void interface::ButtonSkipShow() {
  if (auto* skip = Added<int_button_skip>()) skip->Show();
}
void interface::ButtonSkipHide() {
  if (auto* skip = Added<int_button_skip>()) skip->Hide();
}
void interface::ButtonSkipReload(double share, double multiplier) {
  if (auto* skip = Added<int_button_skip>()) skip->Reload(share, multiplier);
}
double interface::ButtonSkipGetTime() const {
  const auto* skip = Added<int_button_skip>();
  return skip ? skip->GetTime() : 0;
}

void interface::ButtonInfoShow(const string& minigame) {
  if (auto* info = Added<int_button_info>()) info->Show(minigame);
}
void interface::ButtonInfoHide() {
  if (auto* info = Added<int_button_info>()) info->Hide();
  DialogHide();  // the rules that it told
}
string interface::ButtonInfoShowForGame() const {
  const auto* info = Added<int_button_info>();
  return info ? info->ShowForGame : "";
}
void interface::ButtonInfoBind(const string& minigame) {
  if (auto* info = Added<int_button_info>()) info->ShowForGame = minigame;
}

void interface::ButtonResetShow() {
  if (auto* reset = Added<int_button_reset>()) reset->Show();
}
void interface::ButtonResetHide() {
  if (auto* reset = Added<int_button_reset>()) reset->Hide();
}

void interface::ButtonMapLock(const string& why) {
  if (auto* map = Added<int_button_map>()) map->Lock(why);
}

void interface::ButtonMapUnLock() {
  if (auto* map = Added<int_button_map>()) map->UnLock();
}

void interface::Panelsgm_Show() {
  if (auto* panel = Added<int_panelsgm>()) panel->ShowAnim();
}

void interface::Panelsgm_Hide() {
  if (auto* panel = Added<int_panelsgm>()) panel->HideAnim();
}

string interface::GetGameModeDesc() const { return profile.gamemode <= ADVANCED ? "casual" : "adv"; }

void interface::BBTShow(const string& text_id, Speaker speaker, const engine::Parameters& extended) {
  if (auto* bar = Added<int_blackbartext>()) bar->Show(text_id, std::move(speaker), extended);
}
void interface::BBTHide() {
  if (auto* bar = Added<int_blackbartext>()) bar->Hide();
}
void interface::PlayerTouches() {
  for (const auto& [name, widget] : widgets_)
    if (auto* telling = dynamic_cast<TellingWidget*>(widget.get())) telling->PlayerTouches();
  if (auto* box = Added<int_dialog>()) box->PlayerTouches();
}
void interface::PlayerMovesOn() {
  for (const auto& [name, widget] : widgets_)
    if (auto* telling = dynamic_cast<TellingWidget*>(widget.get())) telling->PlayerMovesOn();
}
void interface::ScreenOpens() {
  PlayerMovesOn();
  DialogHide();
}
void interface::BBTHideLipSink(const string& close_up) {
  if (auto* bar = Added<int_blackbartext>()) bar->HideLipSink(close_up);
}

void interface::ConstructFrameSubroom(double width, double height, const engine::Parameters& extended) {
  if (auto* frame = Added<int_frame_subroom>()) frame->Construct(width, height, extended);
}
void interface::ShowFrameSubroom(vector<Key> alpha, vector<Key> position, vector<Key> scale) {
  if (auto* frame = Added<int_frame_subroom>()) frame->Show({std::move(alpha), std::move(position), std::move(scale)});
}
void interface::HideFrameSubroom(vector<Key> alpha, vector<Key> position, vector<Key> scale) {
  if (auto* frame = Added<int_frame_subroom>()) frame->Hide({std::move(alpha), std::move(position), std::move(scale)});
}

void interface::BlockSubroomClose(bool blocked) {
  if (auto* frame = Added<int_frame_subroom>()) frame->BlockClose(blocked);
}

void interface::PopupShow(const string& text_id, const vector<string>& parameters) {
  if (auto* popup = Added<int_popup>()) popup->Show(text_id, parameters);
}
void interface::PopupHide() {
  if (auto* popup = Added<int_popup>()) popup->Hide();
}

void interface::WindowShow(const string& window, Callback on_open, Point from, Point to) {
  ScreenOpens();
  if (auto* windows = Added<int_window>()) windows->Show(window, on_open, from, to);
}
void interface::WindowHide(const string& window) {
  if (auto* windows = Added<int_window>()) windows->Hide(window);
}

void interface::LockLayer(const string& lock, bool on) {
  if (auto* locks = Added<int_lock>()) locks->Block(lock, on);
}
