#pragma once
// The small forms of the account: a forgotten password, a new one, the birthday. No service is behind them: each
// button closes its form, and may lead to the next.
#include "engine/scroll_list.h"
#include "game/levels/common/port/dialogs/phone_dialog.h"

class AccountForm : public PhoneDialog {
 public:
  AccountForm(Level& level, const string& kind);
  void ButtonMouseDown(const string& id, const string& parameter) override;

 protected:
  void Fill(const string& parameter) override;
};

class BirthdayForm : public AccountForm {
 public:
  explicit BirthdayForm(Level& level);

 private:
  void Fill(const string& parameter) override;
  void AddItem(engine::ScrollList& list, const string& suffix, const string& text);

  engine::ScrollList days_, months_, years_;
};
