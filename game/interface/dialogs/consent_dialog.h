#pragma once
// Phones ask for the player's consent before the game begins; the intro waits for it.
#include "game/interface/dialogs/dialog_window.h"

class ConsentDialog : public DialogWindow {
 public:
  explicit ConsentDialog(Level& for_level) : DialogWindow(for_level, "gdpr") {
    BindButton("dialog_gdpr_policy", "policy");
    BindButton("dialog_gdpr_terms", "terms");
  }

  void Open(const string&) override {}
  void ButtonMouseDown(const string& button, const string&) override {
    if (button != "center") return engine.phone.Request("dialog", "show", button);
    engine.phone.StoreConsent(true);
    DialogWindow::Close();
  }
  void Close() override {}  // there is no way around it
};
