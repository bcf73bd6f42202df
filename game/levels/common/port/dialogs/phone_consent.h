#pragma once
// The consent window as the phone layer has it: the maker's mark beside its title, and reports of the answer.
#include "game/interface/dialogs/consent_dialog.h"

class PhoneConsent : public ConsentDialog {
 public:
  using ConsentDialog::ConsentDialog;
  void Open(const string& parameter) override;

 private:
  void Accept() override;
};
