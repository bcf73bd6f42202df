#include "game/shared/engine_events.h"

#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/interface/int_loading.h"
#include "game/shared/level.h"

namespace {

using engine::Parameters;
using engine::Read;

}  // namespace

void EngineEvents::SubscribeEvents() {
  const auto hear = [this](const char* id, engine::Messages::Receiver receiver) {
    heard_.push_back(engine.messages.Subscribe(id, std::move(receiver)));
  };

  // The interface's buttons
  hear(Event_ButtonGuide_Click, [this](const Parameters&) { interface.StrategyGuideShow(); });
  hear(Event_ButtonHint_Click, [this](const Parameters& p) { ld.ButtonHint_Click(Read(p, "hint_state").On()); });
  hear(Event_ButtonInfo_Click, [this](const Parameters&) { ld.ButtonInfo_Click(); });
  hear(Event_ButtonReset_Click, [this](const Parameters&) { ld.ButtonReset_Click(); });
  hear(Event_ButtonSkip_Click, [this](const Parameters& p) { ld.ButtonSkip_Click(Read(p, "skip_ready").On()); });
  hear(Event_ButtonLock_Click,
       [this](const Parameters&) { interface.InventoryAutoHideSet(!interface.InventoryAutoHideGet()); });
  hear(Event_ButtonMap_Click, [this](const Parameters&) { ld.ButtonMap_Click(); });
  hear(Event_ButtonMenu_Click, [this](const Parameters&) { cmn.DialogWindowShow("options", "game", FROM_CURSOR); });
  hear(Event_FrameSubroom_Click, [this](const Parameters&) { ld.StepBackFromSubRoom(); });
  hear(Event_Tutorial_Click, [this](const Parameters& p) { ld.Tutorial_Click(Read(p, "button_id").Text()); });
  hear(Event_HoHint_NoObjects, [this](const Parameters&) { ld.HoHint_NoObjects(); });
  hear(Event_DialogHo_Show, [this](const Parameters&) { ld.DialogHo_Show(); });
  hear(Event_DialogHo_Hide, [this](const Parameters&) { ld.DialogHo_Hide(); });
  hear(Event_PanelNotification_Click,
       [this](const Parameters& p) { ld.PanelNotification_Click(Read(p, "notification_type").Text()); });

  // The engine
  hear(engine::message::DEVELOPER_KEY, [this](const Parameters& p) { DeveloperKey(DeveloperKeyOf(level, p)); });
  hear(engine::message::KEY, [this](const Parameters& p) {
    if (Read(p, "key").Text() != "escape") return;
    interface.PlayerTouches();
    port.inDevices() ? port.AndroidBackPressed() : StepBack();
  });
  if (engine.device.platform == "android")
    hear(engine::message::BACK_BUTTON, [this](const Parameters&) {
      interface.PlayerTouches();
      port.AndroidBackPressed();
    });
  hear(engine::message::SCREEN_MODE_CHANGED,
       [this](const Parameters& p) { ScreenModeChanged(Read(p, "failed").On()); });
  hear(engine::message::CLOSING, [this](const Parameters&) { cmn.LeaveLevel(); });
  hear(engine::message::RESUMED, [this](const Parameters&) {
    Trace("[common] Handle_Event_Application_Unpaused");
    if (ld.Application_Unpaused) ld.Application_Unpaused();
  });
  hear(engine::message::GOTO_MAIN_MENU, [this](const Parameters&) { GotoMainMenu(); });
  hear(engine::message::LOADING_SCREEN, [this](const Parameters& p) { ShowLoadingScreen(Read(p, "visible").On()); });
  hear(engine::message::SCRIPT_ERROR, [this](const Parameters& p) { TraceScriptError(p); });
}

void EngineEvents::StepBack() {
  // What is carried is put down first: used under an open window, it would hold the game for good.
  const bool hands_free = scene.Dragged().empty() && ld.HeldLocks().empty();
  if (!hands_free || engine.profiles.Current().empty() || interface.GetIntShown()) return;
  if (cmn.LeaveScreen()) return;
  // Only where a click could do the same: not during films and talks.
  for (const char* button : {"obj_int_frame_subroom_button", "obj_int_button_menu"})
    if (scene.PressPoint(button)) return Get(button).press(button);
}

void EngineEvents::ScreenModeChanged(bool failed) {
  // "Change of the screen mode: its width"
  LogTrace("[ ! ] Изменение режима экрана: ширина = " + TraceValue(engine.device.application_width).text + ".");
  DialogKind& options = *cmn.dialog.at("options");
  options.SettingsChanged();
  if (failed && cmn.is_enabled_show_window) {
    // "Change of the screen mode: impossible"
    LogTrace("[ ! ] Изменение режима экрана: невозможно.");
    return cmn.DialogWindowShow("togglescreen", options.SettingInChange() == "widescreen" ? "wide" : "full");
  }
  // "Change of the screen mode: the options are set"
  LogTrace("[ ! ] Изменение режима экрана: установка опций.");
  if (cmn.is_enabled_show_window) cmn.fps.Check();
}

void EngineEvents::ShowLoadingScreen(bool visible) {
  if (visible)
    interface.WidgetAdd(int_loading::NAME);
  else
    interface.WidgetRemove(int_loading::NAME);
}

// The trace itself sees to it that a fault in here is not reported again.
void EngineEvents::TraceScriptError(const Parameters& error) {
  Trace("Handle_Script_Error sError = " + TableToString(error));
}

void EngineEvents::GotoMainMenu() {
  Trace("[common] Handle_Event_GotoMainMenu");
  if (cmn.is_inmenunow) return;
  ld.SetCursor(CURSOR_DEFAULT);
  cmn.LevelSwitch("menu", "game");
}

void EngineEvents::DeveloperKey(int key) {
  const auto& jumps = LevelLoading::JumpKeys();
  if (auto jump = jumps.find(key - engine::key::F1 + 1); jump != jumps.end())
    cmn.LevelSwitch(jump->second.chapter, std::to_string(jump->first));
  CheaterKeyPress(key);
}

void EngineEvents::CheaterKeyPress(int key) {
  if (key == engine::key::BACKQUOTE)
    Trace("The pointer is at " + std::to_string(scene.Pointer().x) + ", " + std::to_string(scene.Pointer().y));
  if (key == 'U' || key == 'I') profile.progress["std"].common.gamewin = true;
  if (key == 'I') profile.progress["ext"].common.gamewin = true;
}
