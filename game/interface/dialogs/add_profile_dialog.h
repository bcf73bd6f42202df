#pragma once
// A new player writes a name, on the keyboard of the screen or on the real one.
#include "game/interface/dialogs/dialog_window.h"

class AddProfileDialog : public DialogWindow {
 public:
  explicit AddProfileDialog(Level& level);

  // "new": nobody plays yet, so there is no way back. "add": one more player.
  void Open(const string& mode) override;
  void ButtonMouseDown(const string& button, const string& character) override;
  void Close() override;

 private:
  void LayKeyboard();
  void Type(const string& text);
  void Backspace();
  void ShowName();
  void AddPlayer();
  void Flash(const string& key);

  string name_;
  bool is_suggested_ = false;  // the first key replaces a name that the player did not write
  bool is_first_player_ = false;
  vector<engine::Messages::Subscription> keyboard_;
};
