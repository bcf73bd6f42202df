/*
 * Before the base class opens the consent window, swaps in another text for English on iOS and
 * centres icon and title; reports an acceptance after the base class has handled it.
 */
#include "game/levels/common/port/dialogs/phone_consent.h"

#include "game/levels/common/port/port_common.h"

void PhoneConsent::Open(const string& parameter) {
  if (engine.device.platform == "ios" && port.ios_lang() == "en")
    Set("txt_dialog_gdpr", {.text = "str_gdpr_text_info_ios"});
  level.Find<port_common>()->SetObjectsCentered({"spr_dialog_gdpr_kalder_icon", "txt_dialog_gdpr_title"});
  ConsentDialog::Open(parameter);
}

void PhoneConsent::Accept() {
  ConsentDialog::Accept();
  engine.phone.Report(REPORT_CONSENT, "loader_gdpr_show", "1");
  engine.phone.Report(REPORT_CONSENT, "loader_gdpr_ok", "2");
}
