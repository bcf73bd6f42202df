#pragma once
// Signing in, by name and password or with an outside account. The bridge is told only which way was chosen.
#include "game/levels/common/port/dialogs/phone_dialog.h"

class SignIn : public PhoneDialog {
 public:
  explicit SignIn(Level& level);

  void ButtonMouseDown(const string& button, const string& parameter) override;
  void HearResult(const engine::Parameters& answer);

 private:
  void Fill(const string& parameter) override;
  void TrySignIn(const string& source);  // "" by name and password
  bool OffersApple() const;
};
