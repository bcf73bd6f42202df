#pragma once
// A new player writes a name, on the keyboard of the screen or on the real one.
#include "engine/edit_field.h"
#include "game/interface/dialogs/dialog_window.h"
#include "game/interface/screen_keyboard.h"

class AddProfileDialog : public DialogWindow {
 public:
  explicit AddProfileDialog(Level& level);

  // "new": nobody plays yet, so there is no way back. "add": one more player.
  void Open(const string& mode) override;
  void ButtonMouseDown(const string& side, const string& parameter) override;
  void Close() override;

 private:
  void AddPlayer();

  engine::EditField name_;
  ScreenKeyboard keyboard_;
  bool is_first_player_ = false;
};
