#include "game/interface/dialogs/consent_dialog.h"

#include "game/interface/dialogs/options_dialog.h"

namespace {

constexpr Frame FRAME{.width = {.corner = 85, .least = 890},
                      .height = {.corner = 85, .border = 150, .least = 540, .greatest = 768}};
constexpr double FOOT_BELOW = 20;
constexpr const char* BACK = "spr_dialog_gdpr_back";

}  // namespace

ConsentDialog::ConsentDialog(Level& for_level) : DialogWindow(for_level, "gdpr") {
  BindButton("dialog_gdpr_policy", "privacypolicy");
  BindButton("dialog_gdpr_terms", "termsofuse");
  BindButton("dialog_gdpr_button_center", "accept");
}

void ConsentDialog::Open(const string&) {
  const engine::TextSize size = interface.FrameGridSet("dialog_gdpr", FRAME, 0, Get("txt_dialog_gdpr").height);
  Set("pnt_dialog_gdpr_bot", {.y = size.height / 2 + FOOT_BELOW});
  Set(BACK, {.alpha = 1});
}

void ConsentDialog::ButtonMouseDown(const string& button, const string&) {
  if (button == "privacypolicy") OptionsDialog::Of(level).PolicyDown();
  if (button == "termsofuse") OptionsDialog::Of(level).TermsDown();
  if (button == "accept") Accept();
}

void ConsentDialog::Accept() {
  engine.phone.StoreConsent(true);
  if (Module* intro = level.Find("rm_intro")) intro->Call("gdprAcceptNextStep");
  Set(BACK, {.alpha = 0});
  DialogWindow::Close();
}
