#pragma once
// How much help the player gets. A new game begins from here; the options open it as well.
#include "game/interface/dialogs/dialog_window.h"

class GameModeDialog : public DialogWindow {
 public:
  explicit GameModeDialog(Level& level);

  void Open(const string& from) override;  // "newgame" or "options"
  void ButtonMouseDown(const string& button, const string& mode) override;
  void Close() override;  // with the mode that is marked

 private:
  void Mark(int mode);

  int marked_ = CASUAL;
};
