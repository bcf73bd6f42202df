#pragma once
// Phones ask for the player's consent before the game begins; the intro waits for it.
#include "game/interface/dialogs/dialog_window.h"

class ConsentDialog : public DialogWindow {
 public:
  explicit ConsentDialog(Level& level);

  void Open(const string& parameter) override;
  void ButtonMouseDown(const string& button, const string& parameter) override;
  void Close() override {}  // there is no way around it

 protected:
  virtual void Accept();
};
