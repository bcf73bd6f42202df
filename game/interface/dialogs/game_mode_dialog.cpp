#include "game/interface/dialogs/game_mode_dialog.h"

#include <algorithm>

namespace {

const vector<string> MODES{"casual", "advanced", "hardcore", "custom"};  // as numbered by GameMode

}  // namespace

GameModeDialog::GameModeDialog(Level& for_level) : DialogWindow(for_level, "gamemode") {
  for (const string& mode : MODES) BindCheck(mode);
}

void GameModeDialog::Open(const string& from) {
  ShowButtons(from == "newgame" ? vector<string>{"center"} : vector<string>{"left", "right"});
  Mark(profile.gamemode);
}

void GameModeDialog::Mark(int mode) {
  marked_ = mode;
  for (const string& each : MODES) SetCheck(each, each == MODES.at(mode));
  Set("txt_dialog_gamemode_info", {.text = "str_gamemode_" + MODES.at(mode) + "_info"});
}

void GameModeDialog::ButtonMouseDown(const string& button, const string& mode) {
  if (button == "check") {
    Mark(static_cast<int>(std::ranges::find(MODES, mode) - MODES.begin()));
    if (marked_ == CUSTOM) cmn.DialogWindowShow("gamemode_custom", "", FROM_CURSOR);
    return;
  }
  if (button == "right") return DialogWindow::Close();  // as if nothing had been marked
  Close();
  if (button != "center") return;
  ld.SetCursor(CURSOR_NULL);
  cmn.PlayStory(profile.currentprogress);
}

void GameModeDialog::Close() {
  DialogWindow::Close();
  profile.gamemode = marked_;
  cmn.UpdateGameMode(marked_);
  if (port.inDevices()) engine.phone.Report(REPORT_MODE, MODES.at(marked_));
}
