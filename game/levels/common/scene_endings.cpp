#include "game/levels/common/scene_endings.h"

#include "game/shared/level.h"

namespace {

constexpr double NOTICE_CLICK_TIME = 0.7;

}  // namespace

void SceneEndings::DialogHo_Show() {
  const string shown = cmn.GetShownRoom(), scene_name = GetObjectName(shown);
  if (!shown.starts_with("ho_")) return;
  if (port.inDevices()) engine.phone.Report(REPORT_HO_COMPLETE, scene_name);
  interface.TaskPanelHide();
  interface.ItemPanelHide();
  interface.DialogHoShow(scene_name);
  cmn.CallEventHandler("show_dialog_ho");
  if (ProgressRecord* record = cmn.Record("win_" + scene_name)) record->done = true;
  if (!prg.IsStory()) return;
  interface.KeepTaskAfter("win_" + scene_name);  // announced when the box has gone
  profile.Current().common.currentroom = game.relations[shown].exitroom;
  interface_impl.StopHoAchievements();
}

void SceneEndings::DialogHo_Hide() {
  const string shown = cmn.GetShownRoom(), scene_name = GetObjectName(shown);
  if (prg.current == "scr") {
    if (Module* secret_room = level.Find("rm_secretroomscr")) secret_room->Call("ResetHoGame");
    return;
  }
  if (!prg.IsStory()) return;
  if (const string event = std::exchange(won_in_close_up, ""); !event.empty()) return cmn.CallEventHandler(event);
  Trace("Done: win_" + scene_name);
  cmn.CallEventHandler("win_" + scene_name);
  interface.CheckInvPlus();
  interface.Update_FromSetEventDone("win_" + scene_name);
  cmn.GotoRoom(game.relations[shown].exitroom);
  interface_impl.ShowHoAchievements();
}

void SceneEndings::HoHint_NoObjects() {
  if (Module* shown = level.Find(cmn.GetShownRoom()); shown && shown->Has("CustomHint")) shown->Call("CustomHint");
}

void SceneEndings::Tutorial_Click(const string& button) {
  if (button != "yes" && button != "empty" && button != "no" && button != "skip") return Trace("impossible " + button);
  if (Module* chapter = level.Find(level.point); chapter && chapter->Has("Tutorial_Click"))
    chapter->Call("Tutorial_Click", button);
}

void SceneEndings::PanelNotification_Click(const string& type) {
  static const std::map<string, string> screens{{"achievement", "rm_achievements"},
                                                {"puzzle", "rm_screensaver"},
                                                {"morphing", "rm_collectibles"},
                                                {"card", "rm_cards"}};
  Panel_NotificationClk = true;
  Wait(NOTICE_CLICK_TIME).Then([this] { Panel_NotificationClk = false; });
  auto screen = screens.find(type);
  if (screen == screens.end() || !cmn.PrepareMenuScreen(screen->second)) return;
  cmn.CloseSubRoom();
  interface.ComplexInvHide();
  cmn.GotoRoom(screen->second, DONTSAVE);
}
