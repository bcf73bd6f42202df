/*
 * Builds the phone's dialogs into the game's own table `cmn.dialog` and opens them by name. Init
 * hangs the host under the root of port_common, so that root has to exist by then. Show and
 * SetData both go through JustInit, so the first of them to be called builds the dialogs, and
 * later calls find them ready.
 */
#include "game/levels/common/port/port_dialog.h"

#include "game/interface/dialogs/options_dialog.h"
#include "game/levels/common/port/dialogs/account_forms.h"
#include "game/levels/common/port/dialogs/my_account.h"
#include "game/levels/common/port/dialogs/phone_consent.h"
#include "game/levels/common/port/dialogs/policy_viewer.h"
#include "game/levels/common/port/dialogs/sign_in.h"
#include "game/levels/common/port/dialogs/system_messages.h"

namespace {

constexpr double LAYER = 9;
constexpr double FADE = 0.3;  // seconds
constexpr const char* WINDOWS = "port_windows_hub";

// The table owns the dialog, and an earlier one under the same `kind` is destroyed. The cast holds
// because the object has just been made as a Dialog.
template <class Dialog, class... Arguments>
Dialog& Add(Level& level, const string& kind, const Arguments&... arguments) {
  return static_cast<Dialog&>(*(level.cmn.dialog[kind] = std::make_unique<Dialog>(level, arguments...)));
}

}  // namespace

void port_dialog::Init() {
  if (!Exists(port_common::NAME)) Trace("port_dialog Init not obj port_common");
  Set(name, {.z = LAYER});
  Attach(name, port_common::NAME);
  Set("port_obj_dialog_transpanent", {.press = [this] { Hide(); }});
  for (const string& window : scene.Children(WINDOWS)) Wrap(window);
}

// The wrapper is not rescaled: the window widens the field for a wide screen, and never stretches it.
void port_dialog::Wrap(const string& window) {
  const string dialog = GetObjectName(window), wrapper = "obj_" + dialog + "_wrapper";
  Create(wrapper, Kind::Group);
  for (const string& child : scene.Children(window)) Attach(child, wrapper);
  // The wrapper joins the window last, after the children have been listed, so it is not moved
  // into itself.
  Attach(wrapper, window);
  if (auto* root = level.Find<port_common>()) root->CoverScreen("spr_" + dialog + "_back");
}

void port_dialog::JustInit() {
  // The two guards are separate because Destroy drops the subscription alone: the next call
  // listens again but does not build the dialogs twice.
  if (!system_) InitDialogs();
  if (!sign_in_result_)
    sign_in_result_ = engine.messages.Subscribe(engine::message::SIGN_IN_RESULT, [this](const engine::Parameters& p) {
      static_cast<SignIn&>(*cmn.dialog.at("signin")).HearResult(p);
    });
  Detach(WINDOWS);
}

void port_dialog::InitDialogs() {
  system_ = &Add<SystemMessages>(level, "system");
  Add<SignIn>(level, "signin");
  Add<MyAccount>(level, "myaccount");
  for (const char* form : {"forgot", "passwordchange", "resetpassword"}) Add<AccountForm>(level, form, form);
  Add<BirthdayForm>(level, "birthdaychange");
  Add<PhoneConsent>(level, "gdpr");

  // The two callbacks below keep this reference, so the "privacy" entry must not be replaced while
  // the options dialog can still call them.
  PolicyViewer& viewer = Add<PolicyViewer>(level, "privacy");
  OptionsDialog::Of(level).TermsDown = [&viewer] { viewer.AskFor("terms", "INFO TermsDown INFO"); };
  OptionsDialog::Of(level).PolicyDown = [&viewer] { viewer.AskFor("policy", "INFO PolicyDown INFO"); };
}

void port_dialog::Show(const string& dialog_text) {
  JustInit();
  // Names of messages go first and wait their turn in the system dialog. "system" itself is
  // refused, since it names no message to show.
  if (SystemMessages::Knows(dialog_text))
    system_->ShowInTurn(dialog_text);
  else if (dialog_text != "system" && cmn.dialog.contains(dialog_text))
    cmn.DialogWindowShow(dialog_text);
}

void port_dialog::SetData(const string& name_dialog, engine::Parameters table) {
  JustInit();
  // This check also keeps the `[]` below from adding an empty entry for an unknown name.
  if (!cmn.dialog.contains(name_dialog)) return;
  if (auto* dialog = dynamic_cast<PhoneDialog*>(cmn.dialog[name_dialog].get())) dialog->data = std::move(table);
}

void port_dialog::Hide() {
  // Input goes off at once, so that a second tap cannot start the fade again; the root stays
  // visible until the fade has ended.
  Set(name, {.input = false});
  Animate(name, Track::Alpha, {{0, STRAIGHT, 1}, {FADE, STRAIGHT, 0}}).Then([this] { EventAnimEnd("hide"); });
}

void port_dialog::EventAnimEnd(const string& event_id) {
  const bool shown = event_id == "show";
  Set(name, {.visible = shown, .input = shown, .active = shown});
}
