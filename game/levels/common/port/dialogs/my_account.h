#pragma once
// The account's page. No service is behind it: nothing that is chosen here is kept or sent.
#include "game/levels/common/port/dialogs/phone_dialog.h"

class MyAccount : public PhoneDialog {
 public:
  explicit MyAccount(Level& level);

  void ButtonMouseDown(const string& button, const string& parameter) override;
  void Close() override;
  void TryChangeMail() { cmn.DialogWindowShow("system", "mail_changed"); }

 private:
  void Fill(const string& parameter) override;
  void LayLinks();
  void Underline(const string& line, double left, double width);
  void LayBubble();
  void TryChangeSex(const string& sex);
  void TryShowInformation() { ShowInformation(!information_shown_); }
  void ShowInformation(bool shown);

  string sex_ = "other";
  bool information_shown_ = false;
};
