#pragma once
// Tells that the game went to the full screen by itself, or that a screen mode cannot be had.
#include "game/interface/dialogs/dialog_window.h"

class ScreenModeDialog : public DialogWindow {
 public:
  explicit ScreenModeDialog(Level& for_level) : DialogWindow(for_level, "togglescreen") {}

  void Open(const string& what) override {
    Set("txt_dialog_togglescreen", {.text = what == "wide" ? "str_dialog_widescreen" : "str_dialog_fullscreen"});
  }
  void ButtonMouseDown(const string&, const string&) override { Close(); }
  void Close() override {
    DialogWindow::Close();
    // At the start of the game the next check waits for this one.
    if (cmn.is_inmenunow && !cmn.is_sounddevicechecked) cmn.SoundDeviceCheck();
  }
};
